/*
 * Gives a user's private and public notices with their read state, marks notices as read and
 * stores notification switches. Private notices live in the state for each user; public ones are
 * the same for everybody, and only their read marks are found among the user's notices.
 */
import type { PrivateInfo, PublicInfo } from '../../src/app/core/model/notice';
import { noticesOf, privateTexts, publicNotices } from '../notices';
import { dataReply } from '../replies';
import type { Services } from '../service';

export const noticeServices: Services = {
  getAppInfoService: (call, { state, origin }) => {
    const notices = noticesOf(state, call.get('UID'));
    // An entry without a class is merely the read mark of a public notice, so it is left out here.
    const infoPrivate = notices.flatMap((notice): PrivateInfo[] =>
      notice.class
        ? [
            {
              infoId: notice.id,
              infoClass: notice.class,
              infoRead: notice.read,
              date: notice.at,
              infoContent: privateTexts[notice.class],
            },
          ]
        : [],
    );
    const infoPublic = publicNotices(origin).map((info): PublicInfo => ({
      ...info,
      infoRead: notices.some((notice) => notice.id === info.infoId && notice.read),
    }));
    // Both kinds count: two unread private notices and one unread public notice give 3.
    const unreadCount = [...infoPrivate, ...infoPublic].filter((info) => !info.infoRead).length;
    return dataReply({ unreadCount, infoPrivate, infoPublic }, '200');
  },

  setAlreadyReadInfoService: (call, { state }) => {
    const notices = noticesOf(state, call.get('UID'));
    const MAIN = call
      .get('INFO_ID')
      .split(',')
      .map((INFO_ID) => {
        const notice = notices.find(({ id }) => id === INFO_ID);
        // Nothing is written back, so the mark lasts only because it is set on the object that
        // noticesOf hands out. An unknown id gets '0' without stopping the others.
        if (notice) notice.read = true;
        return { INFO_ID, ISSUCCESS: notice ? '1' : '0' };
      });
    return dataReply({ MAIN }, '200');
  },

  setUserNotificationService: (call, { state }) => {
    // The whole set of switches for this uuid is replaced, not merged. Text that is not JSON
    // throws before anything is stored.
    state.notificationSwitches.set(
      call.get('uuid'),
      JSON.parse(call.get('notification')) as Record<string, boolean>,
    );
    // This one service answers with a number, and the app takes nothing else for success.
    return { data: { ret: 1 } };
  },
};
