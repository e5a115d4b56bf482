/*
 * Shows the usage guides, one tab for each mode, and leads on to the FAQ. The tab can be named by
 * whoever opens the page; with no mode to go by, the guide for students is shown.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { type AppMode, AppType } from '@app/core/model/app-type';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { ModeIcons } from '@app/shared/ui/mode-icons';
import type { FaqTopic } from '../faq/answer';
import { usageGuides, usageIntro } from './guides';

/** Explains step by step how the app is used, with a tab for each mode. */
@Component({
  selector: '[app-usage]',
  imports: [IonButton, IonContent, IonHeader, IonIcon, PartHeaderComponent],
  templateUrl: './app-usage.page.html',
  styleUrl: './app-usage.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AppUsageComponent extends BaseComponent {
  readonly params: PageParams<{ tab?: AppMode }> = inject(PageParams);
  protected readonly intro = usageIntro;
  protected readonly guides = usageGuides;
  protected readonly modeIcons = ModeIcons;
  /**
   * Marks for the steps of a guide, the first for step one. There are seven, as many as the
   * longest guides have; a guide with an eighth step needs another mark here.
   */
  protected readonly numbers = '❶❷❸❹❺❻❼';
  /** The guide on show: the one asked for, else that of the mode in use. */
  protected tabType: string = this.params.data.tab || appType;

  constructor() {
    super();
    // None is a mode without a guide, so it is treated like a missing one.
    if (!this.tabType || this.tabType === AppType.None) this.tabType = AppType.Student;
  }

  /**
   * Without an item the FAQ opens at its beginning, since null matches no topic there.
   */
  protected sendToFaq(item: FaqTopic | null = null): void {
    this.push('FaqComponent', { data: { item } });
  }
}
