import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import type { RoomKey } from '@app/core/model/rooms';
import { AppSelectors } from '@app/state/app/app.selectors';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';

/** Entries of a plan's lists; early versions of the app knew no room and no building. */
type Entry = { bukkenId: string } & Partial<Record<'roomId' | 'tatemonoId', string | null>>;

/** Several companies may list the same room, each under a number of its own. */
const idsOf = ({ bukkenId, roomId, tatemonoId }: Entry): string[] =>
  roomId && tatemonoId ? [bukkenId, `${tatemonoId} ${roomId}`] : [bukkenId];

/** What the user has done with a room: kept it, looked at it, asked about it. */
@Injectable({ providedIn: 'root' })
export class RoomMarks {
  private readonly store = inject(Store);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  private readonly inquiries = this.store.selectSignal(AppSelectors.getInquiryIds);

  private readonly kept = computed(() => new Set(this.plan().favId.flatMap(idsOf)));
  private readonly visited = computed(() => new Set(this.plan().visitedId.flatMap(idsOf)));
  private readonly inquired = computed(
    () => new Set(this.inquiries().map(({ bukkenId }) => bukkenId)),
  );

  /** Whether the room is a favourite of the selected plan, be it under another company's number. */
  isFavourite(room: RoomKey): boolean {
    return idsOf(room).some((id) => this.kept().has(id));
  }

  isVisited(room: RoomKey): boolean {
    return idsOf(room).some((id) => this.visited().has(id));
  }

  isInquired({ bukkenId }: RoomKey): boolean {
    return this.inquired().has(bukkenId);
  }
}
