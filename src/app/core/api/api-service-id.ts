/** Every service of the remote side, with the text by which a request names it. */
export const ApiServiceId = {
  // Rooms of a plan
  GetRoomAggregateListService: 'getRoomAggregateListService',
  GetTatemonoBukkenListAppService: 'getTatemonoBukkenListAppService',
  MapIconListService: 'mapIconListService',
  GetRoomAggregateMapListService: 'getRoomAggregateMapListService',
  GetAvgPriceService: 'getAvgPriceService',
  GetConcordanceRateService: 'getConcordanceRateService',
  GetConditionComparisonListService: 'getConditionComparisonListService',
  // One property
  PropertyDetailAppService: 'propertyDetailAppService',
  GetBukkenImageInfoAllService: 'getBukkenImageInfoAllService',
  GetBukkenKodawariJokenService: 'getBukkenKodawariJokenService',
  GetAggregatedPropertyInfoService: 'getAggregatedPropertyInfoService',
  GetMemberListService: 'getMemberListService',
  GetStationRouteInfoService: 'getStationRouteInfoService',
  GetRouteInfoService: 'getRouteInfoService',
  // Around a property
  GetConviniSuperLocateService: 'getConviniSuperLocateService',
  GetBusStopLocationService: 'getBusStopLocationService',
  GetBusStopLinkInfoService: 'getBusStopLinkInfoService',
  GetTimeBetweenBusStopService: 'getTimeBetweenBusStopsService',
  // Favourites
  FavoriteBukkenListAppService: 'favoriteBukkenListAppService',
  GetFavoriteBukkenComparisonAppService: 'getFavoriteBukkenComparisonAppService',
  SetFavoriteBukkenStudentService: 'setFavoriteBukkenStudentService',
  DelFavoriteBukkenStudentService: 'delFavoriteBukkenStudentService',
  // Choosing an area
  GetEnsenService: 'getEnsenService',
  GetStationListService: 'stationListService',
  SearchCityListFormJsonService: 'searchCityListFormJsonService',
  GetStationCoordinatesService: 'getStationCoordinatesService',
  GetPlacesInfoService: 'getPlacesInfoService',
  // Commute goals
  GetDestinationStationListService: 'getDestinationStationListService',
  GetSchoolTravelTimeStationService: 'getSchoolTravelTimeStationService',
  RangeSearchService: 'rangeSearchService',
  GetStationWithinTimeService: 'getStationWithinTimeService',
  // Schools
  SearchSchoolService: 'searchSchoolService',
  StoreUserSchoolService: 'storeUserSchoolService',
  // Plans
  SetPlanDataService: 'setPlanDataService',
  GetPartnerPlanDataService: 'getPartnerPlanDataService',
  // Inquiries
  GetPropertyListService: 'getPropertyListService',
  BukkenToiValidateService: 'bukkenToiValidateService',
  GetToiNoService: 'getToiNoServiceByJSON',
  BukkenApiToiService: 'bukkenApiToiService',
  PushNotifyToiService: 'pushNotifyToiService',
  FudousanToiValidateService: 'fudousanToiValidateService',
  FudousanToiService: 'fudousanToiService',
  // Agents
  ApKaiinDetailService: 'apKaiinDetailService',
  GetEstateImageInfoAllService: 'getEstateImageInfoAllService',
  GetFreeDialService: 'getFreeDialService',
  // Pairing and talk
  GetCsrfTokenService: 'getCsrfTokenService',
  GetCouplingInfoService: 'getCouplingInfoService',
  SetCouplingInfoService: 'setCouplingInfoService',
  GetCoupleIdService: 'getCoupleIdService',
  GetTalkStatusService: 'getTalkStatusService',
  GetTalkShareListService: 'getTalkShareListService',
  GetTalkMessageService: 'getTalkMessageService',
  CheckTalkPropertyService: 'checkTalkPropertyService',
  // Notices and settings
  GetAppInfoService: 'getAppInfoService',
  SetAlreadyReadInfoService: 'setAlreadyReadInfoService',
  SetUserNotificationService: 'setUserNotificationService',
} as const;
/**
 * Shares its name with the constant, so one import serves as value and as type. It is the union of
 * the texts, not of the keys: `'getEnsenService'` fits, `'GetEnsenService'` doesn't. This rests on
 * `as const`; without it the union would widen to `string`, and a misspelt name would compile. A
 * text can't be derived from its key, since some differ by more than the first letter:
 * `GetStationListService` is `'stationListService'`, `GetToiNoService` is
 * `'getToiNoServiceByJSON'`, and `GetTimeBetweenBusStopService` has "Stops" in its text. New
 * entries extend the type by themselves.
 */
export type ApiServiceId = (typeof ApiServiceId)[keyof typeof ApiServiceId];
