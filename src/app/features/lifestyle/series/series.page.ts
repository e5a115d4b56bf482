/*
 * Opens the articles of the series and reports which one was chosen. The interior cases and the
 * glossary go to the global `showHelp`, the three others are pushed as pages by name, and both
 * ways end in `track`. A link's parameter is looked at once, while the page is being constructed,
 * and can open an interior case without a tap.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ExternalLinkConstants } from '@app/core/constants/external-links';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { insideInteriorCases } from '@app/shared/deep-links/interior-cases';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { PushService } from '@app/state/tracking/push.service';
import { seriesSections } from './series-contents';

const { interiorCase, rentGlossary } = ExternalLinkConstants;

/**
 * Doubles as the name of the method that `track` calls on the tracking service, so a new entry
 * needs a method of that name there.
 */
type ArticleEvent =
  | 'InteriorArticle'
  | 'SenpaiArticle'
  | 'ScheduleArticle'
  | 'SimulationArticle'
  | 'DictionaryArticle';

/** The articles about living in a room of one's own. */
@Component({
  selector: 'lifestyle-series',
  imports: [IonContent, IonHeader, IonIcon, PartHeaderComponent],
  templateUrl: './series.page.html',
  styleUrl: './series.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LifestyleSeriesComponent extends BaseComponent {
  readonly params: PageParams<{ interorType?: string }> = inject(PageParams);
  private readonly events = inject(EventTrackingService);
  private readonly profile = inject(PushService);
  protected readonly sections = seriesSections;

  constructor() {
    super();
    // Has to come after `super()`, when the injected fields are set; opening a case already uses
    // `events` and `profile`.
    this.interiorPushDeepLink(this.params.data.interorType);
  }

  /**
   * Without an argument the start of the cases opens. A link passes the address with its path
   * joined on, such as `case/12/`, and the query is added here.
   */
  interiorSend(address: string = interiorCase.url): void {
    showHelp(`${address}?type=app`, null);
    this.track('InteriorArticle');
  }

  seniorSend(): void {
    this.read('LifestyleSeriesSeniorComponent', 'SenpaiArticle');
  }

  lookingForRoomSend(): void {
    this.read('LifestyleSeriesScheduleComponent', 'ScheduleArticle');
  }

  sendLifeSimulation(): void {
    this.read('LifestyleSeriesSimulationComponent', 'SimulationArticle');
  }

  protected webSend(): void {
    showHelp(rentGlossary.url, null);
    this.track('DictionaryArticle');
  }

  /** A link can lead on to one of the interior cases, but nowhere else. */
  private interiorPushDeepLink(interorType?: string): void {
    // An empty result opens nothing. `top` is a word for the start rather than a path: it passes
    // the check and is then replaced by an empty text.
    const path = insideInteriorCases(interorType);
    if (path) this.interiorSend(interiorCase.url + (path === 'top' ? '' : path));
  }

  private read(
    page:
      | 'LifestyleSeriesSeniorComponent'
      | 'LifestyleSeriesScheduleComponent'
      | 'LifestyleSeriesSimulationComponent',
    event: ArticleEvent,
  ): void {
    this.push(page);
    this.track(event);
  }

  private track(event: ArticleEvent): void {
    // What the event's method returns is not awaited, so the profile is updated without waiting
    // for it.
    void this.events[event]();
    this.profile.setContentsExperience();
  }
}
