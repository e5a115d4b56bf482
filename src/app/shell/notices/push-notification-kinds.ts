/*
 * Describes the switches for push notifications as plain data, grouped in sections in the order of
 * the array. The settings page filters the sections by needsPartner and uses a switch's id as the
 * key of the stored setting.
 */
import type { LocalNotifications } from '@app/core/model/user';

interface NotificationKind {
  /**
   * Tied to the keys of the stored settings, so a misspelt or removed one fails at compile time.
   */
  id: keyof LocalNotifications;
  title: string;
  description: string;
}

interface NotificationSection {
  title: string;
  /** Whether its notifications only come from a partner. */
  needsPartner: boolean;
  /**
   * These go with their section: when it is left out, so are they.
   */
  kinds: readonly NotificationKind[];
}

/** What the user can have pushed to their phone, or not. */
export const notificationSections: readonly NotificationSection[] = [
  {
    title: '新着お知らせ',
    needsPartner: false,
    kinds: [
      {
        id: 'newArrival',
        title: '物件の新着',
        description: '登録したプランにあった新着物件をお知らせします',
      },
    ],
  },
  {
    title: 'ルミナ！に入れた物件のお知らせ',
    needsPartner: false,
    kinds: [
      {
        id: 'favUpdate',
        title: '物件情報の更新',
        description: 'ルミナ！に入れた物件の情報が更新された際にお知らせします',
      },
      {
        id: 'favDrop',
        title: '物件情報の公開満了間近',
        description: 'ルミナ！に入れた物件の情報が公開満了間近になった際にお知らせします',
      },
    ],
  },
  {
    title: 'ペアリング・トークのお知らせ',
    needsPartner: true,
    kinds: [
      {
        id: 'partnerSendTalk',
        title: '相手からトークがあったとき',
        description: '相手とペアリング後、トークが送られた際にお知らせします',
      },
      {
        id: 'partnerInquirySharedProperty',
        title: '共有している物件が問い合わせされたとき',
        description: '相手とペアリング後、共有している物件が問い合わせされた際にお知らせします',
      },
    ],
  },
];
