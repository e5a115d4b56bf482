/*
 * Shows the pictures of the property as a row of small squares that scrolls sideways, and nothing
 * at all while there are none. A tap on a square opens the viewer, the first button leads to the
 * page with all pictures, and a second one, for couples only, to the talk. The list comes from
 * `DetailRoom` and the moves go through `PictureViewer`, `DetailTabs` and the inherited `push`.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { Couple } from '@app/features/rooms/couple.service';
import { BaseComponent } from '@app/navigation/base.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { subpageId } from '../../detail-subpage';
import { DetailRoom } from '../../page/detail-room.service';
import { DetailTabs } from '../../page/detail-tabs.service';
import { PictureViewer } from '../../picture-viewer.service';

/** All pictures once more, small, below the facts that they go with. */
@Component({
  selector: 'photo-strip',
  imports: [IonButton, IonIcon],
  template: `
    @let images = room.detail()?.imgAll;
    @if (images?.length) {
      <section class="section">
        <h2 class="section__title">写真</h2>
        <div class="strip">
          @for (image of images; track $index) {
            <button type="button" (click)="viewer.open(images!, $index)">
              <img [src]="image.imgUrl" alt="物件画像のキャプション" loading="lazy" />
            </button>
          }
        </div>
        <ion-button fill="outline" expand="block" (click)="showAll()">写真をもっと見る</ion-button>
        @if (couple.isForTwo()) {
          <ion-button fill="outline" expand="block" (click)="tabs.talk()">
            <ion-icon slot="start" name="talk" />気に入った写真を{{ partner() }}に共有しよう！
          </ion-button>
        }
      </section>
    }
  `,
  styles: `
    .strip {
      display: flex;
      gap: var(--space-s);
      margin-inline: calc(-1 * var(--space-l));
      padding-inline: var(--space-l);
      overflow-x: auto;
      scrollbar-width: none;
    }

    .strip button {
      flex: none;
      width: 104px;
      height: 104px;
      padding: 0;
      overflow: hidden;
      border-radius: var(--radius-s);
      background: var(--color-sunken);
    }

    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }

    ion-button {
      margin-top: var(--space-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PhotoStripComponent extends BaseComponent {
  protected readonly room = inject(DetailRoom);
  protected readonly tabs = inject(DetailTabs);
  /**
   * Gets the whole list and the tapped index, so the viewer can go on to the neighbours: a tap on
   * the third square opens at position 2. No carousel is handed over to move along.
   */
  protected readonly viewer = inject(PictureViewer);
  protected readonly couple = inject(Couple);
  /**
   * A signal, so the button's text follows when the partner's title changes in the store.
   */
  protected readonly partner = inject(Store).selectSignal(AppSelectors.getCouplingPartnerTitle());

  /**
   * `stackId` goes along twice: in the data, for the page to know which detail page it belongs to,
   * and into the id of the subpage. Both must come from the same room.
   */
  protected showAll(): void {
    const { bukkenNo, stackId } = this.room;
    const page = 'BukkenDetailImgListComponent';
    this.push(page, { data: { bukkenNo, stackId } }, subpageId(page, stackId));
  }
}
