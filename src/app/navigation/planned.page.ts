/*
 * Serves for whatever page name it is requested under: the injected name gives both the title and
 * the id by which the stack finds the page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton, IonButtons, IonContent, IonHeader, IonTitle, IonToolbar } from '@ionic/angular';
import { PageStack } from './page-stack.component';
import { PageParams } from './page-params';
import { plannedTitle } from './pages';

/** Stands where a page is still to come: says so, and leads back. */
@Component({
  selector: 'planned-page',
  imports: [IonButton, IonButtons, IonContent, IonHeader, IonTitle, IonToolbar],
  templateUrl: './planned.page.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PlannedPageComponent {
  private readonly page = inject(PageParams).name;
  protected readonly navigator = inject(PageStack);
  protected readonly title = plannedTitle(this.page);

  constructor() {
    // The page must be on its stack before its component is created: otherwise this would mark the
    // page below, or throw on an empty stack.
    this.navigator.topPage!.__kvPageId = this.page;
  }
}
