/*
 * Keeps the map centred on the room in front. Angular calls the hook after every check of the
 * view, so the last centred room is remembered and the map moves only for another one.
 */
import {
  ChangeDetectionStrategy,
  Component,
  viewChild,
  type AfterViewChecked,
} from '@angular/core';
import type { RoomSummary } from '@app/features/rooms/room-summary';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { RoomCardsComponent } from './room-cards.component';
import { RoomListPart } from './room-list-part';

/** The display "所在地表示": where the room in front lies. */
@Component({
  selector: 'part-location-roomlist',
  imports: [GoogleMapBaseComponent, RoomCardsComponent],
  templateUrl: './location-roomlist.component.html',
  styleUrls: ['./room-list-part.css', './location-roomlist.component.css'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartLocationRoomlistComponent extends RoomListPart implements AfterViewChecked {
  private readonly map = viewChild(GoogleMapBaseComponent);
  private centredRoom?: RoomSummary;

  ngAfterViewChecked(): void {
    const map = this.map();
    const room = this.deck.roomInFront;
    // While the map or the room is missing nothing is noted, so a later check tries again. Rooms
    // are compared as objects, not by their key.
    if (!map || !room || room === this.centredRoom) return;
    this.centredRoom = room;
    const { lat: latitude, lon: longitude, isMapped } = room;
    map.setCenter({ latitude, longitude, icon: isMapped ? 'default' : undefined });
  }
}
