import { kodawariList } from '../../src/app/core/constants/condition-codes';
import type { Context } from '../service';
import { accessesOf, wayOf } from '../world/access';
import { contactOf, staff } from '../world/contact';
import { builtIn, dayFromNow } from '../world/days';
import { nearbyPlaces } from '../world/nearby';
import { picturesOf } from '../world/pictures';
import { textsOf } from '../world/texts';
import type { Property } from '../world/world';

const flag = (holds: boolean | undefined) => (holds ? '1' : '0');

/** "1K(洋6 K2)": the size of each room in mats. */
const longLayout = (short: string): string => {
  const [, rooms, kitchen] = /^(\d)(R|K|DK|LDK)/.exec(short)!;
  const sizes: Record<string, string> = { R: '', K: ' K2', DK: ' DK6', LDK: ' LDK10' };
  return `${short}(${Array(Number(rooms)).fill('洋6').join(' ')}${sizes[kitchen]})`;
};

const accessFields = (property: Property) =>
  Object.assign(
    {},
    ...['ACCESS', 'ACCESS2', 'ACCESS3'].map((name, index) => {
      const access = accessesOf(property)[index];
      if (!access) {
        return {
          [name]: '',
          [`${name}_STNM`]: '',
          [`${name}_VALKEN_CD`]: '',
          [`${name}_WALKING_TIME`]: '',
        };
      }
      const { line, place, walk, ride } = access;
      return {
        [name]: `${line} ${place.name}駅 ${wayOf(access)}`,
        [`${name}_STNM`]: place.name,
        [`${name}_VALKEN_CD`]: place.code,
        [`${name}_WALKING_TIME`]: ride ? '' : `${walk}分`,
        ...(ride && {
          [`${name}_USE_BUS_INFO`]: { BUS_RIDE_TIME: String(ride), WALKING_TIME: String(walk) },
        }),
      };
    }),
  );

/** The floor plan has a name of its own; the photos are numbered, the first without a number. */
const pictureFields = (property: Property, origin: string) => {
  const pictures = picturesOf(property);
  if (!pictures.length) return '';
  const [front, plan, ...photos] = pictures;
  const numbered = [front, ...photos].map((photo, index) => ({
    ...photo,
    name: 'SHASHIN',
    number: index ? String(index + 1) : '',
  }));
  return Object.fromEntries(
    [...numbered, { ...plan, name: 'MDR', number: '' }].flatMap(
      ({ name, number, url, category }) => [
        [name + number, origin + url],
        [`${name}_SETUMEI${number}`, category],
      ],
    ),
  );
};

const moneyFields = (property: Property, only: (text: string) => string) => {
  const texts = textsOf(property);
  return {
    KAKAKU_HIHYO_FL: flag(property.room.special.moneyWithheld),
    PRICE: texts.rent,
    KANRIHI: texts.fee,
    REIKIN: texts.keyMoney,
    SHIKIKIN: texts.deposit,
    HOSHOUKIN: only('1ヶ月'),
    HOSHOSHOKYAKU: only('0.5ヶ月'),
    RENEWAL_COMMISSION: '1ヶ月',
    SHIKIHIKI: only('0.5ヶ月'),
    ICHIJIKIN: only('鍵交換費 22,000円'),
    IJIHI: only('町内会費 300円/月'),
    HOKEN: '2万円2年',
    BROKER_AGE: '1ヶ月',
    CREDITCARD: only('初期費用に利用できます'),
  };
};

/** Preferences that have fields of their own, or that no equipment fulfils. */
const notEquipment = ['O39', 'O40', 'O41', 'P02', 'D14', 'C08', 'C09', 'O23', 'O51', 'O20'];

const equipmentFields = ({ room }: Property, only: (text: string) => string) => {
  const met = (code: string) => room.preferences.has(code);
  const namesOf = (codes: string[]) =>
    kodawariList
      .filter(({ code }) => codes.includes(code) && met(code))
      .map(({ name }) => name)
      .join('、');
  const equipment = kodawariList
    .map(({ code }) => code)
    .filter((code) => !notEquipment.includes(code));
  return {
    CHUUSHAJO: met('O20') ? '有 10,000円/月' : '',
    BIKESHELTER: met('O51') ? '有' : only('空き待ち'),
    BIKE_PARKING: met('O23') ? '有' : '',
    SETUBI: namesOf(equipment),
    TOKKI: only('最上階に共用の屋上があります'),
    JOKEN: namesOf(['C08', 'C09']),
    KEY_TYPE: only('カードキー'),
    PET_LIST: { PET: met('C08') ? ['小型犬可', '猫可'] : [] },
  };
};

