/*
 * Runs the carousel with the real Swiper library inside a small host component, whose fields feed
 * the inputs and whose log takes both outputs. A test changes fields through `settle`, which waits
 * until the neighbours are drawn too, and then looks at the cards and the log. Reading the log
 * empties it, so an expectation covers only what came since the last look.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { CardDirective } from './card.directive';
import { RoomCarouselComponent } from './room-carousel.component';

@Component({
  imports: [CardDirective, RoomCarouselComponent],
  template: `<room-carousel
    [index]="index"
    [isHidden]="isHidden"
    (swipeEvent)="events.push($event.index)"
    [total]="total"
    (lastBukkenEvent)="events.push('last')"
  >
    <b *card="let room of rooms">{{ room }}</b>
  </room-carousel>`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
class HostComponent {
  /**
   * Both outputs share one list, which shows their order: `last` comes before the index of the
   * same report.
   */
  readonly events: (number | 'last')[] = [];
  /**
   * Undefined at first, which the card directive passes over, so the carousel is only set up once
   * a test gives it rooms.
   */
  rooms?: string[];
  index = 0;
  isHidden = false;
  total = 0;
}

let fixture: ComponentFixture<HostComponent>;
const host = () => fixture.componentInstance;
const cards = () =>
  [...fixture.nativeElement.querySelectorAll('b')].map((card) => card.textContent);
const settle = async (changes: Partial<HostComponent> = {}) => {
  Object.assign(host(), changes);
  // The host's fields are plain ones and not signals, so Angular has to be told that they changed.
  fixture.changeDetectorRef.markForCheck();
  await fixture.whenStable();
  // The first card's neighbours come after the next frame.
  await new Promise(requestAnimationFrame);
  // The carousel draws the neighbours in a timeout set within a frame. This one is set after it,
  // so they are there when it ends.
  await new Promise((resolve) => setTimeout(resolve));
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
  await settle({ index: 20 });
  expect(cards()).toEqual(['room 19', 'room 20', 'room 21']);
  expect(events()).toEqual([0, 20]);
  await settle({ index: 39 });
  expect(events()).toEqual(['last', 39]);

  // The front stays at 39, which is no longer the last card. Card 44 is, but 45 is no multiple of
  // 20 and no total is given, so no further page is expected.
  await settle({ rooms: list(45) });
  expect(events()).toEqual([39]);
  await settle({ index: 44 });
  expect(events()).toEqual([44]);

  // One room of these three pages could not be read.
  await settle({ rooms: list(59), total: 70 });
  expect(events()).toEqual([44]);
  // 59 is no multiple of 20 either, but it is below the total of 70, so the last card is reported.
  await settle({ index: 58 });
  expect(events()).toEqual(['last', 58]);
});

it('uses the card that leaves again for the one that comes', async () => {
  const elements = () => new Set(fixture.nativeElement.querySelectorAll('b'));
  await settle({ rooms: list(20), index: 5 });
  const before = elements();
  // Room 4 leaves and room 7 comes, in the element that room 4 had.
  await settle({ index: 6 });
  expect(cards()).toEqual(['room 5', 'room 6', 'room 7']);
  expect(elements()).toEqual(before);
});

it('tells which of two rooms is in front', async () => {
  await settle({ rooms: list(2) });
  expect(events()).toEqual([0]);
  // Both cards are drawn already, so this report comes from the slide change and not from drawing.
  await settle({ index: 1 });
  expect(events()).toEqual([1]);
});

it('reports nothing while it is hidden, and shows the same room as the others afterwards', async () => {
  await settle({ rooms: list(30), isHidden: true });
  await settle({ rooms: list(40), index: 7 });
  expect(events()).toEqual([]);
  // Being shown makes the carousel catch up with the index 7 that was set while it was hidden.
  await settle({ isHidden: false });
  expect(cards()).toEqual(['room 6', 'room 7', 'room 8']);
});

it('starts a further list at its first card', async () => {
  await settle({ rooms: list(5), index: 3 });
  expect(cards()).toEqual(['room 2', 'room 3', 'room 4']);
  // The empty list takes the slides away, so the next list starts afresh and not at the old
  // position.
  await settle({ rooms: [], index: 0 });
  expect(cards()).toEqual([]);
  await settle({ rooms: list(20) });
  expect(cards()).toEqual(['room 0', 'room 1']);
});

it('takes no card from under the finger when match degrees or further rooms come', async () => {
  await settle({ rooms: list(20), index: 19 });
  const { swiper } = fixture.nativeElement.querySelector('.swiper');
  const point = (type: string, clientX: number, target = document) =>
    target.dispatchEvent(new PointerEvent(type, { clientX, bubbles: true }));
  const rest = swiper.translate;
  // The pointer is never lifted, so the swipe is still going on when the lists come.
  point('pointerdown', 100, swiper.el);
  point('pointermove', 120);
  point('pointermove', 200);
  const { translate } = swiper;
  expect(translate).not.toBe(rest);
  // The 20 stand for the same rooms with new data, the 40 for a further page. Neither may move the
  // cards.
  for (const length of [20, 40]) {
    await settle({ rooms: list(length) });
    expect(swiper.translate).toBe(translate);
  }
  // The one that joins them lies as deep as its neighbours.
  expect(cards()).toEqual(['room 18', 'room 19', 'room 20']);
  expect(fixture.nativeElement.querySelector('.swiper-slide-next').style.transform).not.toBe('');
});
