/** The small marks by which the app remembers how it was used. */
export interface FlagRecord {
  common: CommonFlags;
  society: ModeFlags;
  student: ModeFlags;
  couple: ModeFlags;
}

export interface CommonFlags {
  /** Key of the chosen sort; null reads as match degree. */
  bukkenListSort: string | null;
  /** Key of the chosen display; null shows the first-time guide. */
  bukkenListType: string | null;
  bukkenDetailTalkDialogFlg: boolean;
  talkImageDialogFlag: boolean;
  bukkenListImageDialogFlag: boolean;
  propertyDetailScrollTableExplanationDialogFlag: boolean;
}

export interface ModeFlags {
  endScreen: EndScreenInfo;
  mapTraceDialogFlg?: boolean;
  bukkenListMapDialogFlg: boolean;
  showFirstSendBukkenListNaviCount: number;
}

/** The last page of a mode, and what it takes to continue there. */
export interface EndScreenInfo {
  name: string;
  tab?: string;
  inquiringKaiLinkNo: string | null;
  inquiryngBukkenNumbers: string[];
  inquiryUid?: string;
  talkBukkenNo: string;
  openedBukkenList: boolean;
  isNeedWelcomeMessage: boolean;
}
