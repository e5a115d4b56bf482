import { Injectable } from '@angular/core';
import { defer, map, type Observable } from 'rxjs';
import { CommonConstants } from '@app/core/constants/common';
import type {
  appTables,
  CachedProperty,
  CachedTalkRoom,
  FavItemEntity,
  InquiryBukkenEntity,
  MapTraceEntity,
} from './app-tables';
import { complete } from './stored-form';

type Outline = google.maps.LatLngLiteral[];

/** Plans keep the number as text. */
type TraceId = number | string;

/** Records that are too large for local storage, or that only repeat what the server said last. */
@Injectable({ providedIn: 'root' })
export class AppDatabase {
  mapTraceRegist(latLng1: Outline, latLng2: Outline): Promise<number> {
    return this.use(({ mapTraceEntity }) => mapTraceEntity.add({ latLng1, latLng2 }));
  }

  mapTraceUpdate(id: TraceId, latLng1: Outline, latLng2: Outline): Promise<number> {
    return this.use(({ mapTraceEntity }) =>
      mapTraceEntity.put({ id: Number(id), latLng1, latLng2 }),
    );
  }

  getMapTrace(id: TraceId): Promise<MapTraceEntity | undefined> {
    return this.use(async ({ mapTraceEntity }) => {
      const trace = await mapTraceEntity.get(Number(id));
      return trace && complete(trace, { latLng1: [], latLng2: [] });
    });
  }

  /**
   * Rewrites the snapshots of all modes in one transaction, so that a favourite which the user
   * removes meanwhile does not come back.
   */
  updateAllFavItem(rewrite: (item: FavItemEntity) => FavItemEntity): Promise<number> {
    return this.use(({ favItemEntity }) =>
      favItemEntity.toCollection().modify((item, slot) => {
        slot.value = rewrite(item);
      }),
    );
  }

  /** Adds a snapshot for the current mode; earlier ones of the same property stay. */
  favItemRegist(planId: string, favItem: CachedProperty, favComparison?: unknown): Promise<number> {
    const item = { appType, planId, bukken_cd: favItem.cd, favItem, favComparison };
    return this.use(({ favItemEntity }) => favItemEntity.add(item));
  }

  findFavBukkenCd(bukkenCd: string, planId: string): Promise<FavItemEntity | undefined> {
    return this.useSnapshots(bukkenCd, planId, (snapshots) => snapshots.first());
  }

  deleteFavByBukkenId(bukkenCd: string, planId: string): Promise<number> {
    return this.useSnapshots(bukkenCd, planId, (snapshots) => snapshots.delete());
  }

  inquiryBukkenRegist(bukken: CachedProperty): Promise<string> {
    return this.use(({ inquiryBukkenEntity }) =>
      inquiryBukkenEntity.put({ bukkenId: bukken.cd, bukken }),
    );
  }

  findInquiryBukken(bukkenId: string): Promise<InquiryBukkenEntity | undefined> {
    return this.use(({ inquiryBukkenEntity }) => inquiryBukkenEntity.get(bukkenId));
  }

  /** Each write keeps the room for another two weeks. */
  talkRoomRegist(item: CachedTalkRoom): Promise<string> {
    const keptFor = CommonConstants.unixTimeValue.twoWeekMilliSecond;
    const dropDate = new Date(Date.now() + keptFor);
    return this.use(({ talkRoomEntity }) => talkRoomEntity.put({ item, dropDate }));
  }

  findTalkRoom(propertyId: string): Observable<CachedTalkRoom | undefined> {
    return defer(() => this.use(({ talkRoomEntity }) => talkRoomEntity.get(propertyId))).pipe(
      map((entity) => entity?.item),
    );
  }

  /**
   * Deletes everything. The next operation starts a new, empty database. This never fails: a phone
   * without a working database has to forget the rest all the same.
   */
  AllDelete(): Promise<void> {
    return this.use((tables) => tables.delete({ disableAutoOpen: false })).catch((error) =>
      console.error('The database could not be deleted.', error),
    );
  }

  /** The snapshots of a property in a plan of the mode in use at the time of the call. */
  private useSnapshots<Result>(
    bukkenCd: string,
    planId: string,
    work: (snapshots: ReturnType<typeof appTables.favItemEntity.toCollection>) => Promise<Result>,
  ): Promise<Result> {
    const mode = appType;
    return this.use(({ favItemEntity }) =>
      work(
        favItemEntity
          .where('appType')
          .equals(mode)
          .and((item) => item.planId === planId && item.bukken_cd === bukkenCd),
      ),
    );
  }

  /** The database's library comes with its first use, so that no start has to wait for it. */
  private async use<Result>(work: (tables: typeof appTables) => Promise<Result>): Promise<Result> {
    const { appTables } = await import('./app-tables');
    return work(appTables);
  }
}
