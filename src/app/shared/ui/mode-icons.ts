import { AppType } from '@app/core/model/app-type';
import type { IconName } from './icons/icons';

/** The signs of the modes; couples have two faces. */
export const ModeIcons: Readonly<Partial<Record<AppType, readonly IconName[]>>> = {
  [AppType.Student]: ['school'],
  [AppType.Society]: ['city'],
  [AppType.Couple]: ['smile-outline', 'smile'],
};
