/*
 * Runs the app's navigator with a single page class, so that moving between pages can be tried by
 * itself. PagesSection provides a page loader that returns WorkbenchPage whatever it is asked for,
 * and each page passes the depth of the next one along as its data.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { PAGE_LOADER } from '@app/navigation/pages';
import { PartFooterComponent } from '@app/shared/ui/footer/footer.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';

/** Leads on to pages of its own kind in every way, under all sorts of headers. */
@Component({
  selector: 'workbench-page',
  imports: [
    IonContent,
    IonFooter,
    IonHeader,
    IonItem,
    IonLabel,
    IonList,
    PartFooterComponent,
    PartHeaderComponent,
  ],
  templateUrl: './pages.section.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
class WorkbenchPage extends BaseComponent {
  readonly params: PageParams<{ depth?: number }> = inject(PageParams);
  /**
   * Falls back to 1 when the data holds no depth.
   */
  protected readonly depth = this.params.data.depth ?? 1;
  protected isFav = false;
  protected readonly rooms = Array.from({ length: 300 }, (_, index) => `部屋 ${index + 1}`);

  protected lead(how: 'push' | 'replace' | 'resetToPage', animation = 'slide'): void {
    // From depth 3, a push leads to 4, a replace stays at 3 and a reset starts again at 1.
    const depth = how === 'resetToPage' ? 1 : this.depth + (how === 'push' ? 1 : 0);
    // The values of how are the names of inherited methods, so renaming one there means changing
    // the union here too.
    this[how]('MyPageComponent', { animation, data: { depth } as object });
  }
}

/** A navigator whose pages all are the one above. */
@Component({
  selector: 'workbench-pages',
  imports: [IonApp, PageStack],
  providers: [{ provide: PAGE_LOADER, useValue: () => Promise.resolve(WorkbenchPage) }],
  template: '<ion-app><app-navigator page="MyPageComponent" /></ion-app>',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PagesSection {}
