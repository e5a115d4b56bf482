/*
 * Picks one notice out of the public list in the store by the id in the page's parameters. The
 * list is a signal and the notice is computed from it, so the page fills in by itself once the
 * list arrives. Links in the notice are opened through a global function.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { MultiLinesDirective } from '@app/shared/ui/parts/multi-lines.directive';
import { DateFormatPipe } from '@app/shared/ui/pipes/date.pipe';
import { KivoraInfoSelectors } from '@app/state/notices/notices.selectors';

/** One of the operator's notices for everybody, in full. */
@Component({
  selector: 'couple-detail-info',
  imports: [
    DateFormatPipe,
    IonButton,
    IonContent,
    IonHeader,
    IonIcon,
    MarkupDirective,
    MultiLinesDirective,
    PartHeaderComponent,
  ],
  templateUrl: './couple-detail-info.page.html',
  styleUrl: './couple-detail-info.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CoupleDetailInfoComponent extends BaseComponent {
  /**
   * The id is optional. Without it, or with one that isn't in the list, `publicInfo` is undefined,
   * which the template has to allow for.
   */
  readonly params: PageParams<{ infoId?: string }> = inject(PageParams);
  private readonly publicInfos = inject(Store).selectSignal(
    KivoraInfoSelectors.getAppPublicInfoList,
  );
  /** Whoever comes by a link may be here before the notices are. */
  protected readonly publicInfo = computed(() =>
    this.publicInfos().find(({ infoId }) => infoId === this.params.data.infoId),
  );

  /**
   * Passes "site" only if `launchBrowser` is true. Otherwise, also when it's left out, the second
   * argument is omitted and showHelp falls back on its own default.
   */
  protected open(url: string, launchBrowser?: boolean): void {
    if (launchBrowser) showHelp(url, 'site');
    else showHelp(url);
  }
}
