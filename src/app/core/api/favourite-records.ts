import { kodawariCodes } from '@app/core/constants/condition-codes';
import type {
  ComparedCondition,
  FavoriteBukkenItem,
  FavoriteBukkenMenu,
  FavoriteComparisonRow,
} from '@app/core/model/favourites';
import { countOf, each, list, type Reader, record, required, text, texts } from './readers';

const favourite = record<FavoriteBukkenItem>({
  ...texts('cd', 'name', 'room_id', 'tatemono_id', 'price', 'kanrihi', 'addr', 'access'),
  ...texts('new_pano_type', 'newmark', 'layout_type', 'lat', 'lon', 'map_use_flg', 'appeal'),
  ...texts('kaiin_name', 'staff_name', 'staff_img', 'tenpo_kai_no', 'freedialFlg'),
  ...texts('ryutsuToiawaseUrl', 'manryo_flg', 'manryo_date'),
  ...texts('update_flg', 'koutu_flag', 'chinryo_kakaku_flag', 'kanrihi_flag', 'siki_flag'),
  ...texts('rei_flag', 'mdr_flag', 'ms_kenchiku_ms_flag', 'chiku_nen_flag', 'syz_flag'),
  img: record(texts('shashin', 'mdr')),
});

// Whatever the list lacks counts as ended, so a reply without the list must not pass for an empty one.
const favourites = record<FavoriteBukkenMenu>({
  bukken_count: text,
  bukken_list: record({ bukken: required(list(favourite, ({ cd }) => cd)) }),
});

export const readFavourites: Reader<FavoriteBukkenMenu> = (value) => {
  const menu = favourites(value);
  return { ...menu, bukken_count: countOf(menu.bukken_count, menu.bukken_list.bukken) };
};

const condition = record<ComparedCondition>(texts('RESULT', 'BUKKEN_VALUE'));
const basicConditions = [
  ...(['MADORI', 'EKITOHO', 'CHIKUNENSU', 'MENSEKI', 'SHUMOKU', 'STRUCTURE'] as const),
];
const preferences = kodawariCodes.map(({ code }) => code);

export const readComparedFavourites: Reader<FavoriteComparisonRow[]> = required(
  list(
    record<FavoriteComparisonRow>({
      ...texts('BUKKEN_NO', 'TATEMONO_NM', 'HEYA_NO', 'SHASHIN', 'MDR', 'ADDRESS', 'ACCESS'),
      ...texts('CHINRYO', 'KANRIHI', 'SHIKIKIN', 'REIKIN', 'MESSAGE'),
      BSC_COND: record(each(basicConditions, condition)),
      DTL_COND: record(each(preferences, condition)),
    }),
    ({ BUKKEN_NO }) => BUKKEN_NO,
  ),
);
