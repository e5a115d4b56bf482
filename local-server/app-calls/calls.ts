/*
 * Describes calls to the server as data: how to ask, which part of the reply to look at, and what
 * that part has to be. A test hands ask a getter, which finds the wrapper by its class, and the id
 * of a pairing; it takes the observable's first value, passes it to read and compares the result
 * with expected. With the server made to fail, the same ask runs and its outcome is held against
 * refused or offline. Building the table sends nothing, as wrappers are looked up inside ask, so
 * server and injector can be set up later.
 */
import { type Observable, switchMap } from 'rxjs';
import { expect } from 'vitest';
import * as agents from '../../src/app/core/api/agents.service';
import { ApiServiceId } from '../../src/app/core/api/api-service-id';
import * as areas from '../../src/app/core/api/areas.service';
import * as commute from '../../src/app/core/api/commute.service';
import * as favourites from '../../src/app/core/api/favourites.service';
import * as inquiries from '../../src/app/core/api/inquiries.service';
import * as mapRooms from '../../src/app/core/api/map-rooms.service';
import * as match from '../../src/app/core/api/match.service';
import * as notices from '../../src/app/core/api/notices.service';
import * as pairing from '../../src/app/core/api/pairing.service';
import * as planRooms from '../../src/app/core/api/plan-rooms.service';
import * as property from '../../src/app/core/api/property.service';
import * as schools from '../../src/app/core/api/schools.service';
import * as surroundings from '../../src/app/core/api/surroundings.service';
import * as talk from '../../src/app/core/api/talk.service';
import { AppType } from '../../src/app/core/model/app-type';
import { GetPlanDataForCoupleService } from '../../src/app/state/plan/get-plan-data-for-couple.service';
import { SetPlanDataService } from '../../src/app/state/plan/set-plan-data.service';
import { hana } from '../partner-device';
import * as sample from './samples';

/**
 * Calls about pairing, talk and push notices that take an app type get this one. It has to be the
 * type under which the tests pair: the entries for GetCouplingInfoService and
 * SetCouplingInfoService look up the couple id that came out of that pairing, and the first of
 * them expects the status and both members of it, the partner device first and then me.
 */
const { Couple } = AppType;
/**
 * These samples are tied to what the server holds and to what the tests do beforehand. The uuid in
 * me is the one that accepted the invitation, which is why GetCouplingInfoService expects it as
 * TO_UUID. The number in room comes back in several replies, among them the favourites, and a
 * later entry deletes that very favourite; the two agree because the server is reset before each
 * test. Where an entry needs another SHIKU, it spreads shiku into a new object, as the sample
 * itself is shared by many entries and a change to it would reach them all.
 */
const { me, room, shiku } = sample;
/**
 * The code that the server's error reply bears. Most wrappers fail with an error that carries it,
 * and then an entry needs no word about it. Some turn the error into an ordinary reply instead,
 * and their entries look for the code there: the two validation services in CODE,
 * BukkenApiToiService and FudousanToiService in TOTAL_RESULT_CODE. The test for error replies
 * spells the same code out for the common case, so a change to it has to be made in both places.
 */
const refusal = 'E001';

/** Finds a wrapper by its class. */
export type Get = <Wrapper>(type: new () => Wrapper) => Wrapper;

/**
 * One call of one wrapper method, with its outcome in up to three situations: a good reply, an
 * error reply and no connection. A service may have several entries when its wrapper asks in
 * different ways, as GetStationListService does for the stations of a line, for those of the same
 * name and for those on the screen. The last two fields are left out when the call simply fails.
 * Leaving one out is not the same as giving null: GetPartnerPlanDataService has null for both,
 * which says that the call succeeds with null where others fail.
 */
