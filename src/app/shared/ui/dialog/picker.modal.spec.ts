/*
 * Opens a range picker whose given positions are out of order, 4 to 3, and confirms it untouched.
 * The order is enforced only when a wheel reports a turn, so the answer must still be [3, 1].
 */
import { TestBed } from '@angular/core/testing';
import { ModalService } from './modal.service';
import { ModalPickerComponent, type PickerData } from './picker.modal';

const rows = (...values: number[]) => values.map((value) => ({ name: `${value}万円`, value }));

it('leaves a range as the caller gave it until a wheel turns', async () => {
  const data: PickerData = {
    title: '家賃',
    picker1Data: rows(0, 2, 3, 4),
    picker1ActiveIndex: 3,
    picker2Data: rows(2, 3, 4, 5),
    picker2ActiveIndex: 1,
  };
  const ref = TestBed.inject(ModalService).open(ModalPickerComponent, { data });
  const confirmed = vi.fn();
  ref.afterConfirmed.subscribe(confirmed);
  await new Promise((resolve) => setTimeout(resolve));
  document.querySelectorAll<HTMLElement>('modal-picker ion-button')[1].click();
  // No wait after the click: the picker confirms at once, while it starts to hide.
  expect(confirmed).toHaveBeenCalledExactlyOnceWith([3, 1]);
  await vi.waitFor(() => expect(document.querySelector('modal-picker')).toBeNull());
});
