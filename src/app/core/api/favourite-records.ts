import type {
  ComparedCondition,
  FavoriteBukkenItem,
  FavoriteBukkenMenu,
  FavoriteComparisonRow,
} from '@app/core/model/favourites';
import { answer, byName, countOf, list, record, required, text, texts } from './readers';

/** Also for what the phone remembers of one. */
export const readFavourite = record<FavoriteBukkenItem>({
  ...texts('cd', 'name', 'room_id', 'tatemono_id', 'price', 'kanrihi', 'addr', 'access'),
  ...texts('new_pano_type', 'newmark', 'layout_type', 'lat', 'lon', 'map_use_flg', 'appeal'),
  ...texts('kaiin_name', 'staff_name', 'staff_img', 'tenpo_kai_no', 'freedialFlg'),
  ...texts('ryutsuToiawaseUrl', 'manryo_flg', 'manryo_date'),
  ...texts('update_flg', 'koutu_flag', 'chinryo_kakaku_flag', 'kanrihi_flag', 'siki_flag'),
  ...texts('rei_flag', 'mdr_flag', 'ms_kenchiku_ms_flag', 'chiku_nen_flag', 'syz_flag'),
  img: record(texts('shashin', 'mdr')),
});

const favourites = record<FavoriteBukkenMenu>({
  bukken_count: text,
  bukken_list: record({ bukken: answer(list(readFavourite, ({ cd }) => cd)) }),
});

/**
 * Whatever the list lacks counts as ended, and the plan forgets it in the end. So an empty one is an
 * answer only when the reply counts none.
 */
export const readFavourites = (value: unknown): FavoriteBukkenMenu => {
  const menu = favourites(value);
  const { bukken } = menu.bukken_list;
  if (!bukken.length) required(text)(menu.bukken_count);
  return { ...menu, bukken_count: countOf(menu.bukken_count, bukken) };
};

const condition = record<ComparedCondition>(texts('RESULT', 'BUKKEN_VALUE'));

/** As `readFavourite`. */
export const readComparedFavourite = record<FavoriteComparisonRow>({
  ...texts('BUKKEN_NO', 'TATEMONO_NM', 'HEYA_NO', 'SHASHIN', 'MDR', 'ADDRESS', 'ACCESS'),
  ...texts('CHINRYO', 'KANRIHI', 'SHIKIKIN', 'REIKIN', 'MESSAGE'),
  BSC_COND: byName(condition),
  DTL_COND: byName(condition),
});

export const readComparedFavourites = answer(
  list(readComparedFavourite, ({ BUKKEN_NO }) => BUKKEN_NO),
);
