/*
 * Pairs each of the two articles with a tab and hands them to the template, together with the lead
 * text, the picture folder and the tab in view. The content is constant; the selected tab is the
 * one value here that can change.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { BaseComponent } from '@app/navigation/base.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { InputStopEventDirective } from '@app/shared/ui/parts/input-stop-event.directive';
import { ArticleSectionComponent } from '../article-section.component';
import { ScrollTopComponent } from '../scroll-top.component';
import { afterYear } from './after-year';
import { beforeYear } from './before-year';
import { scheduleLead } from './schedule-sections';

/**
 * `as const` keeps each `type` as a literal. Without it the type of `tabContentType` would widen
 * to string, and a misspelt tab would compile.
 */
const tabs = [
  {
    type: 'BeforeYear',
    caption: '年内に進路が決定',
    exams: '【推薦入試・AO入試組】',
    panels: beforeYear,
  },
  {
    type: 'AfterYear',
    caption: '年明けに進路が決定',
    exams: '【一般入試・センター試験組】',
    panels: afterYear,
  },
] as const;

/** What to do from October to March, for a student's first room. */
@Component({
  selector: '[lifestyle-series-schedule]',
  imports: [
    ArticleSectionComponent,
    InputStopEventDirective,
    IonContent,
    IonHeader,
    PartHeaderComponent,
    ScrollTopComponent,
  ],
  templateUrl: './schedule.page.html',
  styleUrl: './schedule.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LifestyleSeriesScheduleComponent extends BaseComponent {
  protected readonly lead = scheduleLead;
  /**
   * A template reaches only members of its class, so the constant is passed on here.
   */
  protected readonly tabs = tabs;
  /**
   * Ends in a slash, since the blocks give bare file names such as `img_contents1.png`.
   */
  protected readonly folder = 'assets/common/img/lifestyle-series-schedule/';
  /**
   * Its type is derived from `tabs`, so it accepts `BeforeYear` or `AfterYear` and grows with the
   * list.
   */
  protected tabContentType: (typeof tabs)[number]['type'] = 'BeforeYear';
}
