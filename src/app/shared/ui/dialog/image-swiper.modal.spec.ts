/*
 * Opens the picture viewer through `ModalService` and checks its first picture, the carousel of
 * the page below and its closing. A position beats an address: with `initialIdx` 0 and address 'd'
 * the label is '1/4'.
 */
import { TestBed } from '@angular/core/testing';
import { type ImageSwiperData, ModalImageSwiperComponent } from './image-swiper.modal';
import { ModalService } from './modal.service';

const images = ['a', 'b', 'c', 'd'].map((url) => ({ url, caption: `写真${url}` }));

it.each<[ImageSwiperData, string | null]>([
  [{ images, initialIdx: 0, url: 'd' }, '1/4'],
  [{ images, initialIdx: null, url: 'd' }, '4/4'],
  [{ images, url: 'x' }, null],
  [{ url: 'a' }, null],
])('%o opens at %s', async (data, count) => {
  const slideTo = vi.fn();
  const closed = vi.fn();
  const ref = TestBed.inject(ModalService).open(ModalImageSwiperComponent, {
    data: { ...data, dependantSwiper: { slideTo } },
  });
  ref.afterClosed.subscribe(closed);
  // The viewer without pictures closes itself in a microtask queued during `open`, which has run
  // when this wait ends.
  await Promise.resolve();

  const viewer = document.querySelector('modal-image-swiper');
  expect(viewer?.querySelector('.count')?.textContent ?? null).toBe(count);
  if (count) {
    // The label counts from 1 and the slides from 0, so '4/4' expects 3.
    expect(slideTo).toHaveBeenCalledWith(Number(count[0]) - 1);
    ref.close();
  }
  // A viewer that has nothing to show is gone at once, and says so.
  expect(closed).toHaveBeenCalledTimes(1);
  expect(document.querySelector('modal-image-swiper')).toBeNull();
});
