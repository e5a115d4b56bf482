import { Dexie, type Table } from 'dexie';

/** The areas that a user drew for a plan, which names the record in its `TRACE_ID`. */
export interface MapTraceEntity {
  id?: number;
  latLng1: google.maps.LatLngLiteral[];
  /** Empty when only one area was drawn. */
  latLng2: google.maps.LatLngLiteral[];
}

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

class AppTables extends Dexie {
  readonly mapTraceEntity!: Table<MapTraceEntity, number>;
  readonly favItemEntity!: Table<FavItemEntity, number>;
  readonly inquiryBukkenEntity!: Table<InquiryBukkenEntity, string>;
  readonly talkRoomEntity!: Table<TalkRoomEntity, string>;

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

  private async dropOldTalkRooms(): Promise<void> {
    // A failed clean-up must not keep anybody from the rest.
    await this.talkRoomEntity
      .where('dropDate')
      .below(new Date())
      .delete()
      .catch((error) => console.warn('Old talk rooms could not be dropped.', error));
  }
}

/** The one connection, opened by its first use. */
export const appTables = new AppTables();
