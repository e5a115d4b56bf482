import { EngagementProfileValueTypes } from '@app/core/constants/engagement';

/** A list is kept as one text, joined by commas. */
export type ProfileValue = string | number | Date | readonly string[] | null | undefined;
export type Profile = Record<string, ProfileValue>;

/** What each start reports anew. */
export interface StartProfile {
  osVersion: string;
  appVersion: string;
  controlGroup: string;
  userType: string;
}

const { ExperienceType, NewBukkenPermitType } = EngagementProfileValueTypes;

/** The attributes that change with the phone, the app or the mode. */
export const startProfile = (start: StartProfile): Profile => ({
  'OS Version': start.osVersion,
  'APP Version': start.appVersion,
  新着物件お知らせ通知許諾: NewBukkenPermitType.no,
  コントロールグループ: start.controlGroup,
  ユーザ種別: start.userType,
});

/** The whole profile of somebody who has done nothing in the app yet. */
export const firstProfile = (os: string, start: StartProfile): Profile => ({
  最後の問い合わせ日: new Date(1970, 0, 1),
  OS: os,
  'OS Version': start.osVersion,
  'APP Version': start.appVersion,
  新着物件お知らせ通知許諾: NewBukkenPermitType.no,
  物件問い合わせ経験有無: ExperienceType.no,
  最後に問い合わせた物件間取り: '',
  最後に問い合わせた物件エリア: '',
  不動産問い合わせ経験有無: ExperienceType.no,
  '大学・キャンパス': '',
  検索経験有無: ExperienceType.no,
  お気に入り経験有無: ExperienceType.no,
  お気に入り物件数: 0,
  入居予定時期: '',
  コントロールグループ: start.controlGroup,
  ユーザ種別: start.userType,
  カップリング経験有無: ExperienceType.no,
  トーク経験有無: ExperienceType.no,
  トーク物件数: 0,
  マイページ経験有無: ExperienceType.no,
  問合せ一覧経験有無: ExperienceType.no,
  コンテンツ経験有無: ExperienceType.no,
  プラン作成済み導線: [],
  カップリング済み導線: [],
  トーク済み導線: [],
  問合せ済み導線: [],
});
