import { Injectable } from '@angular/core';
import { CommonConstants } from '@app/core/constants/common';
import { Dexie, type Table } from 'dexie';
import { defer, from, map, type Observable } from 'rxjs';

/** The areas that a user drew for a plan, which names the record in its `TRACE_ID`. */
export interface MapTraceEntity {
  id?: number;
  latLng1: google.maps.LatLngLiteral[];
  /** Empty when only one area was drawn. */
  latLng2: google.maps.LatLngLiteral[];
}

/** Plans keep the number as text. */
type TraceId = number | string;

/** A property as the lists show it. Only its code matters here. */
export interface CachedProperty {
  cd: string;
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- whatever the server sent is kept
  [field: string]: any;
}

/** What a favourite looked like when it was added. */
export interface FavItemEntity {
  id?: number;
  appType: string;
  planId: string;
  bukken_cd: string;
  favItem: CachedProperty;
  /** The property's row of the comparison table. */
  favComparison?: unknown;
}

export interface InquiryBukkenEntity {
  bukkenId: string;
  bukken: CachedProperty;
}

export interface CachedTalkRoom {
  propertyId: string;
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- the talk owns the rest
  [field: string]: any;
}

interface TalkRoomEntity {
  item: CachedTalkRoom;
  dropDate: Date;
}

/** Records that are too large for local storage, or that only repeat what the server said last. */
@Injectable({ providedIn: 'root' })
export class AppDatabase extends Dexie {
  private readonly mapTraceEntity!: Table<MapTraceEntity, number>;
  private readonly favItemEntity!: Table<FavItemEntity, number>;
  private readonly inquiryBukkenEntity!: Table<InquiryBukkenEntity, string>;
  private readonly talkRoomEntity!: Table<TalkRoomEntity, string>;

  constructor() {
    super('app');
    this.version(2).stores({
      mapTraceEntity: '++id',
      favItemEntity: '++id, appType, planId, bukken_cd',
      inquiryBukkenEntity: '&bukkenId',
      talkRoomEntity: '&item.propertyId, dropDate',
    });
    this.on('ready', () => this.dropOldTalkRooms(), true);
  }

  mapTraceRegist(
    latLng1: google.maps.LatLngLiteral[],
    latLng2: google.maps.LatLngLiteral[],
  ): Promise<number> {
    return this.mapTraceEntity.add({ latLng1, latLng2 });
  }

  mapTraceUpdate(
    id: TraceId,
    latLng1: google.maps.LatLngLiteral[],
    latLng2: google.maps.LatLngLiteral[],
  ): Promise<number> {
    return this.mapTraceEntity.put({ id: Number(id), latLng1, latLng2 });
  }

  getMapTrace(id: TraceId): Promise<MapTraceEntity | undefined> {
    return this.mapTraceEntity.get(Number(id));
  }

  /**
   * Rewrites the snapshots of all modes in one transaction, so that a favourite which the user
   * removes meanwhile does not come back.
   */
  updateAllFavItem(rewrite: (item: FavItemEntity) => FavItemEntity): Promise<number> {
    return this.favItemEntity.toCollection().modify((item, slot) => {
      slot.value = rewrite(item);
    });
  }

  /** Adds a snapshot for the current mode; earlier ones of the same property stay. */
  favItemRegist(planId: string, favItem: CachedProperty, favComparison?: unknown): Promise<number> {
    return this.favItemEntity.add({
      appType,
      planId,
      bukken_cd: favItem.cd,
      favItem,
      favComparison,
    });
  }

  findFavBukkenCd(bukkenCd: string, planId: string): Promise<FavItemEntity | undefined> {
    return this.snapshots(bukkenCd, planId).first();
  }

  deleteFavByBukkenId(bukkenCd: string, planId: string): Promise<number> {
    return this.snapshots(bukkenCd, planId).delete();
  }

  inquiryBukkenRegist(bukken: CachedProperty): Promise<string> {
    return this.inquiryBukkenEntity.put({ bukkenId: bukken.cd, bukken });
  }

  findInquiryBukken(bukkenId: string): Promise<InquiryBukkenEntity | undefined> {
    return this.inquiryBukkenEntity.get(bukkenId);
  }

  /** Each write keeps the room for another two weeks. */
  talkRoomRegist(item: CachedTalkRoom): Promise<string> {
    const keptFor = CommonConstants.unixTimeValue.twoWeekMilliSecond;
    return this.talkRoomEntity.put({ item, dropDate: new Date(Date.now() + keptFor) });
  }

  findTalkRoom(propertyId: string): Observable<CachedTalkRoom | undefined> {
    return defer(() => from(this.talkRoomEntity.get(propertyId))).pipe(
      map((entity) => entity?.item),
    );
  }

  /** Deletes everything. The next operation starts a new, empty database. */
  AllDelete(): Promise<void> {
    return this.delete({ disableAutoOpen: false });
  }

  private snapshots(bukkenCd: string, planId: string) {
    return this.favItemEntity
      .where('appType')
      .equals(appType)
      .and((item) => item.planId === planId && item.bukken_cd === bukkenCd);
  }

  private async dropOldTalkRooms(): Promise<void> {
    // A failed clean-up must not keep anybody from the rest.
    await this.talkRoomEntity
      .where('dropDate')
      .below(new Date())
      .delete()
      .catch((error) => console.warn('Old talk rooms could not be dropped.', error));
  }
}
