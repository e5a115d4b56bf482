import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  NgZone,
  output,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { auditTime, fromEvent } from 'rxjs';
import { FavoriteLimitConstants } from '@app/core/constants/favorites';
import type { FavoriteBukkenItem } from '@app/core/model/favourites';
import { TalkSelectors } from '@app/features/pairing-talk/talk/talk.selectors';
import { drawGradually } from '@app/shared/ui/parts/draw-gradually';
import type { InquiryTick } from '../inquiry-tick.component';
import { createFavouriteCard } from './favourite-card';
import { type CardWay, FavouriteCardComponent } from './favourite-card.component';

/** A card is in focus from the moment its upper edge comes this near to the top, in px. */
const focusLine = 220;

/**
 * The favourites as cards. The map below follows the card in focus. All that it shows comes as
 * signals, so that fifty cards are only looked at when one of them changes.
 */
@Component({
  selector: 'part-consider-list',
  imports: [FavouriteCardComponent],
  template: `
    <p class="note">ルミナ！は{{ limit }}件まで登録できます。</p>
    @for (room of drawn(); track room.key.bukkenId) {
      <favourite-card
        [id]="'bukken-' + room.key.bukkenId"
        [class.selected]="showListMap() && room.key.bukkenId === focused()"
        [room]="room"
        [isChecked]="checkedList().includes(room.key.bukkenId)"
        [hasTalk]="talks().has(room.key.bukkenId)"
        [showsAccess]="trainMode()"
        (opened)="sendEvent.emit({ page: $event, id: room.key.bukkenId })"
        (favClick)="delFavoriteEvent.emit(room.key.bukkenId)"
        (ticked)="favCheck.emit($event)"
      />
    }
  `,
  styles: `
    :host {
      /* So much lies under the map, or its bar; a card that a key leads to comes out from there */
      --covered: calc(70px + var(--sheet-height, 0px));

      display: block;
      padding: var(--space-s) max(var(--space-m), (100% - 600px) / 2) var(--covered);
      scroll-padding-bottom: var(--covered);
      overflow-y: auto;
      overscroll-behavior-y: contain;
      -webkit-overflow-scrolling: touch;
      transition: padding 0.3s ease-out;
    }
    /* The last cards can be scrolled above the open map */
    :host(.above-map) {
      --covered: calc(50vh + var(--sheet-height, 0px));
    }
    .note {
      text-align: center;
    }
    favourite-card {
      margin-top: var(--space-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.above-map]': 'showListMap()' },
})
export class PartConsiderListComponent {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);

  readonly bukkenFavList = input.required<readonly FavoriteBukkenItem[]>();
  readonly checkedList = input<readonly string[]>([]);
  readonly trainMode = input(false);
  readonly showListMap = input(false);

  readonly sendEvent = output<{ page: CardWay; id: string }>();
  readonly delFavoriteEvent = output<string>();
  readonly favCheck = output<InquiryTick>();
  /** The property in focus, whenever it changes. */
  readonly focusEvent = output<string>();

  protected readonly limit = FavoriteLimitConstants.favLimitCount;
  private readonly focusIndex = signal(0);
  readonly focused = computed(() => this.bukkenFavList()[this.focusIndex()]?.cd);
  private readonly cards = computed(() => this.bukkenFavList().map(createFavouriteCard));
  protected readonly drawn = drawGradually(this.cards);

  private readonly rooms = inject(Store).selectSignal(TalkSelectors.getCurrentRooms);
  protected readonly talks = computed(
    () => new Set(this.rooms().flatMap(({ id, messages }) => (messages.length ? [id] : []))),
  );

  constructor() {
    // Also when another card comes in the place of one that was removed.
    effect(() => {
      const bukkenId = this.focused();
      if (bukkenId) untracked(() => this.focusEvent.emit(bukkenId));
    });
    // Each card that passes the line has the whole app looked at: not while the list moves fast.
    this.zone.runOutsideAngular(() =>
      fromEvent(this.host, 'scroll', { passive: true })
        .pipe(auditTime(100), takeUntilDestroyed())
        .subscribe(() => this.onScroll()),
    );
  }

  /** Brings a property's card to the top. */
  scrollSelect(bukkenId: string): void {
    const card = this.elements().find(({ id }) => id === `bukken-${bukkenId}`);
    if (card) this.host.scrollTop = card.offsetTop;
  }

  private onScroll(): void {
    const line = this.host.scrollTop + focusLine;
    const passed = this.elements().filter(({ offsetTop }) => offsetTop < line).length;
    // A list that is emptied to load anew begins with its first card.
    const index = Math.max(0, passed - 1);
    if (index !== this.focusIndex()) this.zone.run(() => this.focusIndex.set(index));
  }

  private elements(): HTMLElement[] {
    return [...this.host.querySelectorAll<HTMLElement>('favourite-card')];
  }
}
