/*
 * Builds the displays of the room list one after another and shows the chosen one. That one is
 * built at once, while the others follow in idle moments and wait hidden. What the user does in
 * them arrives through the subjects of the shared deck, which this component passes on as its
 * outputs.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import type { BukkenListTypeKey } from '@app/core/constants/property-list';
import { whenIdle } from '@app/core/device/when-idle';
import { PartDegreeRoomlistComponent } from './degree-roomlist.component';
import { PartImageRoomlistComponent } from './image-roomlist.component';
import { PartLocationRoomlistComponent } from './location/location-roomlist.component';
import { PartMadoriRoomlistComponent } from './madori-roomlist.component';
import { RoomDeck } from './room-deck';

/**
 * The order in which the displays are built. `isBuilt` compares a position in this list with the
 * count, so a display missing here would have position -1 and be built at once.
 */
const displays: readonly BukkenListTypeKey[] = ['gazou', 'syozaiti', 'gattido', 'madori'];

/** Keeps the four displays of the page's `RoomDeck` side by side, and shows one of them. */
@Component({
  selector: 'room-displays',
  imports: [
    PartDegreeRoomlistComponent,
    PartImageRoomlistComponent,
    PartLocationRoomlistComponent,
    PartMadoriRoomlistComponent,
  ],
  template: `
    @if (isBuilt('gazou')) {
      <part-image-roomlist [isHidden]="listType() !== 'gazou'" />
    }
    @if (isBuilt('syozaiti')) {
      <part-location-roomlist [isHidden]="listType() !== 'syozaiti'" />
    }
    @if (isBuilt('gattido')) {
      <part-degree-roomlist [isHidden]="listType() !== 'gattido'" />
    }
    @if (isBuilt('madori')) {
      <part-madori-roomlist [isHidden]="listType() !== 'madori'" />
    }
  `,
  styles: ':host { position: relative; display: block; overflow: clip }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RoomDisplaysComponent {
  /**
   * Has to stand before the outputs, whose initialisers read it.
   */
  private readonly deck = inject(RoomDeck);

  /** The display to show. */
  readonly listType = input<string | null>();

  readonly lastBukkenEvent = outputFromObservable(this.deck.lastBukkenEvent);
  readonly goBukkenDetailEvent = outputFromObservable(this.deck.goBukkenDetailEvent);
  readonly clickFavEvent = outputFromObservable(this.deck.clickFavEvent);

  /** How many displays are there, whichever shows. The first card waits for none but its own. */
  private readonly built = signal(0);

  constructor() {
    void this.buildWhenIdle();
  }

  protected isBuilt(display: BukkenListTypeKey): boolean {
    // With 'gattido' chosen and a count of 1, 'gazou' (0 < 1) and 'gattido' are there, but
    // 'syozaiti' (1 < 1) is not yet.
    return display === this.listType() || displays.indexOf(display) < this.built();
  }

  private async buildWhenIdle(): Promise<void> {
    // Takes four idle moments, one for each display, so that none has to build several. The turn
    // of the display that is already chosen builds nothing new.
    while (this.built() < displays.length) {
      await whenIdle();
      this.built.update((count) => count + 1);
    }
  }
}
