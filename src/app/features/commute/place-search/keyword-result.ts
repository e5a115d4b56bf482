import type { PlaceRecord } from '@app/core/model/search-plan';
import type { IconName } from '@app/shared/ui/icons/icons';

/** What a search page shows of what it has found so far. */
export interface KeywordResult {
  entries: readonly FoundEntry[];
  isLoading: boolean;
  hasFailed: boolean;
  /** Whether there is another page to ask for. */
  hasMore: boolean;
}

export interface FoundEntry {
  icon: IconName;
  names: readonly string[];
  note?: string | null;
  choose: () => void;
}

const placeIcons: Partial<Record<string, IconName>> = { station: 'train', bus: 'bus' };

export const placeEntry = (place: PlaceRecord, choose: () => void): FoundEntry => ({
  icon: placeIcons[place.ICON_TYPE ?? ''] ?? 'map-marker',
  names: [place.NAME],
  note: place.KEN_NM,
  choose,
});
