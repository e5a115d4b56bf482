/*
 * Shows one campus of a school, chosen by the ids in the page's parameters. The constructor starts
 * the inherited load(), for which find() supplies the request, and the result is read through the
 * inherited info(). From there showSwiper() takes the pictures for the full-screen dialog.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { Observable } from 'rxjs';
import { GetCampusInfoService } from '@app/core/api/schools.service';
import type { CampusInfoModel } from '@app/core/model/schools';
import { PageParams } from '@app/navigation/page-params';
import { ModalImageSwiperComponent } from '@app/shared/ui/dialog/image-swiper.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PartFooterComponent } from '@app/shared/ui/footer/footer.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { MultiLinesDirective } from '@app/shared/ui/parts/multi-lines.directive';
import { SchoolHeroComponent } from './school-hero.component';
import { SchoolInfoPage } from './school-info-page';

/** A campus with the streets around it, and the way to the school's others. */
@Component({
  selector: '[campus-detail]',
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
  templateUrl: './campus-detail.page.html',
  styleUrls: ['./school-pages.css', './campus-detail.page.css'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CampusDetailComponent extends SchoolInfoPage<CampusInfoModel> {
  /**
   * Narrows the injected parameters to the two ids this page reads. Either may be absent.
   */
  readonly params: PageParams<{ schoolId?: string; campusId?: string }> = inject(PageParams);
  private readonly modals = inject(ModalService);
  private readonly campuses = inject(GetCampusInfoService);

  /**
   * Both ids are read once, at construction. A page that stays open below another thus keeps its
   * campus, and asks for the same one again after a failure, even if the parameters have changed
   * since. A missing id becomes an empty text.
   */
  protected readonly schoolId = this.params.data.schoolId ?? '';
  private readonly campusId = this.params.data.campusId ?? '';
  /** Whether the gallery shows all of its pictures. */
  protected readonly moreImage = signal(false);
  protected readonly firstImages = 8;

  /**
   * Field initialisers run after super() returns and before the rest of this body. Starting the
   * load here means that find() has the ids and the service; from the base constructor they would
   * still be undefined.
   */
  constructor() {
    super();
    this.load();
  }

  protected find(): Observable<CampusInfoModel> {
    return this.campuses.getCampusInfo(this.schoolId, this.campusId);
  }

  /**
   * The index counts within the whole list of pictures, since the mapping keeps its order and
   * length. Before the campus has loaded, images is undefined and the dialog is opened all the
   * same.
   */
  protected showSwiper(initialIdx: number): void {
    const images = this.info()?.campusAroundImageList.map((image) => ({
      url: image.imageSrcOriginal,
      caption: image.imageAlt,
    }));
    this.modals.open(ModalImageSwiperComponent, { data: { images, initialIdx } });
  }
}
