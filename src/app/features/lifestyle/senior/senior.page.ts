/*
 * Hands the introduction and the stories to the template unchanged; they are ready-made constants
 * from the neighbouring module. No method of its own is needed, as the class adds nothing but
 * these two fields to what it inherits from the base page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { BaseComponent } from '@app/navigation/base.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { ArticleSectionComponent } from '../article-section.component';
import { ScrollTopComponent } from '../scroll-top.component';
import { seniorIntro, seniorStories } from './senior-stories';

/** Students who live alone tell what they would do differently. */
@Component({
  selector: '[lifestyle-series-senior]',
  imports: [
    ArticleSectionComponent,
    IonContent,
    IonHeader,
    PartHeaderComponent,
    ScrollTopComponent,
  ],
  templateUrl: './senior.page.html',
  styleUrl: './senior.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LifestyleSeriesSeniorComponent extends BaseComponent {
  /**
   * Protected suffices, since Angular lets a component's own template read such members.
   */
  protected readonly intro = seniorIntro;
  protected readonly stories = seniorStories;
}
