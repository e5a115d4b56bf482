/** Values of the user profile that the engagement SDK keeps. */
export const EngagementProfileValueTypes = {
  PushPermitType: { yes: '1', no: '0' },
  NewBukkenPermitType: { no: '0' },
  ExperienceType: { yes: '1', no: '0' },
} as const;

/** The user's steps that the engagement SDK hears of, by screen. */
export const EngagementEventNames = {
  MyPage: { MyPage: 'MyPage', MyPageTap: 'MyPageTap', UnivAndArea: 'UnivAndArea' },
  PlanningSelect: { ShindanDone: 'ShindanDone' },
  PlanInfo: { PlanConf: 'PlanConf' },
  PlanSetting: { Plan: 'Plan', PlanRent: 'PlanRent' },
  SearchDone: { SearchDone: 'SearchDone', SearchDoneMap: 'SearchDoneMap' },
  Favorite: {
    Favorite: 'Favorite',
    FavoriteMap: 'FavoriteMap',
    FavoriteCompare: 'FavoriteCompare',
    FavoriteEntry: 'FavoriteEntry',
  },
  BukkenDetail: { BukkenSyousai: 'BukkenSyousai' },
  BukkenInquiry: {
    BukkenInquiry: 'BukkenInquiry',
    BukkenMailInquiry: 'BukkenMailInquiry',
    BukkenMailInquiryDone: 'BukkenMailInquiryDone',
    BukkenTelInquiry: 'BukkenTelInquiry',
    BukkenTelInquiryTap: 'BukkenTelInquiryTap',
  },
  KaiinInquiry: {
    KaiinInquiry: 'KaiinInquiry',
    KaiinMailInquiry: 'KaiinMailInquiry',
    KaiinMailInquiryDone: 'KaiinMailInquiryDone',
    KaiinTelInquiry: 'KaiinTelInquiry',
    KaiinTelInquiryTap: 'KaiinTelInquiryTap',
  },
  InquiryList: { InquiryList: 'InquiryList' },
  Contents: {
    LifeArticle: 'LifeArticle',
    InteriorArticle: 'InteriorArticle',
    ScheduleArticle: 'ScheduleArticle',
    SenpaiArticle: 'SenpaiArticle',
    SimulationArticle: 'SimulationArticle',
    DictionaryArticle: 'DictionaryArticle',
  },
} as const;
