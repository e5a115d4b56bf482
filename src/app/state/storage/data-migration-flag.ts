/*
 * Brings a stored flag record up to the present form, step by step according to the version it was
 * saved with. The record is changed in place and returned, so callers must not count on the old
 * one surviving. A V1 record passes through both conversions, a V2 record only through that of the
 * modes.
 */
import { BukkenListConstants } from '@app/core/constants/property-list';
import { type AppMode, appModes } from '@app/core/model/app-type';
import type { EndScreenInfo, FlagRecord, ModeFlags } from '@app/core/model/flag';
import { isRecord } from './stored-form';
import type { StoredRecord } from './stored-record';

/** Once the end screen was a text, and a later version spread such texts into single characters. */
type OldEndScreen = string | (Partial<EndScreenInfo> & Record<number, string>) | null | undefined;

/** A flag record of any version in the present form; null when there is none. */
export const dataMigrationFlag = ({
  version,
  data: flag,
}: StoredRecord<FlagRecord>): FlagRecord | null => {
  if (!flag) return null;
  if (version === 'V1') flag.common = { ...flag.common, bukkenListType: 'gazou' };
  if (version === 'V1' || version === 'V2') appModes.forEach((mode) => convertMode(flag, mode));
  const { common } = flag;
  // Runs for every version: a sort key that the constants don't have, or none at all, falls back
  // to gattidoAsc.
  if (isRecord(common) && !Object.hasOwn(BukkenListConstants.sort, common.bukkenListSort ?? '')) {
    common.bukkenListSort = BukkenListConstants.sort.gattidoAsc.key;
  }
  return flag;
};

const convertMode = (flag: FlagRecord, mode: AppMode): void => {
  const block: Partial<ModeFlags> = flag[mode] ?? {};
  // Comes after the spread so that it overrides a stored openedBukkenList.
  const endScreen = { ...fixEndScreen(block.endScreen as OldEndScreen), openedBukkenList: true };
  flag[mode] = { ...block, endScreen } as ModeFlags;
};

const fixEndScreen = (endScreen: OldEndScreen): Partial<EndScreenInfo> => {
  if (!endScreen) return {};
  if (typeof endScreen === 'string') return { name: endScreen };
  const entries = Object.entries(endScreen);
  const isPosition = ([key]: [string, unknown]) => /^\d+$/.test(key);
  // The text 'top' was spread into {0: 't', 1: 'o', 2: 'p'}. Object.entries lists such keys in
  // ascending order, so joining gives 'top' again, unless a name is already there.
  const characters = entries.filter(isPosition).map(([, character]) => character);
  return {
    ...Object.fromEntries(entries.filter((entry) => !isPosition(entry))),
    name: endScreen.name || characters.join(''),
  };
};
