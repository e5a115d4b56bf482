/*
 * Shows one school, whose id comes from the page parameters. The constructor starts the base
 * class's load, which calls back into find here and puts the reply into the info signal, or raises
 * hasFailed when there is none. Moving on to a campus is left to the base class too, which hands
 * schoolId to the next page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { Observable } from 'rxjs';
import { GetSchoolInfoService } from '@app/core/api/schools.service';
import type { SchoolInfoModel } from '@app/core/model/schools';
import { PageParams } from '@app/navigation/page-params';
import { PartFooterComponent } from '@app/shared/ui/footer/footer.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { MultiLinesDirective } from '@app/shared/ui/parts/multi-lines.directive';
import { SchoolHeroComponent } from './school-hero.component';
import { SchoolInfoPage } from './school-info-page';

/** A school with its campuses, for students who are about to live alone. */
@Component({
  selector: '[school-detail]',
  imports: [
    FailedStateComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    MarkupDirective,
    MultiLinesDirective,
    PartFooterComponent,
    PartHeaderComponent,
    PartLoadingComponent,
    SchoolHeroComponent,
  ],
  templateUrl: './school-detail.page.html',
  styleUrls: ['./school-pages.css', './school-detail.page.css'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SchoolDetailComponent extends SchoolInfoPage<SchoolInfoModel> {
  readonly params: PageParams<{ schoolId?: string }> = inject(PageParams);
  private readonly schools = inject(GetSchoolInfoService);
  /**
   * Reads params, so it has to stay below it: fields are initialized from top to bottom.
   */
  protected readonly schoolId = this.params.data.schoolId ?? '';

  constructor() {
    super();
    // Has to wait until super() has returned, because find needs schools and schoolId, and the
    // fields of a subclass are set after that. Called from the base constructor, it would find
    // both undefined.
    this.load();
  }

  protected find(): Observable<SchoolInfoModel> {
    return this.schools.getSchoolInfo(this.schoolId);
  }
}
