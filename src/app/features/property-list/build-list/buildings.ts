/*
 * Turns the nested building list of the server into flat objects for the cards, keeping its order.
 * Results are remembered by source object, so a changed building has to arrive as a new object, as
 * the reducer makes it when match degrees come; one changed in place would keep its old card.
 */
import type { BuildMenu, BuildMenuBuilding } from '@app/core/model/rooms';
import { fromBuildingList, type RoomSummary } from '@app/features/rooms/room-summary';

/** A building with its rooms, as cards show them. */
export interface ListedBuilding extends Record<
  'id' | 'name' | 'photo' | 'addr' | 'access' | 'chikunen' | 'storey',
  string
> {
  rooms: readonly RoomSummary[];
}

/**
 * Without a `NAYOSE_ID` the number of the first room serves as the id, so such a building needs at
 * least one room.
 */
const toBuilding = (building: BuildMenuBuilding): ListedBuilding => ({
  id: building.NAYOSE_ID[0] || building.BUKKEN_LIST[0].BUKKEN[0].CD[0],
  name: building.TATEMONO_NM[0],
  photo: building.IMG[0].SHASHIN[0],
  addr: building.ADDR[0],
  access: building.ACCESS[0],
  chikunen: building.CHIKUNEN[0],
  storey: building.STOREY[0],
  rooms: building.BUKKEN_LIST.flatMap(({ BUKKEN }) =>
    BUKKEN.map((room) => fromBuildingList(building, room)),
  ),
});

/**
 * The keys are held weakly, so a building that has left the store does not stay in memory because
 * of this map.
 */
const made = new WeakMap<BuildMenuBuilding, ListedBuilding>();

/** A building stays the same while others join the list: some have hundreds of rooms. */
const listedBuildingOf = (building: BuildMenuBuilding): ListedBuilding => {
  const listed = made.get(building) ?? toBuilding(building);
  made.set(building, listed);
  return listed;
};

export const listBuildings = ({ TATEMONO_LIST }: BuildMenu): ListedBuilding[] =>
  TATEMONO_LIST.flatMap(({ TATEMONO }) => TATEMONO.map(listedBuildingOf));