const shopFields = (property: Property, origin: string, only: (text: string) => string) => {
  const { shop } = property;
  const { freeDial, mailUrl } = contactOf(property, origin);
  return {
    TENPO_CODE: shop.code,
    TENPO_KAI_NO: shop.memberNo,
    TENPO_NAME: shop.name,
    TENPO_TEL: shop.phone ?? '',
    TENPO_MENKYO: shop.licence,
    TENPO_SHOZAI: shop.address,
    TENPO_KOUTUU: shop.access,
    TEMPO_KOUKAI: '1',
    RYUTSU_TOIAWASE_URL: mailUrl,
    TORIHIKITAIYOU: '仲介',
    SYOZK_NM: shop.association,
    FREEDIAL_FLG: freeDial,
    EIGYO_TIME: shop.hours,
    EIGYO_TIME2: only('土日祝 10:00～18:00'),
    TEIKYUBI: shop.closed,
    TEIKYUBI2: only('年末年始'),
  };
};

/** Everything that the app's detail screen reads about one listing. */
export const detailOf = (property: Property, { origin, state }: Context) => {
  const { no, room, building, city, place, stations, mapped } = property;
  const texts = textsOf(property);
  const { complete, panorama, unlocated } = room.special;
  const only = (text: string) => (complete ? text : '');
  return {
    BUKKEN_COUNT: state.ended.has(no) ? 0 : 1,
    BUKKEN_CD: no,
    TATEMONO_ID: building.id,
    ROOM_ID: room.id,
    LAYOUT_TYPE: '1',
    UID: `d-${no}`,
    TITLE: texts.title,
    NAME: building.name,
    FLOOR_ROOMNO: room.door,
    SHUMOKU: texts.kind,
    NEWMARK: texts.isNew,
    SHINCHIKU: flag(building.years === 0),
    non_residence_fl: flag(building.years === 0),
    LAT: unlocated ? '' : String(building.lat),
    LON: unlocated ? '' : String(building.lon),
    MAP_PIN_FLG: String(mapped),
    MAP_USE_FLG: flag(mapped),
    KEN: city.code.slice(0, 2),
    SYZ_CD: city.code,
    EKI: place.name,
    ENSEN: stations[0].line,
    SHOZAI: building.address,
    ...accessFields(property),
    ...moneyFields(property, only),
    MADORI: longLayout(texts.layout),
    MADORI_SHORT: texts.layout,
    TATE_MS: texts.area,
    CHIKUNEN: builtIn(building.years),
    KAIDATE: `${texts.storeys} / ${texts.floor}`,
    KOUZOU: texts.structure,
    HOUI: room.direction,
    SOUKOSU: `${building.units}戸`,
    ...equipmentFields(property, only),
    KANRI_NO: `A-${Number(room.id.slice(5))}`,
    KEIYAKUKIKAN: '2年',
    GENKYOU: '空家',
    NYUUKYO: '即時',
    UP_DAY: dayFromNow(-room.listedDaysAgo),
    NEXT_DAY: dayFromNow(14),
    BIKO_LIST: { BIKO: ['契約には保証会社の利用が必要です。'] },
    KIVORA_BIKOU: only('内見はオンラインでもできます。'),
    IPPAN_MESSEAGE_SYOSAI: texts.appeals.join('\n'),
    NO_IMG_URL: `${origin}/image_files/path/no_image`,
    IMG: pictureFields(property, origin),
    CIRCUMFERENCE_INSTITUTION_LIST: nearbyPlaces(property).map(({ name, distance, url }) => ({
      CIRCUMFERENCE_INSTITUTION: {
        INSTITUTION_NAME: name,
        DISTANCE: String(distance),
        IMG_URL: url && origin + url,
      },
    })),
    APPEAL: {
      VIEW_FLG: '1',
      STAFF_NAME: staff.name,
      MESSAGE: staff.message,
      STAFF_IMG_URL: origin + staff.picture,
    },
    PANORAMA: {
      NEW_PANO_TYPE: panorama ?? '',
      NEW_PANO_URL: panorama ? `${origin}/pano/${no}` : '',
      VR_PANO_URL: panorama === '4' ? `${origin}/vr/${no}` : '',
    },
    REFORM_RECORD_LIST: { REFORM_RECORD: complete ? ['2020年 壁紙', '2022年 床'] : [] },
    RENOVATION_RECORD_LIST: { RENOVATION_RECORD: complete ? ['2021年 浴室'] : [] },
    TENPO: shopFields(property, origin, only),
  };
};