export interface Call {
  /**
   * The id under which the request reaches the server, which need not be the name of the wrapper:
   * GetAveragePriceService stands under GetAvgPriceService, and CallcrayonService under
   * GetFreeDialService. The tests tell the server by this id what to fail, and recorded replies
   * are looked up by it, so a wrong id would make the failure hit another request. If ask sends
   * two requests, this names the one under test: BukkenApiToiService first fetches a number from
   * GetToiNoService, which still answers well while the second request is refused.
   */
  service: ApiServiceId;
  /** `coupleId` is that of a pairing with the partner device. */
  ask: (get: Get, coupleId: string) => Observable<unknown>;
  /** What the reply tells, and the part of it that shows it. */
  read: (reply: never) => unknown;
  /**
   * Compared deeply with what read returns, and strictly by type: the room count is the text '45'
   * from GetRoomAggregateListService but the number 45 from SearchCityListFormJsonService.
   * Matchers such as expect.objectContaining may stand in it too. The two fields below are held
   * against the whole outcome instead, without going through read. So GetConcordanceRateService
   * expects a pair of room and rate from a good reply, but a bare empty list from a refused one,
   * and an outcome that is itself a failure is written as an object with failed.
   */
  expected: unknown;
  /** What the call yields from an error reply; as a rule it fails. */
  refused?: unknown;
  /** What it yields without a connection. */
  offline?: unknown;
}

/**
 * Ties the two functions of an entry together: Reply is inferred from what ask yields, so read is
 * checked against the real reply and can take it apart without a cast. In Call that type is gone.
 * There read takes never, because a function that wants a certain reply fits no wider parameter,
 * and entries with different replies could not share a list otherwise. The exceptions default to
 * an empty object, which leaves refused and offline undefined, and the tests read that as "has to
 * fail". Their type admits these two fields alone, so they cannot replace a field given before.
 */
const call = <Reply>(
  service: ApiServiceId,
  ask: (get: Get, coupleId: string) => Observable<Reply>,
  read: (reply: Reply) => unknown,
  expected: unknown,
  exceptions: Pick<Call, 'refused' | 'offline'> = {},
): Call => ({ service, ask, read, expected, ...exceptions });

/**
 * The order is free, as each entry is tested on a server that was just reset, but every
 * ApiServiceId needs at least one entry or a test fails. The expected values follow from the
 * server's data and from what is asked. SearchSchoolService wants page 3 of 45 schools at 20 a
 * page: two pages take 40, so 5 are left. GetTalkMessageService finds 120 messages and hands out
 * 50, its LIMIT. For bus stops, refused is a failure with an empty list in place of the usual
 * error, while a lost connection still fails in the usual way.
 */
