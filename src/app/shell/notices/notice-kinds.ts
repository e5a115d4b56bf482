import { InfoClass } from '@app/core/constants/notices';
import type { IconName } from '@app/shared/ui/icons/icons';

interface NoticeKind {
  icon: IconName;
  /** Where the notice leads. New rooms have their page in the display that the user chose last. */
  page: 'ConsiderBoxComponent' | 'CouplingTopComponent' | 'TalkListComponent' | null;
  /** Whether its page is empty for whoever has no partner. */
  needsPartner: boolean;
}

const kinds: Readonly<Record<InfoClass, NoticeKind>> = {
  [InfoClass.NewProperty]: { icon: 'home', page: null, needsPartner: false },
  [InfoClass.PropertyUpdate]: {
    icon: 'lumina',
    page: 'ConsiderBoxComponent',
    needsPartner: false,
  },
  [InfoClass.PropertyDrop]: { icon: 'lumina', page: 'ConsiderBoxComponent', needsPartner: false },
  [InfoClass.PairingCompleted]: {
    icon: 'heart-outline',
    page: 'CouplingTopComponent',
    needsPartner: true,
  },
  [InfoClass.SharedProperty]: { icon: 'talk', page: 'TalkListComponent', needsPartner: true },
  [InfoClass.UnreadTalk]: { icon: 'talk', page: 'TalkListComponent', needsPartner: true },
  [InfoClass.InquiryCompleted]: { icon: 'mail', page: 'TalkListComponent', needsPartner: true },
};

/** What the app does with a notice of this class; nothing for one that it doesn't know. */
export const noticeKindOf = (infoClass: string): NoticeKind | undefined =>
  kinds[infoClass as InfoClass];
