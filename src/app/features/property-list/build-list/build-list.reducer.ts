import { createReducer, on } from '@ngrx/store';
import type {
  BuildMenu,
  BuildMenuBuilding,
  BuildMenuRoom,
  ConcordanceRateEntry,
} from '@app/core/model/rooms';
import * as BuildList from './build-list.actions';

/** The rooms of the selected plan, grouped by building. */
export interface CoupleBuildListState {
  /** The buildings shown so far. */
  buildMenu: BuildMenu;
  loadingBuildFlg: boolean;
  /** The page asked for last. */
  pageno: number;
  /** Whether the last page is missing. */
  failedBuildFlg: boolean;
}

export const CoupleBuildListInitialState: CoupleBuildListState = {
  buildMenu: {
    BUKKEN_COUNT: null,
    ROOM_COUNT: null,
    TATEMONO_LIST: [{ TATEMONO: [] }],
  },
  loadingBuildFlg: false,
  pageno: 1,
  failedBuildFlg: false,
};

const { buildMenu: noBuildings } = CoupleBuildListInitialState;

/** A list has one group of buildings, and each of them one group of rooms. */
const buildingsOf = ({ TATEMONO_LIST }: BuildMenu) => TATEMONO_LIST[0].TATEMONO;

const withBuildings = (menu: BuildMenu, TATEMONO: BuildMenuBuilding[]): BuildMenu => ({
  ...menu,
  TATEMONO_LIST: [{ ...menu.TATEMONO_LIST[0], TATEMONO }],
});

type Rates = ReadonlyMap<string, ConcordanceRateEntry>;

const withRate = (room: BuildMenuRoom, rates: Rates): BuildMenuRoom => {
  const entry = rates.get(room.CD[0]);
  return entry?.exists === '1'
    ? {
        ...room,
        concordanceRate: entry.concordanceRate,
        partnerConcordanceRate: entry.partnerConcordanceRate || null,
      }
    : room;
};

const withRates = (building: BuildMenuBuilding, rates: Rates): BuildMenuBuilding => ({
  ...building,
  BUKKEN_LIST: building.BUKKEN_LIST.map(({ BUKKEN }) => ({
    BUKKEN: BUKKEN.map((room) => withRate(room, rates)),
  })),
});

/** The next request asks for the missing page again: nobody could see that it was left out. */
const fail = (state: CoupleBuildListState): CoupleBuildListState => ({
  ...state,
  loadingBuildFlg: false,
  failedBuildFlg: true,
  // Where no request came about, none was counted.
  pageno: state.loadingBuildFlg ? state.pageno - 1 : state.pageno,
});

export const CoupleBuildListReducer = createReducer(
  CoupleBuildListInitialState,

  on(BuildList.GetBuildList, (state, { payload: { newFlg } }) => ({
    ...state,
    loadingBuildFlg: true,
    failedBuildFlg: false,
    pageno: newFlg ? 1 : state.pageno + 1,
  })),
  // Buildings show at once: match degrees may come late, or never.
  on(BuildList.GetedBuildList, (state, { payload: { buildMenu: page } }) => {
    const shown = buildingsOf(state.buildMenu);
    // Behind the last building a server may count nothing.
    const counted = shown.length && page.ROOM_COUNT?.[0] === '0' ? state.buildMenu : page;
    return {
      ...state,
      loadingBuildFlg: false,
      buildMenu: {
        // But for the number of rooms, the numbers of the list stay those of its first page.
        ...withBuildings(shown.length ? state.buildMenu : page, [...shown, ...buildingsOf(page)]),
        ROOM_COUNT: counted.ROOM_COUNT,
      },
    };
  }),
  on(BuildList.GetedFailBuildList, (state) => ({
    ...fail(state),
    buildMenu: buildingsOf(state.buildMenu).length
      ? state.buildMenu
      : { ...noBuildings, ROOM_COUNT: ['0'] },
  })),
  on(
    BuildList.GetedConcordanceRate,
    (state, { payload: { buildMenu: page, concordanceRates } }) => {
      const rates: Rates = new Map(concordanceRates.map((entry) => [entry.bukkenNo, entry]));
      const isRated = new Set(buildingsOf(page));
      const buildings = buildingsOf(state.buildMenu).map((building) =>
        isRated.has(building) ? withRates(building, rates) : building,
      );
      return { ...state, buildMenu: withBuildings(state.buildMenu, buildings) };
    },
  ),
  on(BuildList.ResetBuildList, (state) => ({
    ...state,
    buildMenu: noBuildings,
    loadingBuildFlg: false,
    failedBuildFlg: false,
  })),
);
