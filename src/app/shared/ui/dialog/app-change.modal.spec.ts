/*
 * Opens the mode dialog through the real ModalService, over a store whose app slice always holds
 * Society, and follows it from the offered tiles to the dispatched action.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { AppType } from '@app/core/model/app-type';
import { UpdateUserAppType } from '@app/state/app/app.actions';
import { ModalAppChangeComponent } from './app-change.modal';
import { ModalService } from './modal.service';

it('offers the other modes, and changes to the one that was tapped last', () => {
  TestBed.configureTestingModule({
    providers: [provideStore({ app: () => ({ appType: AppType.Society }) })],
  });
  const dispatch = vi.spyOn(TestBed.inject(Store), 'dispatch');
  const ref = TestBed.inject(ModalService).open(ModalAppChangeComponent);

  // The service opens the dialog without a fixture, so it is looked up in the document.
  const modal = document.querySelector('modal-app-change')!;
  const tiles = [...modal.querySelectorAll<HTMLElement>('.choice')];
  expect(tiles.map((tile) => tile.textContent?.trim())).toEqual([
    '学生ひとり暮らし',
    'カップルふたり暮らし',
  ]);
  const change = modal.querySelectorAll<HTMLIonButtonElement>('ion-button')[1];
  expect(change.disabled).toBe(true);

  // Both tiles are tapped in turn, so Couple, the second, must replace the first choice.
  tiles.forEach((tile) => tile.querySelector('input')!.click());
  // The button's disabled state follows only once change detection has run.
  TestBed.tick();
  expect(change.disabled).toBe(false);
  change.click();
  expect(dispatch).toHaveBeenCalledExactlyOnceWith(
    UpdateUserAppType({ payload: { initFlg: false, appType: AppType.Couple } }),
  );
  ref.close();
});
