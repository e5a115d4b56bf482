import settings from '../../src/environments/local.settings.json';
import { dataReply, xmlReply } from '../replies';
import type { Services } from '../service';
import type { Shop } from '../world/world';

const question = (number: number, QA_QUESTION: string, QA_ANSWER: string, order: number) => ({
  QA_REC_NO: number,
  STAFF_REC_NO: 1,
  STAFF_NAME: '見本 花子',
  STAFF_NAME_KANA: 'ミホン ハナコ',
  STAFF_IMG_URL: '',
  QA_QUESTION,
  QA_ANSWER,
  QA_DISP_NO: order,
});

/** What a shop may leave out; one shop tells it all, so that every section of its page is seen. */
const extras = {
  TOKUTYOU_LIST: {
    TOKUTYOU: ['駐車場あり', '女性スタッフ在籍', '駅から徒歩5分以内'].map((NAME) => ({ NAME })),
  },
  LAT: { '#text': '35.6605', '@_type': 'w' },
  LON: { '#text': '139.7004', '@_type': 'w' },
  QA_LIST: {
    QA: [
      question(1, '見学だけでもできますか？', 'はい、お気軽にご予約ください。', 2),
      question(2, '申し込みから入居まで何日かかりますか？', '2週間ほどをみてください。', 1),
    ],
  },
  SALES_YEARS: '12',
  SALES_YEARS_AS_OF_DATE: '2024年3月時点',
  KANRI_UNITS: '300',
  KANRI_UNITS_AS_OF_DATE: '2024年3月時点',
  OCCUPANCY_RATE: '97.25',
  OCCUPANCY_RATE_AS_OF_DATE: '2024年3月時点',
  CHUKAI_CHIN_RESULT: '120',
  CHUKAI_CHIN_RESULT_FROM_TO_DATE: '2023年4月～2024年3月',
  CHUKAI_URI_RESULT: '8',
  CHUKAI_URI_RESULT_FROM_TO_DATE: '2023年4月～2024年3月',
  HANBAI_RESULT: '3',
  HANBAI_RESULT_FROM_TO_DATE: '2023年4月～2024年3月',
  TSUYOMI_SYOSAI: '桜川区のお部屋なら、どこよりも多くご紹介できます。',
};

const isComplete = (shop: Shop) => shop.images.includes('7');

const details = (shop: Shop) => ({
  TENPO_KAI_NO: shop.memberNo,
  CODE: shop.code,
  PR: '駅前の店です。お気軽にお立ち寄りください。',
  SYOSAI_CPTITLE: 'お知らせ',
  SYOSAI_CPHONBUN: '学生のお客さまは、仲介手数料を割引いたします。',
  TOKUI_AREA: '桜川区、若葉区、緑丘区',
  SYOSAI_PR: 'はじめての一人暮らしも、二人暮らしも、ていねいにお手伝いします。',
  SYOGO: shop.name,
  TEL: shop.phone ?? '',
  FAX: '',
  SHOZAI: shop.address,
  ACCESS: shop.access,
  EIGYO_TIME: shop.hours,
  EIGYO_TIME2: '',
  TEIKYUBI: shop.closed,
  TEIKYUBI2: '',
  TOKUTYOU_LIST: '',
  DAIHYO_NM: '見本 太郎',
  MENKYO_NM: shop.licence,
  SYOZK_NM: shop.association,
  HOSYO_KYONM: '',
  TORIATU: '賃貸',
  TOIAWASE: '',
  FREEDIAL_FLG: shop.phone === null ? 0 : 1,
  QA_LIST: '',
  ...(isComplete(shop) && extras),
  DOMAIN_LIST: shop.mail ? { DOMAIN_NAME: settings.inquiryMailDomain } : '',
});

const captions: Record<string, string> = {
  '1': '旧ロゴ',
  '2': '地図',
  '3': '店舗外観',
  '4': '店内',
  '6': 'ロゴ',
  '7': '店内パノラマ',
};

export const agentServices: Services = {
  apKaiinDetailService: (call, { world }) => {
    const shop = world.shops.find(({ code, page }) => page && code === call.get('KAILINKNO'));
    return xmlReply({
      MENU: shop ? { KAIIN_COUNT: 1, TENPO: details(shop) } : { KAIIN_COUNT: 0 },
    });
  },

  getEstateImageInfoAllService: (call, { world, origin }) => {
    const shop = world.shops.find(({ code }) => code === call.get('KAILINKNO'));
    const img = (shop?.images ?? []).map((serial_no) => {
      const path = `/images/shop/${shop?.code}/${serial_no}`;
      // The panorama viewer takes a full address, the photos are put below the host by the app.
      return {
        serial_no,
        url: serial_no === '7' ? origin + path : path,
        caption: captions[serial_no],
      };
    });
    return dataReply({ img_list: { img } }, '200');
  },

  getFreeDialService: (call, { world }) => {
    const shop = call.has('BUKKEN_NO')
      ? world.byNumber.get(call.get('BUKKEN_NO'))?.shop
      : world.shops.find(({ code }) => code === call.get('INTERNET_KAINO'));
    return xmlReply({ TELNO: shop?.phone ?? '' });
  },
};
