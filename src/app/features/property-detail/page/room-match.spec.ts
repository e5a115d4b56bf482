/*
 * Runs one test of RoomMatch with each of its collaborators stubbed. The room loads at once,
 * making the search model fails, and the comparison requests stay silent. The test passes once
 * hasFailed() turns true, although no answer ever arrives.
 */
import { ErrorHandler, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { NEVER, of, Subject } from 'rxjs';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import { ComparisonRequests } from '../comparison/comparison-requests.service';
import { DetailRoom } from './detail-room.service';
import { RoomMatch } from './room-match.service';

it('stops waiting for a match degree when the phone can’t read the area that was drawn', async () => {
  const actions = new Subject<Action>();
  // Dispatched actions go into the same subject that is provided as Actions, so listeners hear
  // them as they would with a real store.
  const store = {
    dispatch: (action: Action) => actions.next(action),
    select: () => NEVER,
    selectSignal: () => signal(null),
  };
  const createApiModelBySearch = () => Promise.reject(new Error('Connection lost'));
  TestBed.configureTestingModule({
    providers: [
      RoomMatch,
      { provide: Actions, useValue: actions },
      { provide: Store, useValue: store },
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      { provide: CreateApiModelService, useValue: { createApiModelBySearch } },
      { provide: ComparisonRequests, useValue: { of: () => NEVER } },
      { provide: DetailRoom, useValue: { stackId: '1', whenLoaded: () => of({ room: {} }) } },
    ],
  });
  const match = TestBed.inject(RoomMatch);
  // The rejection is handled asynchronously, so the expectation is repeated until it holds instead
  // of being checked once.
  await vi.waitFor(() => expect(match.hasFailed()).toBe(true));
});
