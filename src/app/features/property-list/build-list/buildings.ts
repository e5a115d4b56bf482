import type { BuildMenu, BuildMenuBuilding, BuildMenuRoom, RoomKey } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';
import { isFavourite } from '../list-page';

/** A building with its rooms, as cards show them. */
export interface BuildingListItem {
  building: BuildMenuBuilding;
  properties: BuildingPropertyItem[];
}

export interface BuildingPropertyItem {
  property: BuildMenuRoom;
  key: RoomKey;
  isFav: boolean;
  isInquired: boolean;
  isVisited: boolean;
}

/** `inquired` are the properties that the user has asked about. */
export const listBuildings = (
  menu: BuildMenu,
  plan: SearchPlan,
  inquired: readonly Pick<RoomKey, 'bukkenId'>[],
): BuildingListItem[] => {
  const isIn = (list: readonly Pick<RoomKey, 'bukkenId'>[], bukkenNo: string) =>
    list.some(({ bukkenId }) => bukkenId === bukkenNo);
  return menu.TATEMONO_LIST.flatMap(({ TATEMONO }) => TATEMONO).map((building) => ({
    building,
    properties: building.BUKKEN_LIST.flatMap(({ BUKKEN }) => BUKKEN).map((property) => {
      const [bukkenId] = property.CD;
      const key = { bukkenId, roomId: property.ROOM_ID[0], tatemonoId: building.NAYOSE_ID[0] };
      return {
        property,
        key,
        isFav: isFavourite(plan, key),
        isInquired: isIn(inquired, bukkenId),
        isVisited: isIn(plan.visitedId, bukkenId),
      };
    }),
  }));
};
