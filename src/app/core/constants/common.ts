export const CommonConstants = {
  /** Railway lines in one choice of stations made in the list. */
  ensenMax: 5,
  /** Stations in one choice made on the map, and around a commute goal. */
  ekiMax: 50,
  shikuMax: 10,
  /** Parameter by which a request tells the server that its failure is expected. */
  IgnoreHttpErrorHeader: '__kverr',
  LocalStragekey: {
    Flag: 'Flag',
    /** Students came first, so their plans have the plain name. */
    SEARCH: 'SEARCH',
    STUDENT_SEARCH: 'SEARCH',
    SOCIETY_SEARCH: 'SOCIETY_SEARCH',
    COUPLE_SEARCH: 'COUPLE_SEARCH',
    User: 'User',
    InquiryList: 'InquiryList',
    InquiryDraft: 'InquiryDraft',
    UnansweredInquiry: 'UnansweredInquiry',
    OutgoingTalk: 'OutgoingTalk',
    TalkDrafts: 'TalkDrafts',
    OpenInvitations: 'OpenInvitations',
    reproinfo: 'reproinfo',
    contents: 'contents',
    campaignInfo: 'campaignInfo',
    // Keys of earlier versions. Nothing reads them; phones may still hold them.
    LoginInfo: 'LoginInfo',
    SOCIETY_USER: 'SOCIETY_USER',
    SocietyPlanDiagnosis: 'SocietyPlanDiagnosis',
    PlanDiagnosis: 'PlanDiagnosis',
    BUKKEN_FAV: 'BUKKEN_FAV',
    Visited: 'Visited',
    OperatorLog: 'OperatorLog',
    kivoraidinf: 'kivoraidinf',
    pushcndinf: 'pushcndinf',
  },
  unixTimeValue: { twoWeekMilliSecond: 1_209_600_000 },
  campaignType: { download: { typecode: 1 }, other: { typecode: 99 } },
  /** The campaigns known to the app; at present none is on. */
  campaignInfoList: {} as Readonly<
    Record<string, { code: string; campaignType: { typecode: number } }>
  >,
} as const;

export const EnsenMaxMessages = {
  ensenMaxError: `選択できる沿線は最大${CommonConstants.ensenMax}つまでです。`,
  ensenMapMaxError: `選択できる駅は最大${CommonConstants.ekiMax}駅までです。`,
} as const;

/** What kind of area a plan has, in the words of the analytics. */
export const SearchTypeLabels = {
  mean: {
    RepeatPlace: 'よく行く場所',
    EkiRosen: '駅',
    Shiku: '市区群',
    freeword: 'ピンポイント',
  },
} as const;

/** How a commute goal is reached. */
export const ConductorTypeConstants = {
  conductorType: {
    walk: '徒歩',
    bicycle: '自転車',
    car: 'バイク・自動車',
    eki: '電車',
    moped: '原付',
  },
} as const;

export const NoImageConstants = {
  noImageUrl: { url: 'assets/common/img/nophoto_merchant.png' },
} as const;

/** Kinds of inquiry, as the attribution SDK counts them. */
export const InquiryCvType = {
  tel: 'tel',
  member_tel: 'member_tel',
  mail: 'mail',
  member_mail: 'member_mail',
} as const;
export type InquiryCvType = (typeof InquiryCvType)[keyof typeof InquiryCvType];
