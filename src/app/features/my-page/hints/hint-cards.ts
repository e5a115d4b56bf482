/*
 * Holds the wording and the pictures of My page's hint cards. One table is looked up by the step
 * that `nextStep` has chosen, the other by the kinds of unfinished business that `leaveNavigation`
 * reports. `HintCardComponent` fills in the placeholders when it draws a card, so the tables need
 * no variants for each mode.
 */
import { ActionNaviType, type LeaveNavigation } from './next-step';

/** What a hint says. `{partner}` stands for the partner's title, `{share}` for what the two would do. */
export interface HintCard {
  message: readonly string[];
  note: readonly string[];
  button: string;
  /**
   * The middle of a file name: `rooms` leads to `img_hint_rooms.svg`, so a new value needs an
   * image to match.
   */
  picture: string;
}

/**
 * Steps without a card, such as `NAV_NOTFOUND` or `CHANGE_PLAN`, give undefined, and callers have
 * to allow for that.
 */
export const hintCards: Readonly<Partial<Record<ActionNaviType, HintCard>>> = {
  [ActionNaviType.FIRST_SEND_BUKKENLIST]: {
    message: ['物件探しのプラン完成！', '物件が見つかりました'],
    note: ['気になる物件は', 'ルミナ！に入れよう'],
    button: '物件を見る',
    picture: 'rooms',
  },
  [ActionNaviType.FAV_BUKKEN]: {
    message: ['気になる物件は、', 'ルミナ！に入れよう'],
    note: ['ルミナ！に入れると物件の', '比較検討がかんたんに'],
    button: '物件を見る',
    picture: 'favourites',
  },
  [ActionNaviType.FIRST_INQUIRY]: {
    message: ['ルミナ！に入れた物件を', '問い合わせませんか？'],
    note: ['気になる物件の', '問い合わせはお早めに'],
    button: 'ルミナ！一覧を見る',
    picture: 'inquiry',
  },
  [ActionNaviType.START_PAIRING]: {
    message: ['{partner}を招待して', '物件の{share}しませんか？'],
    note: ['{partner}とペアリングすると、', '物件のトークや画像を送り合えます'],
    button: '{partner}を招待する',
    picture: 'pairing',
  },
  [ActionNaviType.SHARE_BUKKEN]: {
    message: ['{partner}に気になる物件を', '共有しませんか？'],
    note: ['物件を共有すると、', '{partner}とトークができます'],
    button: '物件を共有する',
    picture: 'talk',
  },
  [ActionNaviType.START_TALK]: {
    message: ['{partner}に共有した物件の', 'トークを始めませんか？'],
    note: ['テキストだけでなく', '物件の画像も送れます'],
    button: 'トークを始める',
    picture: 'talk',
  },
  [ActionNaviType.SECOND_INQUIRY]: {
    message: ['トークした物件を', '問い合わせませんか？'],
    note: ['気になる物件の', '問い合わせはお早めに'],
    button: 'トーク一覧を見る',
    picture: 'inquiry',
  },
  [ActionNaviType.SHOW_CONSIDER]: {
    message: ['ルミナ！に入れた物件を', 'もう一度見ませんか？'],
    note: ['まだ問い合わせていない', '物件に発見があるかも'],
    button: 'ルミナ！一覧を見る',
    picture: 'favourites',
  },
};

/**
 * One object for both kinds of inquiry. My page compares cards by identity to drop the repeated
 * one, so two equal copies would count as different cards.
 */
const unfinishedInquiry: HintCard = {
  message: ['問い合わせが完了していない', '物件があります'],
  note: ['問い合わせを完了させよう'],
  button: '問い合わせをする',
  picture: 'inquiry',
};

/** Takes up again what was left unfinished. */
export const leaveCards: Readonly<Record<keyof LeaveNavigation, HintCard>> = {
  continueInquiryBukken: unfinishedInquiry,
  continueInquiryMember: unfinishedInquiry,
  continueTalk: {
    message: ['トークの続きをしよう'],
    note: ['物件のことで相手と話しておく', 'ことはありませんか？'],
    button: 'トークを始める',
    picture: 'talk',
  },
  continuePairing: {
    message: ['まだペアリングが', '完了していません'],
    note: ['ペアリング画面を確認して、', '申請を完了させましょう'],
    button: 'ペアリングを完了する',
    picture: 'pairing',
  },
};
