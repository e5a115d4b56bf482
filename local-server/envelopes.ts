import type { ApiServiceId } from '../src/app/core/api/api-service-id';
import { dataError, xmlError } from './replies';
import type { Reply } from './service';

const errorForms = {
  result: (CODE: string, MSG: string) => ({ RESULT: { CODE, MSG } }),
  lower: dataError,
  upper: (RET: string, MSG: string) => ({ DATA: { RET, MSG } }),
  bus: (ERROR: string) => ({ ERROR }),
  validation: (CODE: string) => ({ ROOT: { MAIN: { CODE, VALIDATE_MESSAGE: '' } } }),
  inquiry: (TOTAL_RESULT_CODE: string) => ({
    ROOT: { RESULT: { REQUEST_NO: '', TOTAL_RESULT_CODE } },
  }),
  xml: xmlError,
} satisfies Record<string, (code: string, message: string) => Reply>;

/** Every service of the remote side, with the form in which it reports errors. */
const envelopes: Record<ApiServiceId, keyof typeof errorForms> = {
  getRoomAggregateListService: 'lower',
  getTatemonoBukkenListAppService: 'xml',
  mapIconListService: 'lower',
  getRoomAggregateMapListService: 'lower',
  getAvgPriceService: 'lower',
  getConcordanceRateService: 'lower',
  getConditionComparisonListService: 'lower',
  propertyDetailAppService: 'upper',
  getBukkenImageInfoAllService: 'lower',
  getBukkenKodawariJokenService: 'result',
  getAggregatedPropertyInfoService: 'lower',
  getMemberListService: 'lower',
  getStationRouteInfoService: 'lower',
  getRouteInfoService: 'lower',
  getConviniSuperLocateService: 'lower',
  getBusStopLocationService: 'bus',
  getBusStopLinkInfoService: 'bus',
  getTimeBetweenBusStopsService: 'bus',
  favoriteBukkenListAppService: 'lower',
  getFavoriteBukkenComparisonAppService: 'lower',
  setFavoriteBukkenStudentService: 'lower',
  delFavoriteBukkenStudentService: 'lower',
  getEnsenService: 'upper',
  stationListService: 'xml',
  searchCityListFormJsonService: 'upper',
  getStationCoordinatesService: 'upper',
  getPlacesInfoService: 'upper',
  getDestinationStationListService: 'lower',
  getSchoolTravelTimeStationService: 'lower',
  rangeSearchService: 'lower',
  getStationWithinTimeService: 'lower',
  searchSchoolService: 'xml',
  storeUserSchoolService: 'result',
  setPlanDataService: 'upper',
  getPartnerPlanDataService: 'lower',
  getPropertyListService: 'lower',
  bukkenToiValidateService: 'validation',
  getToiNoServiceByJSON: 'inquiry',
  bukkenApiToiService: 'inquiry',
  pushNotifyToiService: 'lower',
  fudousanToiValidateService: 'validation',
  fudousanToiService: 'inquiry',
  apKaiinDetailService: 'xml',
  getEstateImageInfoAllService: 'lower',
  getFreeDialService: 'xml',
  getCsrfTokenService: 'lower',
  getCouplingInfoService: 'upper',
  setCouplingInfoService: 'lower',
  getCoupleIdService: 'lower',
  getTalkStatusService: 'lower',
  getTalkShareListService: 'lower',
  getTalkMessageService: 'lower',
  checkTalkPropertyService: 'lower',
  getAppInfoService: 'lower',
  setAlreadyReadInfoService: 'lower',
  setUserNotificationService: 'lower',
};

export const isServiceId = (id: string): id is ApiServiceId => Object.hasOwn(envelopes, id);

/** A service's refusal, in the form that its callers know. */
export const errorReply = (service: ApiServiceId, code: string, message: string): Reply =>
  errorForms[envelopes[service]](code, message);
