/*
 * Lists the rows of two tables about a property, each row pairing its label with a function that
 * reads the room. Nothing is computed here until a fact table calls these functions with a loaded
 * room. Rows appear in the order of the arrays.
 */
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import { withheld } from '../rent.component';
import { brokerageFeeHelp } from './brokerage-fee';
import { breakLines, type Fact } from './fact';

type Room = PropertyDetailModel;

/**
 * Rows without isOptional stay even when their value is missing, with an empty cell. A price of
 * "8.5" reads "8.5万円", while the withheld mark is shown without the unit.
 */
export const basicFacts: readonly Fact<Room>[] = [
  { label: ['賃料'], value: ({ price }) => (price === withheld ? price : `${price}万円`) },
  { label: ['管理費等'], value: (room) => room.kanrihi },
  {
    label: ['敷金／保証金'],
    // The flag hides both amounts behind a single mark. Otherwise "10万円" and "なし" read "10万円／なし".
    value: ({ kakakuHihyoFl, shikikin, hoshoukin }) =>
      kakakuHihyoFl ? withheld : `${shikikin}／${hoshoukin}`,
  },
  { label: ['礼金'], value: (room) => room.reikin },
  { label: ['敷引'], value: (room) => room.shikihiki },
  { label: ['間取り', '（間取り詳細）'], value: (room) => room.madori },
  { label: ['専有面積'], value: (room) => room.tateMs },
  { label: ['建物種別'], value: (room) => room.shumoku },
  { label: ['建物構造・工法'], value: (room) => room.kouzou },
  {
    label: ['築年月'],
    value: (room) => room.chikunen,
    // The two marks are independent, so a property may have both, the new one first. "as const"
    // keeps the literal type that look demands; the second mark has no look and stays a plain
    // chip.
    tags: ({ shinchiku, nonResidenceFl }) => [
      ...(shinchiku ? [{ text: '新築', look: 'chip--new' as const }] : []),
      ...(nonResidenceFl ? [{ text: '未入居' }] : []),
    ],
  },
  { label: ['階建／階'], value: (room) => room.kaidate },
  { label: ['主要採光面'], value: (room) => room.houi },
  { label: ['リフォーム', '履歴'], value: (room) => room.reformRecordList },
  { label: ['リノベーション', '履歴'], value: (room) => room.renovationRecordList },
  {
    label: ['アピール', 'ポイント'],
    // The breaks become tags, so isMarkup has to stay with breakLines(), or readers would see
    // "<br>" as text. A missing message passes through as undefined, and isOptional then drops the
    // row.
    value: (room) => breakLines(room.ippanMesseageSyosai),
    isMarkup: true,
    isOptional: true,
  },
];

/**
 * Texts flagged as markup here are handed over as they come, without breakLines().
 */
export const furtherFacts: readonly Fact<Room>[] = [
  { label: ['建物名・', '部屋番号'], value: (room) => room.name },
  { label: ['総戸数'], value: (room) => room.soukosu },
  { label: ['駐車場'], value: (room) => room.chuushajo },
  { label: ['バイク置場'], value: (room) => room.bikeshelter },
  { label: ['駐輪場'], value: (room) => room.bikeParking },
  { label: ['設備'], value: (room) => room.setubi },
  { label: ['特記事項'], value: (room) => room.tokki },
  { label: ['条件等'], value: (room) => room.joken },
  { label: ['鍵タイプ'], value: (room) => room.keyType, isOptional: true },
  { label: ['ペット'], value: (room) => room.petList },
  { label: ['備考'], value: (room) => room.bikoList, isMarkup: true },
  { label: ['契約期間'], value: (room) => room.keiyakukikan },
  {
    label: ['仲介手数料'],
    // When there is no value the whole row goes, and its help button with it.
    value: (room) => room.brokerAge,
    isOptional: true,
    help: brokerageFeeHelp,
  },
  { label: ['更新料'], value: (room) => room.renewalCommission },
  { label: ['保証金償却'], value: (room) => room.hoshoshokyaku },
  { label: ['その他一時金'], value: (room) => room.ichijikin },
  { label: ['維持費等'], value: (room) => room.ijihi },
  { label: ['保険等'], value: (room) => room.hoken },
  { label: ['クレジット', 'カード決済'], value: (room) => room.creditcard, isOptional: true },
  { label: ['現況'], value: (room) => room.genkyou },
  { label: ['入居日'], value: (room) => room.nyuukyo },
  { label: ['情報公開日'], value: (room) => room.upDay },
  { label: ['次回更新予定'], value: (room) => room.nextDay },
  { label: ['物件番号'], value: (room) => room.bukkenCd },
  { label: ['掲載会社', '管理番号'], value: (room) => room.kanriNo, isOptional: true },
];