export const calls: readonly Call[] = [
  call(
    ApiServiceId.GetRoomAggregateListService,
    (get) => get(planRooms.GetRoomAggregateListService).getRoomList(shiku, 3),
    ({ room_count, roomList }) => [room_count, roomList.length],
    ['45', 5],
  ),
  call(
    ApiServiceId.GetTatemonoBukkenListAppService,
    // The server sends one room and one building too many, without a number.
    (get) =>
      get(planRooms.GetTatemonoBukkenListAppService).getBuildList(
        { ...shiku, SHIKU: '13109' },
        1,
        0,
      ),
    ({ TATEMONO_LIST: [{ TATEMONO }] }) =>
      TATEMONO.map(({ BUKKEN_LIST: [{ BUKKEN }] }) => BUKKEN.length),
    Array(10).fill(2),
  ),
  call(
    ApiServiceId.GetAvgPriceService,
    (get) => get(planRooms.GetAveragePriceService).getAvg(shiku),
    ({ ROOM_COUNT }) => ROOM_COUNT,
    '45',
  ),
  call(
    ApiServiceId.MapIconListService,
    (get) => get(mapRooms.MapIconListService).getIconList(shiku),
    ({ mapicon_list }) => mapicon_list.mapicon.length,
    9,
  ),
  call(
    ApiServiceId.GetRoomAggregateMapListService,
    (get) =>
      get(mapRooms.GetRoomAggregateMapListService).getRoomAggregateMapList(shiku, 'T1301001'),
    ({ bukken_list }) => bukken_list.bukken.length,
    5,
  ),
  call(
    ApiServiceId.GetRoomAggregateMapListService,
    (get) =>
      get(mapRooms.GetRoomAggregateMapListService).getTraceInputRoomAggregateMapListService(
        sample.trace,
      ),
    ({ mapicon_list }) => mapicon_list.mapicon.length,
    5,
  ),
  call(
    ApiServiceId.GetConcordanceRateService,
    (get) =>
      get(match.GetConcordanceRateService).callGetConcordanceRateService(
        shiku,
        null,
        null,
        null,
        null,
        sample.ids,
      ),
    ([{ bukkenNo, concordanceRate }]) => [bukkenNo, concordanceRate],
    [room, '99'],
    { refused: [], offline: [] },
  ),
  call(
    ApiServiceId.GetConditionComparisonListService,
    (get) =>
      get(match.GetConditionComparisonListService).getComparison(sample.comparison, sample.ids),
    ({ comparisonList }) => comparisonList[0].comparisonTable.length,
    32,
  ),

  call(
    ApiServiceId.PropertyDetailAppService,
    (get) =>
      get(property.PropertyDetailAppService).callPropertyDetailAppService({
        ...sample.rental,
        ken: '13',
        down: 1,
        bukken_no: room,
      }),
    (detail) => detail && [detail.BUKKEN_COUNT, detail.BUKKEN_CD],
    ['1', room],
  ),
  call(
    ApiServiceId.GetBukkenImageInfoAllService,
    (get) => get(property.GetBukkenImageInfoAllService).do(room),
    ([{ URL }]) => URL,
    `/images/${room}/1`,
  ),
  call(
    ApiServiceId.GetBukkenKodawariJokenService,
    (get) =>
      get(property.GetBukkenKodawariJokenService).callGetBukkenKodawariJokenService({
        ...sample.rental,
        bukkenNo: room,
        kodawari: 'O39,O40',
      }),
    ({ BUKKEN: [{ KODAWARI }] }) => KODAWARI.map(({ VALUE }) => VALUE),
    ['1', '0'],
  ),
  call(
    ApiServiceId.GetAggregatedPropertyInfoService,
    (get) =>
      get(property.GetAggregatedPropertyInfoService).callGetAggregatedPropertyInfoService({
        ...sample.rental,
        propertyId: '1309000010',
      }),
    ({ aggregatedPropertyList }) => aggregatedPropertyList.map(({ kaiLinkNo }) => kaiLinkNo),
    ['900001', '900002', '900005'],
  ),
  call(
    ApiServiceId.GetMemberListService,
    (get) => get(property.GetMemberListService).callGetMemberListService({ kaiLinkNo: '900001' }),
    ({ kaiinList }) => kaiinList.map(({ tenpoCode }) => tenpoCode),
    ['900001'],
  ),
  call(
    ApiServiceId.GetStationRouteInfoService,
    (get) =>
      get(surroundings.GetStationRouteInfoService).callGetStationRouteInfoService({
        viaList: '22001:22003',
        sort: 'time',
        answerCount: 1,
      }),
    ({ course }) => course[0].route.timeOnBoard,
    '4',
  ),
  call(
    ApiServiceId.GetRouteInfoService,
    (get) =>
      get(surroundings.GetRouteInfoService).callGetRouteInfoService({
        start: '35.66,139.7',
        goal: '35.66,139.7075',
        mode: 'walking',
      }),
    ({ TIME }) => TIME,
    '11分',
  ),
  call(
    ApiServiceId.GetConviniSuperLocateService,
    (get) => get(surroundings.GetConviniSuperLocateService).getLocateInfo(sample.box),
    (shops) => [shops?.convini_list.length, shops?.super_list.length],
    [8, 7],
    { refused: null },
  ),
  call(
    ApiServiceId.GetBusStopLocationService,
    (get) =>
      get(surroundings.GetBusStopLocationService).getLocateInfo({
        coord: '35.66,139.7',
        zoom: '16',
      }),
    ([{ BUSSTOP_ID }]) => BUSSTOP_ID,
    'B0101',
    { refused: { failed: [] } },
  ),
  call(
    ApiServiceId.GetBusStopLinkInfoService,
    (get) => get(surroundings.GetBusStopLinkInfoService).getLinkInfo('L01'),
    (stops) => stops.length,
    8,
    { refused: { failed: [] } },
  ),
  call(
    ApiServiceId.GetTimeBetweenBusStopService,
    (get) =>
      get(surroundings.GetTimeBetweenBusStopService).getTime({
        start_id: 'B0101',
        goal_id: 'B0104',
        link_id: 'L01',
      }),
    ({ TIME }) => TIME,
    '6',
  ),

  call(
    ApiServiceId.FavoriteBukkenListAppService,
    (get) => get(favourites.FavoriteBukkenListAppService).getFav(shiku, sample.ids),
    ({ bukken_list }) => bukken_list.bukken.map(({ cd }) => cd),
    [room],
  ),
  call(
    ApiServiceId.GetFavoriteBukkenComparisonAppService,
    (get) =>
      get(favourites.GetFavoriteBukkenComparisonAppService).getFav(sample.comparison, sample.ids),
    ([{ DTL_COND }]) => [DTL_COND['O39'].RESULT, DTL_COND['O40'].RESULT],
    ['1', '0'],
  ),
  call(
    ApiServiceId.SetFavoriteBukkenStudentService,
    (get) =>
      get(favourites.SetFavoriteBukkenStudentService).setFavoriteBukken(me, 'plan', '1309000140'),
    ({ RETURN }) => RETURN,
    '0',
  ),
  call(
    ApiServiceId.DelFavoriteBukkenStudentService,
    (get) => get(favourites.DelFavoriteBukkenStudentService).delFavoriteBukken(me, 'plan', room),
    ({ RETURN }) => RETURN,
    '1',
  ),

  call(
    ApiServiceId.GetEnsenService,
    (get) => get(areas.SearchEnsenService).getEnsen('13'),
    (groups) => groups.length,
    3,
  ),
  call(
    ApiServiceId.GetStationListService,
    (get) =>
      get(areas.StationListService).getEki({
        ken_cd: '13',
        ensen_cd: '1301',
        model: sample.conditions,
      }),
    ([{ ENSEN_LIST }]) => ENSEN_LIST[0].ENSEN?.map(({ NAME }) => NAME[0]),
    ['青葉線'],
  ),
  call(
    ApiServiceId.GetStationListService,
    (get) =>
      get(areas.StationListService).getSameEki({
        ken_cd: '13',
        valken_cd: '22001,',
        model: sample.conditions,
      }),
    ([{ ENSEN_LIST }]) => ENSEN_LIST[0].ENSEN?.length,
    3,
  ),
  call(
    ApiServiceId.GetStationListService,
    (get) =>
      get(areas.StationListService).getScreenEki({
        ken_cd: '13',
        latMin: 0,
        latMax: 1,
        lonMin: 0,
        lonMax: 1,
        model: sample.conditions,
      }),
    (found) => found,
    [],
  ),
  call(
    ApiServiceId.SearchCityListFormJsonService,
    (get) => get(areas.SearchCityListService).getShiku('13', sample.conditions),
    ([{ SHIKU_LIST }]) => SHIKU_LIST.SHIKU[0].ROOM_COUNT,
    45,
  ),
  call(
    ApiServiceId.GetStationCoordinatesService,
    (get) => get(areas.GetStationCoordinatesService).getStationEnsenEki('130101'),
    ({ MAIN }) => MAIN,
    { LAT: '35.66', LON: '139.7' },
  ),
  call(
    ApiServiceId.GetPlacesInfoService,
    (get) =>
      get(areas.GetPlacesInfoService).getPlacesInfo({
        query: '見本公園',
        type: null,
        lat: null,
        lon: null,
        radius: null,
        pagetoken: null,
      }),
    ({ PLACE_LIST, NEXT_PAGE_TOKEN }) => [PLACE_LIST.length, NEXT_PAGE_TOKEN !== ''],
    [20, true],
  ),

  call(
    ApiServiceId.GetDestinationStationListService,
    (get) => get(commute.GetDestinationStationListService).getDestinationStationList(sample.place),
    ([{ EKI_NM }]) => EKI_NM,
    '青葉台',
  ),
  call(
    ApiServiceId.GetSchoolTravelTimeStationService,
    (get) =>
      get(commute.GetSchoolTravelTimeStationService).getService(
        '35.66',
        '139.7',
        'walking',
        '130102',
      ),
    (time) => time,
    '11分',
  ),
  call(
    ApiServiceId.RangeSearchService,
    (get) => get(commute.RangeSearchService).getService(sample.goal),
    ([{ ITEMS }]) => ITEMS.length,
    36,
  ),
  call(
    ApiServiceId.GetStationWithinTimeService,
    (get) =>
      get(commute.GetStationWithinTimeService).getService('22001', sample.goal, sample.repeat),
    (lines) => lines.find(({ CODE }) => CODE === '1301')?.EKI.length,
    4,
  ),

  call(
    ApiServiceId.SearchSchoolService,
    (get) => get(schools.SearchSchoolService).search({ inputValue: '見本', pageNo: 3, count: 20 }),
    ({ SCHOOL_COUNT, SCHOOL_LIST: [found] }) => [SCHOOL_COUNT, found && found.SCHOOL?.length],
    [['45'], 5],
  ),
  call(
    ApiServiceId.StoreUserSchoolService,
    (get) =>
      get(schools.StoreUserSchoolService).storeUserSchool(
        { AC_ID: '1001', CAMPUS_ID: '01' },
        { UUID: me },
      ),
    (nothing) => nothing,
    null,
  ),

  call(
    ApiServiceId.SetPlanDataService,
    (get) => get(SetPlanDataService).deletePlanData({ uuid: me, pushId: '' }),
    ({ RETURN }) => RETURN,
    '1',
  ),
  call(
    ApiServiceId.GetPartnerPlanDataService,
    (get, coupleId) => get(GetPlanDataForCoupleService).getPartnerPlanDataService(me, coupleId),
    (plan) => plan?.planShiku?.selectShiku.map(({ shikuCd }) => shikuCd),
    ['13101', '13106'],
    { refused: null, offline: null },
  ),

  call(
    ApiServiceId.GetPropertyListService,
    (get) => get(inquiries.GetPropertyListService).getPropertyList([room, '1309000410']),
    ({ bukken_count, bukken_list }) => [bukken_count, bukken_list?.bukken[0].cd],
    [1, room],
  ),
  call(
    ApiServiceId.BukkenToiValidateService,
    (get) =>
      get(inquiries.BukkenToiValidateService).bukkenToiValidate({
        ...sample.inquirer,
        nameMei: '①',
      }),
    ({ VALIDATE_MESSAGE }) => VALIDATE_MESSAGE,
    'お名前には機種依存文字は表示出来ませんので、ご使用にならないようお願いします。',
    { refused: { CODE: refusal, VALIDATE_MESSAGE: '' } },
  ),
  call(
    ApiServiceId.GetToiNoService,
    (get) => get(inquiries.GetToiNoService).getToiNo(),
    ({ REQUEST_NO }) => REQUEST_NO !== '',
    true,
    { refused: { REQUEST_NO: '', TRANSACTION_TOKEN: '', TIMESTAMP: '' } },
  ),
  call(
    ApiServiceId.BukkenApiToiService,
    (get) =>
      get(inquiries.GetToiNoService)
        .getToiNo()
        .pipe(
          switchMap((toiNoResult) =>
            get(inquiries.BukkenApiToiService).bukkenApiToi({
              inquiryParam: { ...sample.inquirer, crmInfoAcceptFlg: 0 },
              toiNoResult,
              num: '2',
              bukkenNo: `${room},1309000170`,
            }),
          ),
        ),
    ({ TOTAL_RESULT_CODE }) => TOTAL_RESULT_CODE,
    '200',
    { refused: expect.objectContaining({ REQUEST_NO: '', TOTAL_RESULT_CODE: refusal }) },
  ),
  call(
    ApiServiceId.PushNotifyToiService,
    (get) => get(inquiries.PushNotifyToiService).notify(Couple, [room], me),
    (notified) => notified,
    true,
    { refused: false },
  ),
  call(
    ApiServiceId.FudousanToiValidateService,
    (get) => get(inquiries.FudousanToiValidateService).fudousanToiValidate(sample.shopInquirer),
    ({ CODE }) => CODE,
    '0',
    { refused: { CODE: refusal, VALIDATE_MESSAGE: '' } },
  ),
  call(
    ApiServiceId.FudousanToiService,
    (get) =>
      get(inquiries.FudousanToiService).FudousanToi({
        ...sample.shopInquirer,
        requestNo: 'unknown',
        timestamp: '',
        transactionToken: '',
        mailToUser: '0',
      }),
    ({ TOTAL_RESULT_CODE }) => TOTAL_RESULT_CODE,
    '220',
    { refused: { TOTAL_RESULT_CODE: refusal } },
  ),

  call(
    ApiServiceId.ApKaiinDetailService,
    (get) => get(agents.MemberDetailService).searchMemberDetail({ KAILINKNO: '900001' }),
    ({ SYOGO, EIGYO_TIME, QA_LIST, RSLT_LIST, domain_list }) => [
      SYOGO,
      EIGYO_TIME,
      QA_LIST?.map(({ QA_DISP_NO }) => QA_DISP_NO),
      RSLT_LIST?.find(({ LABEL }) => LABEL === '入居率')?.VALUE,
      domain_list?.domain_name,
    ],
    ['見本不動産', ['10:00～19:00'], ['1', '2'], '97.3', 'mail.example.test'],
  ),
  call(
    ApiServiceId.ApKaiinDetailService,
    (get) => get(agents.MemberDetailService).searchMemberDetail({ KAILINKNO: '900004' }),
    (shop) => shop,
    { KAIIN_COUNT: 0 },
  ),
  call(
    ApiServiceId.GetEstateImageInfoAllService,
    (get) =>
      get(agents.GetEstateImageInfoAllService).getEstateImageInfoAll({ kaiLinkNo: '900002' }),
    ({ img_list }) => img_list.img,
    [],
  ),
  call(
    ApiServiceId.GetFreeDialService,
    (get) => get(agents.CallcrayonService).memberCallcrayonApii({ kaiNo: '900001', kaiNm: '' }),
    ({ TELNO }) => TELNO,
    ['0000000001'],
  ),

  call(
    ApiServiceId.GetCsrfTokenService,
    (get) => get(pairing.GetCsrfTokenService).getToken(Couple),
    (token) => token !== '',
    true,
  ),
  call(
    ApiServiceId.GetCouplingInfoService,
    (get, COUPLE_ID) => get(pairing.GetCouplingInfoService).getCouplingInfo({ COUPLE_ID }, Couple),
    ({ COUPLING_STATUS, FROM_UUID, TO_UUID }) => [COUPLING_STATUS, FROM_UUID, TO_UUID],
    ['1', hana.uid, me],
  ),
  call(
    ApiServiceId.SetCouplingInfoService,
    (get, COUPLE_ID) =>
      get(pairing.SetCouplingInfoService).setCouplingInfo(
        { COUPLE_ID, CHK_MODE: 4, TO_NICK_NAME: '次郎' },
        Couple,
      ),
    ({ TO_NICK_NAME }) => TO_NICK_NAME,
    '次郎',
  ),
  call(
    ApiServiceId.GetCoupleIdService,
    (get) => get(pairing.GetCoupleIdService).getCoupleId('nobody', Couple),
    (coupleId) => coupleId,
    '',
  ),
  call(
    ApiServiceId.GetTalkStatusService,
    (get) => get(pairing.GetTalkStatusService).getStatus(),
    (available) => available,
    true,
  ),
  call(
    ApiServiceId.GetTalkShareListService,
    (get, COUPLE_ID) =>
      get(talk.GetTalkShareListService).getMessages({ COUPLE_ID, UUID: me }, Couple),
    ({ bukken_count }) => bukken_count,
    '3',
  ),
  call(
    ApiServiceId.GetTalkMessageService,
    (get, COUPLE_ID) =>
      get(talk.GetTalkMessageService).getMessages(
        { COUPLE_ID, BUKKEN_NO: room, LIMIT: 50 },
        Couple,
      ),
    ({ message_count, message_list }) => [message_count, message_list.length],
    [120, 50],
  ),
  call(
    ApiServiceId.CheckTalkPropertyService,
    (get, coupleId) => get(talk.CheckTalkPropertyService).checkTalkProperty(coupleId, room),
    ({ resultList }) => resultList.length,
    1,
  ),

  call(
    ApiServiceId.GetAppInfoService,
    (get) => get(notices.GetAppInfoService).getAppInfo({ UID: 'new' }),
    ({ unreadCount, infoPublic }) => [unreadCount, infoPublic.length],
    [3, 3],
  ),
  call(
    ApiServiceId.SetAlreadyReadInfoService,
    (get) => get(notices.SetAlreadyReadInfoService).setAlreadyReadInfo({ UID: me, INFO_ID: 'x' }),
    ({ MAIN }) => MAIN,
    [{ INFO_ID: 'x', ISSUCCESS: '0' }],
  ),
  call(
    ApiServiceId.SetUserNotificationService,
    (get) =>
      get(notices.SetUserNotificationService).setUserNotificationService({
        uuid: me,
        notification: '{"newArrival":true}',
      }),
    ({ ret }) => ret,
    1,
  ),
];
