/*
 * Checks the order in which `nextStep` weighs its conditions, and how `leaveNavigation` reads the
 * last screen. The cases for the next step each change a few fields of one common starting point,
 * so a row shows just what makes the difference.
 */
import { CouplingStatus } from '@app/core/model/coupling';
import type { EndScreenInfo } from '@app/core/model/flag';
import type { TalkRoom } from '@app/core/model/talk';
import { ActionNaviType, leaveNavigation, nextStep, type SearchProgress } from './next-step';

/**
 * Every room is created at 100. A lone message dated 100 is thus the opening one and `room(100)`
 * is silent, while `room(100, 200)` has an answer.
 */
const room = (...dates: number[]) =>
  ({ creationDate: 100, messages: dates.map((date) => ({ date })) }) as TalkRoom;

/** Somebody who has come as far as a first favourite. */
const progress: SearchProgress = {
  firstFlg: false,
  roomCount: '120',
  favourites: 1,
  inquiries: 0,
  isCouplingEnabled: true,
  status: CouplingStatus.PAIRED,
  rooms: [],
  openedBukkenList: true,
  inquiryHints: 0,
  left: leaveNavigation(undefined, undefined, false),
};
/**
 * The screen's name alone marks an inquiry as left, so neither a status nor pairing is needed
 * here.
 */
const inquiryLeft = leaveNavigation(
  { name: 'BukkenInquiryConfirmComponent' } as EndScreenInfo,
  undefined,
  false,
);

describe('nextStep', () => {
  // Several rows meet two conditions at once to fix which one wins: an unfinished inquiry comes
  // before a room count of 0, for example. Three inquiry hints still give `FIRST_INQUIRY`, the
  // fourth lets others have their turn, and without pairing even nine change nothing.
  const cases: [keyof typeof ActionNaviType, Partial<SearchProgress>][] = [
    ['START_SEARCH', { firstFlg: true, left: inquiryLeft }],
    ['SHOW_LEAVE_NAV', { left: inquiryLeft, roomCount: '0' }],
    ['CHANGE_PLAN', { roomCount: '0', openedBukkenList: false }],
    ['NAV_NOTFOUND', { roomCount: null }],
    ['FIRST_SEND_BUKKENLIST', { openedBukkenList: false, favourites: 0 }],
    ['FAV_BUKKEN', { favourites: 0 }],
    ['FIRST_INQUIRY', { inquiryHints: 3 }],
    ['FIRST_INQUIRY', { inquiryHints: 9, isCouplingEnabled: false }],
    ['START_PAIRING', { inquiryHints: 4, status: CouplingStatus.PENDING }],
    ['START_PAIRING', { inquiries: 1, status: CouplingStatus.UNPAIRED }],
    ['NAV_NOTFOUND', { inquiryHints: 4, status: undefined }],
    ['NAV_NOTFOUND', { inquiryHints: 4, rooms: undefined }],
    ['SHARE_BUKKEN', { inquiryHints: 4 }],
    ['START_TALK', { inquiries: 1, rooms: [room(100), room()] }],
    ['SECOND_INQUIRY', { inquiryHints: 4, rooms: [room(100), room(100, 200)] }],
    ['SHOW_CONSIDER', { inquiries: 1, rooms: [room(100, 200)] }],
    ['SHOW_CONSIDER', { inquiries: 1, isCouplingEnabled: false }],
  ];
  it.each(cases)('is %s with %o', (step, changes) => {
    // The enum's reverse mapping turns the number back into its name, so a failure names the step.
    expect(ActionNaviType[nextStep({ ...progress, ...changes })]).toBe(step);
  });
});

it.each([
  ['MemberInquiryInputComponent', '', CouplingStatus.PAIRED, true, 'continueInquiryMember'],
  ['BukkenDetailCommonComponentab-1', 'bukkenDetailTalk', undefined, true, 'continueTalk'],
  ['BukkenDetailCommonComponentab-1', 'bukkenDetailTalk', undefined, false, undefined],
  ['BukkenDetailCommonComponentab-1', 'bukkenDetail', undefined, true, undefined],
  ['CouplingSmsSendComponent', '', CouplingStatus.UNPAIRED, true, 'continuePairing'],
  ['CouplingSmsSendComponent', '', CouplingStatus.PENDING, true, undefined],
])('after %s with tab "%s" (%s, %s) continues %s', (name, tab, status, isEnabled, expected) => {
  const left = leaveNavigation({ name, tab } as EndScreenInfo, status, isEnabled);
  // Takes the first kind that is set, or undefined if nothing was left, which the rows without a
  // continuation expect.
  expect(Object.entries(left).find(([, isLeft]) => isLeft)?.[0]).toBe(expected);
});
