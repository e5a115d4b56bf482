import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { BaseComponent } from '@app/navigation/base.component';
import { NavigatorService } from '@app/navigation/navigator.service';
import type { PageName } from '@app/navigation/pages';
import { AppSelectors } from '@app/state/app/app.selectors';

/**
 * The tabs of the main pages: `<ion-footer><part-footer [activeIndex]="2" /></ion-footer>`. A tap
 * makes the tab's page the only one of the stack.
 */
@Component({
  selector: 'part-footer',
  imports: [AsyncPipe, IonIcon],
  templateUrl: './footer.component.html',
  styleUrl: './footer.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartFooterComponent extends BaseComponent {
  private readonly navigatorService = inject(NavigatorService);
  protected readonly couplingEnabled$ = inject(Store).select(AppSelectors.isCouplingEnabled());

  /** 1 My page, 2 the plan's rooms, 3 favourites, 4 talk; 100 lies below My page. */
  readonly activeIndex = input(1);

  /** The tab of the talk, which exists in modes with pairing. */
  readonly talkListTabButton = viewChild<ElementRef<HTMLElement>>('talkListTabButton');
  /** Whoever comes to a tab from other pages sees a ripple on it. */
  protected readonly shouldAnimate = this.navigator.pages.length !== 1;

  protected sendMyPage(): void {
    this.openTab(1, 'MyPageComponent');
  }

  protected sendBukkenList(): void {
    if (this.activeIndex() !== 2) {
      this.navigatorService.openPropertyList((page, _pageId, options) =>
        this.resetToPage(page, { ...options, animation: 'none' }),
      );
    }
  }

  protected sendFavList(): void {
    this.openTab(3, 'ConsiderBoxComponent');
  }

  protected sendTalkList(): void {
    this.openTab(4, 'TalkListComponent');
  }

  private openTab(index: number, page: PageName): void {
    if (this.activeIndex() !== index) {
      this.resetToPage(page, { animation: 'none' });
    }
  }
}
