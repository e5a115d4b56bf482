/*
 * Checks which cards the carousel draws and which events it sends, through a small host that binds
 * rooms and isHidden and writes both outputs into one array. Each test changes the host with
 * settle, moves the carousel by setIndex, then compares the drawn texts and the new events. The
 * cards are compared right after setIndex, so the carousel has to redraw without waiting for
 * another round of change detection.
 */
import { ChangeDetectionStrategy, Component, viewChild } from '@angular/core';
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { CardDirective } from './card.directive';
import { RoomCarouselComponent } from './room-carousel.component';

@Component({
  imports: [CardDirective, RoomCarouselComponent],
  template: `<room-carousel
    [isHidden]="isHidden"
    (swipeEvent)="events.push($event.index)"
    (lastBukkenEvent)="events.push('last')"
  >
    <b *card="let room of rooms">{{ room }}</b>
  </room-carousel>`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
class HostComponent {
  readonly carousel = viewChild.required(RoomCarouselComponent);
  /**
   * Both outputs share one array, so the tests also fix their order: 'last' comes before the index
   * of the last card.
   */
  readonly events: (number | 'last')[] = [];
  rooms?: string[];
  isHidden = false;
}

let fixture: ComponentFixture<HostComponent>;
const host = () => fixture.componentInstance;
const cards = () =>
  [...fixture.nativeElement.querySelectorAll('b')].map((card) => card.textContent);
/**
 * The host's fields are plain ones, not signals, so assigning them tells Angular nothing;
 * markForCheck makes the next check pick them up.
 */
const settle = async (changes: Partial<HostComponent> = {}) => {
  Object.assign(host(), changes);
  fixture.changeDetectorRef.markForCheck();
  await fixture.whenStable();
};
const list = (length: number) => Array.from({ length }, (_, index) => `room ${index}`);
/** The reports since the last look. */
const events = () => host().events.splice(0);

beforeEach(() => {
  // Cards have no size here, so the carousel would stay at its first one.
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(400);
  fixture = TestBed.createComponent(HostComponent);
  fixture.autoDetectChanges();
});

it('draws the card in front and its neighbours, and reports the end of each full page', async () => {
  await settle({ rooms: list(40) });
  expect(cards()).toEqual(['room 0', 'room 1']);
  host().carousel().setIndex(20);
  // In the middle there is a neighbour on either side; at index 0 there is only the one after it.
  expect(cards()).toEqual(['room 19', 'room 20', 'room 21']);
  expect(events()).toEqual([0, 20]);
  host().carousel().setIndex(39);
  expect(events()).toEqual(['last', 39]);

  await settle({ rooms: list(45) });
  // The longer list reports the card in front again, although the index is still 39.
  expect(events()).toEqual([39]);
  host().carousel().setIndex(44);
  // No 'last' here: 45 rooms do not end on a full page, as 40 did.
  expect(events()).toEqual([44]);
});

it('tells which of two rooms is in front', async () => {
  await settle({ rooms: list(2) });
  expect(events()).toEqual([0]);
  host().carousel().setIndex(1);
  expect(events()).toEqual([1]);
});

it('works on in silence while it is hidden', async () => {
  await settle({ rooms: list(30), isHidden: true });
  host().carousel().setIndex(7);
  await settle({ rooms: list(40) });
  expect(cards()).toEqual(['room 6', 'room 7', 'room 8']);
  expect(events()).toEqual([]);
});

it('moves once the first list is there, and starts each further list at its first card', async () => {
  host().carousel().resetRoomList();
  // There are no rooms yet, so index 3 is remembered and takes effect when the five rooms arrive.
  host().carousel().setIndex(3);
  await settle({ rooms: list(5) });
  expect(cards()).toEqual(['room 2', 'room 3', 'room 4']);
  await settle({ rooms: [] });
  expect(cards()).toEqual([]);
  await settle({ rooms: list(20) });
  expect(cards()).toEqual(['room 0', 'room 1']);
});
