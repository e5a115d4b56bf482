/*
 * Connects the talk component to the services of the detail page. The property, its number and
 * whether it has ended come from DetailRoom, while the talk room itself is handed in as an input.
 * Taps on the inquiries go to ListingTaps, and a tap on a picture goes to PictureViewer. It also
 * decides when the hint about photos may show, which depends on how far the introduction of the
 * talk has come.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import type { TalkRoom } from '@app/core/model/talk';
import {
  PropertyDetailsTalkComponent,
  type TalkPictures,
} from '@app/features/pairing-talk/property-talk/property-details-talk.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { Explanations } from '../explanations.service';
import { DetailRoom } from '../page/detail-room.service';
import { ListingTaps } from '../page/listing-taps.service';
import { PictureViewer } from '../picture-viewer.service';
import { TalkIntroduction } from './talk-introduction.service';

/** Gives the talk what it shows of the property, and does what its taps ask for. */
@Component({
  selector: 'talk-tab',
  imports: [PropertyDetailsTalkComponent],
  template: `
    <app-property-details-talk
      [propertyId]="room.bukkenNo"
      [property]="room.detail()"
      [room]="talkRoom()"
      [appType]="appType()"
      [showImagePopup]="showsImagePopup"
      [unavailable]="room.hasEnded()"
      (mailInquiry)="taps.inquireByMail()"
      (telInquiry)="taps.inquireByTelephone()"
      (imagePopupClosed)="explanations.close('talkImageDialogFlag')"
      (clickImage)="openPictures($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-height: 0;
    }

    app-property-details-talk {
      flex: 1;
      min-height: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TalkTabComponent {
  private readonly viewer = inject(PictureViewer);
  protected readonly room = inject(DetailRoom);
  protected readonly taps = inject(ListingTaps);
  protected readonly explanations = inject(Explanations);
  /**
   * Shared with the tab menu, where a tap on the hint clears pointsAtTab. With a separate instance
   * the two explanations could overlap.
   */
  private readonly introduction = inject(TalkIntroduction);
  protected readonly appType = inject(Store).selectSignal(AppSelectors.getAppType);

  /**
   * May be undefined, and is passed on to the talk as it is.
   */
  readonly talkRoom = input<TalkRoom>();

  /** One explanation at a time: first that there is a talk, then that it takes photos. */
  protected get showsImagePopup(): boolean {
    // When the dialog closes, TalkIntroduction raises pointsAtTab before it closes
    // "bukkenDetailTalkDialogFlg". In that order there is no moment between the two steps in which
    // this turns true. The popup follows once the hint at the tab has been tapped away, and stays
    // until "talkImageDialogFlag" is closed.
    return (
      !this.introduction.pointsAtTab() &&
      this.explanations.isClosed('bukkenDetailTalkDialogFlg') &&
      !this.explanations.isClosed('talkImageDialogFlag')
    );
  }

  protected openPictures({ urls, idx, allLoaded }: TalkPictures): void {
    // Besides the sent pictures the viewer gets those of the property. A detail that is missing or
    // has no imgAll gives an empty list.
    this.viewer.openSent(urls, idx, allLoaded, this.room.detail()?.imgAll ?? []);
  }
}
