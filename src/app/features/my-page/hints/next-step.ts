import { CouplingStatus } from '@app/core/model/coupling';
import type { EndScreenInfo } from '@app/core/model/flag';
import type { TalkRoom } from '@app/core/model/talk';

/** The next step of the room search. Those above `START_SEARCH` open My page with a hint. */
export enum ActionNaviType {
  NAV_NOTFOUND,
  START_SEARCH,
  CHANGE_PLAN,
  FIRST_SEND_BUKKENLIST,
  FAV_BUKKEN,
  FIRST_INQUIRY,
  START_PAIRING,
  SHARE_BUKKEN,
  START_TALK,
  SECOND_INQUIRY,
  SHOW_CONSIDER,
  SHOW_LEAVE_NAV,
}

/** What the user has begun and left unfinished. */
export interface LeaveNavigation {
  continueInquiryBukken: boolean;
  continueInquiryMember: boolean;
  continueTalk: boolean;
  continuePairing: boolean;
}

export interface SearchProgress {
  firstFlg: boolean;
  /** Null until the rooms have been counted. */
  roomCount: string | number | null | undefined;
  favourites: number;
  /** Properties that the user has inquired about. */
  inquiries: number;
  isCouplingEnabled: boolean;
  /** These two are undefined until the server has told of them. */
  status: CouplingStatus | undefined;
  rooms: readonly TalkRoom[] | undefined;
  openedBukkenList: boolean | undefined;
  /** How often the user has been asked to inquire. */
  inquiryHints: number;
  left: LeaveNavigation;
}

/** After so many hints to inquire, others have their turn. */
const maxInquiryHints = 3;

export const leaveNavigation = (
  endScreen: EndScreenInfo | undefined,
  status: CouplingStatus | undefined,
  isCouplingEnabled: boolean,
): LeaveNavigation => {
  const { name = '', tab } = endScreen ?? {};
  return {
    continueInquiryBukken: /^BukkenInquiry(Input|Confirm)Component$/.test(name),
    continueInquiryMember: /^MemberInquiry(Input|Confirm)Component$/.test(name),
    continueTalk:
      isCouplingEnabled &&
      name.includes('BukkenDetailCommonComponent') &&
      tab === 'bukkenDetailTalk',
    continuePairing:
      isCouplingEnabled &&
      name === 'CouplingSmsSendComponent' &&
      status === CouplingStatus.UNPAIRED,
  };
};

/** Whether nobody has written anything after the message that opened the room. */
const isSilent = ({ messages, creationDate }: TalkRoom): boolean =>
  !messages.length || (messages.length === 1 && messages[0].date === creationDate);

export const nextStep = (progress: SearchProgress): ActionNaviType => {
  const { isCouplingEnabled, inquiries, rooms } = progress;
  const roomCount = Number.parseInt(`${progress.roomCount}`);

  if (progress.firstFlg) return ActionNaviType.START_SEARCH;
  if (Object.values(progress.left).some(Boolean)) return ActionNaviType.SHOW_LEAVE_NAV;
  if (roomCount === 0) return ActionNaviType.CHANGE_PLAN;
  if (!(roomCount > 0)) return ActionNaviType.NAV_NOTFOUND;
  if (!progress.openedBukkenList) return ActionNaviType.FIRST_SEND_BUKKENLIST;
  if (!progress.favourites) return ActionNaviType.FAV_BUKKEN;
  if (!inquiries && !(isCouplingEnabled && progress.inquiryHints > maxInquiryHints)) {
    return ActionNaviType.FIRST_INQUIRY;
  }
  if (isCouplingEnabled) {
    if (!progress.status) return ActionNaviType.NAV_NOTFOUND;
    if (progress.status !== CouplingStatus.PAIRED) return ActionNaviType.START_PAIRING;
    if (!rooms) return ActionNaviType.NAV_NOTFOUND;
    if (!rooms.length) return ActionNaviType.SHARE_BUKKEN;
    if (rooms.every(isSilent)) return ActionNaviType.START_TALK;
    if (!inquiries) return ActionNaviType.SECOND_INQUIRY;
  }
  return ActionNaviType.SHOW_CONSIDER;
};
