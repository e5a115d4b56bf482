import { AppType } from '@app/core/model/app-type';
import './icons';

/** The signs of the modes; couples have two faces. */
export const ModeIcons: Readonly<Partial<Record<AppType, readonly string[]>>> = {
  [AppType.Student]: ['school'],
  [AppType.Society]: ['city'],
  [AppType.Couple]: ['smile-outline', 'smile'],
};
