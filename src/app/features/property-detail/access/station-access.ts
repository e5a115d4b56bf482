import type { BusInfo, PropertyDetailModel } from '@app/core/model/property-detail';
import type { GoalSetting, SearchPlan } from '@app/core/model/search-plan';

/** One of the stations near a property. */
export interface StationAccessInfo {
  stationName: string;
  lineName: string;
  accessValkenCd: string;
  /** With its unit, "5分"; missing when a bus leads to the station. */
  accessWalkingTime?: string;
  useBus: BusInfo | null;
}

interface SheetStation {
  stationName: string;
  lineName: string;
}

/** From which stations to which a train route to a goal may lead, and the two in use. */
export interface ChangeRouteSheetInfo {
  selectedPropertyNearestStation: number;
  selectedDestinationNearestStation: number;
  propertyNearestStationList: SheetStation[];
  destinationNearestStationList: SheetStation[];
}

/** Some texts hold a remark after a line break, which came through the server escaped. */
const remark = /(&lt;br\/&gt;|\r).*$/s;

export const createStationAccessInfo = (room: PropertyDetailModel): StationAccessInfo[] =>
  [
    {
      access: room.access,
      accessValkenCd: room.accessValkenCd,
      accessWalkingTime: room.accessWalkingTime,
      useBus: room.accessUseBusInfo,
    },
    {
      access: room.access2,
      accessValkenCd: room.access2ValkenCd,
      accessWalkingTime: room.access2WalkingTime,
      useBus: room.access2UseBusInfo,
    },
    {
      access: room.access3,
      accessValkenCd: room.access3ValkenCd,
      accessWalkingTime: room.access3WalkingTime,
      useBus: room.access3UseBusInfo,
    },
  ].flatMap(({ access = '', accessValkenCd, ...way }) => {
    if (!accessValkenCd) return [];
    const [lineName, stationName = ''] = access.replace(remark, '').split(' ');
    return { ...way, accessValkenCd, lineName, stationName: stationName.replace(/駅$/, '') };
  });

/** One for each goal of the plan, null where no train leads there. */
export const createChangeRouteSheet = (
  room: PropertyDetailModel,
  plan: SearchPlan,
): (ChangeRouteSheetInfo | null)[] => {
  const stations = createStationAccessInfo(room);
  if (!stations.length) return [];
  return (plan.planRepeatPlace?.goalSettings ?? []).map(({ type, goalEkiList = [] }) =>
    type === 'eki'
      ? {
          selectedPropertyNearestStation: 0,
          selectedDestinationNearestStation: 0,
          propertyNearestStationList: stations.map(({ stationName, lineName }) => ({
            stationName,
            lineName,
          })),
          destinationNearestStationList: goalEkiList.map(({ ekiName, ensenNm }) => ({
            stationName: ekiName,
            lineName: ensenNm,
          })),
        }
      : null,
  );
};

/** A student's goal is the school, wherever the plan was made. */
export const getGoal = (
  { schoolInfo, planRepeatPlace }: SearchPlan,
  goalIndex: number,
): GoalSetting | undefined => {
  const goal = planRepeatPlace?.goalSettings[goalIndex];
  return goal && schoolInfo ? { ...goal, place: schoolInfo.place } : goal;
};

export const getDestinationName = (
  { schoolInfo, planRepeatPlace }: SearchPlan,
  goalIndex: number,
): string | null => {
  if (schoolInfo) {
    const { schoolFlg, schoolNm, campusNm, place } = schoolInfo;
    return schoolFlg ? [schoolNm, campusNm].filter(Boolean).join(' ') : place.NAME;
  }
  return planRepeatPlace?.goalSettings[goalIndex]?.place?.NAME ?? null;
};
