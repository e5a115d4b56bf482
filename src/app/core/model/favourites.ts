import type { ComparisonResult } from './rooms';

/** What the server says about a plan's favourites. */
export interface FavoriteBukkenMenu {
  bukken_count: string;
  bukken_list: { bukken: FavoriteBukkenItem[] };
}

/** A favourite as a card shows it. Texts are ready for display; flags are "1" when set. */
export interface FavoriteBukkenItem extends Record<
  | 'cd'
  | 'name'
  | 'room_id'
  | 'tatemono_id'
  | 'price'
  | 'kanrihi'
  | 'addr'
  | 'access'
  | 'new_pano_type'
  | 'newmark'
  | 'layout_type'
  | 'lat'
  | 'lon'
  | 'appeal'
  | 'kaiin_name'
  | 'staff_name'
  | 'staff_img'
  | 'tenpo_kai_no'
  | 'freedialFlg'
  | 'ryutsuToiawaseUrl'
  | 'manryo_flg'
  | 'manryo_date'
  | ChangeFlag,
  string
> {
  img: { shashin: string; mdr: string };
  /** "0" allows to show the property on a map. */
  map_use_flg: string;
  /** The listing has ended, and this is what it looked like when it became a favourite. */
  drop_flg?: boolean;
  /** In per cent, as is the partner's; null when there is none, missing until it is known. */
  concordanceRate?: string | null;
  partnerConcordanceRate?: string | null;
}

/** The first tells that something changed since the favourite was added, the others tell what. */
type ChangeFlag =
  | 'update_flg'
  | 'koutu_flag'
  | 'chinryo_kakaku_flag'
  | 'kanrihi_flag'
  | 'siki_flag'
  | 'rei_flag'
  | 'mdr_flag'
  | 'ms_kenchiku_ms_flag'
  | 'chiku_nen_flag'
  | 'syz_flag';

/** A favourite as a column of the comparison table. */
export interface FavoriteComparisonRow extends Record<
  | 'BUKKEN_NO'
  | 'TATEMONO_NM'
  | 'SHASHIN'
  | 'MDR'
  | 'ADDRESS'
  | 'ACCESS'
  | 'CHINRYO'
  | 'KANRIHI'
  | 'SHIKIKIN'
  | 'REIKIN'
  | 'MESSAGE',
  string
> {
  /** The number on the door, which a house has not. */
  HEYA_NO?: string | null;
  /** The basic conditions and the preferences by their codes, as far as the server tells of them. */
  BSC_COND: Record<string, ComparedCondition>;
  DTL_COND: Record<string, ComparedCondition>;
  drop_flg?: boolean;
  match_rate?: string | null;
  match_rate_partner?: string | null;
}

export interface ComparedCondition {
  /** "1" when the property meets the condition. */
  RESULT: string;
  /** May hold markup. */
  BUKKEN_VALUE: string;
  /** The result weighed with the plan, once it was compared. */
  FINALLY_RESULT?: ComparisonResult;
}
