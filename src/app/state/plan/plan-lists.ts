import { AppType } from '@app/core/model/app-type';
import type { FavoriteEntry, SearchPlan, VisitedEntry } from '@app/core/model/search-plan';

export const hasArea = (plan: SearchPlan): boolean =>
  !!(plan.planEkiRosen || plan.planFreeWord || plan.planRepeatPlace || plan.planShiku);

/** Whether a student's plan can be chosen and deleted: one from the time before has no school. */
export const isBegun = (plan: SearchPlan): boolean => !!plan.schoolInfo || hasArea(plan);

/** Only students have more than one plan. */
export const maxPlans = 5;

export interface PlanSelection {
  searchArray: SearchPlan[] | null;
  selectSearchIndex: number;
}

/**
 * Stored plans as they may be shown, with the position of the selected one. A student's plan that
 * was given up before it had a school is left out: nothing on screen could choose or delete it.
 */
export const shownPlans = (stored: SearchPlan[] | null, selected: number): PlanSelection => {
  if (!stored?.length) return { searchArray: stored, selectSearchIndex: 0 };
  const index = Math.min(selected, stored.length - 1);
  if (appType !== AppType.Student) return { searchArray: stored, selectSearchIndex: index };
  const begun = stored.filter(isBegun);
  const searchArray = begun.length ? begun : [stored[index]];
  return {
    searchArray,
    selectSearchIndex: Math.max(0, searchArray.indexOf(stored[index])),
  };
};

/** How many properties a plan remembers besides the one visited last. */
const visitedLimit = 50;

/** A property visited again keeps its position; a new one may push the oldest out. */
export const addVisited = (visited: VisitedEntry[], entry: VisitedEntry): VisitedEntry[] => {
  if (visited.some(({ bukkenId }) => bukkenId === entry.bukkenId)) {
    return visited.map((known) =>
      known.bukkenId === entry.bukkenId
        ? {
            ...known,
            tatemonoId: entry.tatemonoId || known.tatemonoId,
            roomId: entry.roomId || known.roomId,
          }
        : known,
    );
  }
  return [...visited.slice(visited.length > visitedLimit ? 1 : 0), entry];
};

/** The favourites that a property stands for; several companies may offer the same room. */
export const findFavourites = (
  favourites: FavoriteEntry[],
  property: VisitedEntry & { registCheckType: 'room' | 'bukken' },
): FavoriteEntry[] => {
  const { registCheckType, roomId, tatemonoId } = property;
  // Favourites from early versions of the app know no room, so a missing one matches nothing.
  const sameRoom = favourites.filter(
    (favourite) => roomId && favourite.roomId === roomId && favourite.tatemonoId === tatemonoId,
  );
  return registCheckType === 'room' && sameRoom.length
    ? sameRoom
    : favourites.filter(({ bukkenId }) => bukkenId === property.bukkenId);
};

/** Numbers the favourites by a list of property numbers; the others count as unplaced. */
export const orderFavourites = (favourites: FavoriteEntry[], order: string[]): FavoriteEntry[] =>
  favourites.map((favourite) => ({
    ...favourite,
    comparsionOrder: order.lastIndexOf(favourite.bukkenId) + 1 || 99,
  }));
