import { InfoClass } from '../src/app/core/constants/notices';
import type { PublicInfo } from '../src/app/core/model/notice';
import type { LocalNotifications } from '../src/app/core/model/user';
import type { Notice, State } from './state';

const hourMs = 60 * 60 * 1000;

export const privateTexts: Record<InfoClass, string> = {
  [InfoClass.NewProperty]: 'プランに合う新着物件があります。',
  [InfoClass.PropertyUpdate]: 'お気に入りの物件の情報が更新されました。',
  [InfoClass.PropertyDrop]: 'お気に入りの物件の公開が終了しました。',
  [InfoClass.PairingCompleted]: 'ペアリングが完了しました。',
  [InfoClass.SharedProperty]: 'ペアリング相手から物件が共有されました。',
  [InfoClass.UnreadTalk]: '未読のトークがあります。',
  [InfoClass.InquiryCompleted]: 'ペアリング相手が共有物件に問い合わせました。',
};

/** Which of the user's push switches lets a class through; the other classes always come. */
const switches: Partial<Record<InfoClass, keyof LocalNotifications>> = {
  [InfoClass.NewProperty]: 'newArrival',
  [InfoClass.PropertyUpdate]: 'favUpdate',
  [InfoClass.PropertyDrop]: 'favDrop',
  [InfoClass.UnreadTalk]: 'partnerSendTalk',
  [InfoClass.InquiryCompleted]: 'partnerInquirySharedProperty',
};

/** Which of the public notices a new user has read. */
const firstReadMarks = { '1': false, '2': true, '3': true };

/** The operator's notices for everybody: one with all that a notice can hold, one plain, one bare. */
export const publicNotices = (origin: string): Omit<PublicInfo, 'infoRead'>[] => {
  const date = Math.floor(Date.now() / 1000) - 3 * 24 * 3600;
  return [
    {
      infoId: '1',
      infoTitle: '新生活応援フェア<br>はじまりました',
      thumbnailUrl: `${origin}/images/notice/1`,
      infoContents: [
        {
          date,
          figTitle: 'お部屋探しの季節です',
          imgUrl: `${origin}/images/notice/1`,
          movieContent: { url: '', poster: '' },
          figCaption: '気になるお部屋は早めに見学しましょう。',
          subContents: [
            {
              title: '見学のコツ',
              content: '昼と夜、両方の時間に訪ねると、<br>まわりの様子がよくわかります。',
            },
            { title: '持ち物', content: 'メジャーとスマートフォンがあれば安心です。' },
          ],
          href: { url: `${origin}/app/contents/words/`, name: '詳しく見る', launchBrowser: false },
        },
      ],
    },
    {
      infoId: '2',
      infoTitle: 'メンテナンスのお知らせ',
      infoContents: [
        {
          date: date - 10 * 24 * 3600,
          subContents: [
            {
              title: '日時',
              content: '毎月第1月曜日の午前2時から4時まで、トークがご利用いただけません。',
            },
          ],
        },
      ],
    },
    { infoId: '3', infoTitle: 'アプリの公開を開始しました', infoContents: [] },
  ];
};

/** A user's notices, newest first. Whoever asks for the first time finds one of every kind. */
export const noticesOf = (state: State, uid: string): Notice[] => {
  if (!state.notices.some((notice) => notice.uid === uid)) {
    const classes = Object.values(InfoClass);
    state.notices.push(
      ...classes.map((infoClass, index) => ({
        uid,
        id: String(++state.lastId),
        class: infoClass,
        read: index >= 2,
        at: Date.now() - (index + 1) * 5 * hourMs,
      })),
      ...Object.entries(firstReadMarks).map(([id, read]) => ({ uid, id, read, at: 0 })),
    );
  }
  return state.notices.filter((notice) => notice.uid === uid).sort((a, b) => b.at - a.at);
};

/** Adds a personal notice, unless the user has switched its class off. */
export const notify = (state: State, uid: string, infoClass: InfoClass): void => {
  const key = switches[infoClass];
  if (!uid || (key && state.notificationSwitches.get(uid)?.[key] === false)) return;
  noticesOf(state, uid);
  state.notices.push({
    uid,
    id: String(++state.lastId),
    class: infoClass,
    read: false,
    at: Date.now(),
  });
};
