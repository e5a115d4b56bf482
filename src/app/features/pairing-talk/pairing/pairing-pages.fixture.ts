/*
 * Sets up the test bed for the pages of the pairing: a store with the app and coupling reducers,
 * and simple replacements for navigation, page parameters and dialogs that let a test see what a
 * page did. `provideForPairing` has to run first in each test, since it configures the module;
 * `haveCoupleId` and `type` build on it.
 */
import type { Provider, Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { vi } from 'vitest';
import { createDefaultUser } from '@app/core/constants/app-types';
import { AppType } from '@app/core/model/app-type';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { UpdateUserAppType, UpdateUserInfo } from '@app/state/app/app.actions';
import { AppReducer } from '@app/state/app/app.reducer';
import { CouplingReducer } from '@app/state/coupling/coupling.reducer';
import { dispatch } from '@app/state/requests.fixture';

/** The dialogs that were opened, with what they say and the way to answer them. */
export const dialogs: { text: string; ref: ModalRef }[] = [];
export const pushPage = vi.fn();

const open = (_type: Type<unknown>, { data }: { data: Record<string, string> }) => {
  const ref = new ModalRef();
  // Dialogs carry their words under different keys, so the first of title, content and name that
  // is there counts as the text.
  dialogs.push({ text: data['title'] ?? data['content'] ?? data['name'], ref });
  return ref;
};

/** A user of couple mode with a store, but nobody who answers what the page asks of it. */
export const provideForPairing = (data: object = {}, ...providers: Provider[]) => {
  // The list and the mock are shared by the tests of a spec file, so what an earlier test left is
  // cleared. The array is emptied rather than replaced, because the specs hold a reference to it.
  dialogs.length = 0;
  pushPage.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideStore({ app: AppReducer, coupling: CouplingReducer }),
      { provide: PageStack, useValue: { topPage: {}, pages: [{}], pushPage } },
      { provide: PageParams, useValue: { data } },
      { provide: ModalService, useValue: { open } },
      ...providers,
    ],
  });
  // Has to follow the configuration: once something has been injected from the test bed, its
  // module can't be configured any more.
  dispatch(UpdateUserAppType({ payload: { appType: AppType.Couple, initFlg: true } }));
};

export const haveCoupleId = (couple: string) => {
  const user = createDefaultUser();
  const COUPLE_ID = { ...user.COUPLE_ID, couple };
  dispatch(UpdateUserInfo({ payload: { user: { ...user, COUPLE_ID } } }));
};

export const type = (page: ComponentFixture<unknown>, text: string) => {
  // The field exists only after the first rendering. Focus comes before the input, as with a real
  // user, so that a component can note that editing has begun.
  page.detectChanges();
  const field: HTMLInputElement = page.nativeElement.querySelector('input');
  field.dispatchEvent(new Event('focus'));
  field.value = text;
  field.dispatchEvent(new Event('input'));
  page.detectChanges();
  return field;
};
