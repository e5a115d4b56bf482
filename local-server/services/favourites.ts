import { kodawariList } from '../../src/app/core/constants/condition-codes';
import { dataReply } from '../replies';
import type { Call, Context, Services } from '../service';
import { splitCodes } from '../world/area';
import { contactOf, staff } from '../world/contact';
import { dayFromNow } from '../world/days';
import { listPictures } from '../world/pictures';
import {
  askedProperties,
  pageOf,
  readSearch,
  readWishes,
  sorted,
  type Wishes,
} from '../world/search';
import { preferenceText, textsOf } from '../world/texts';
import type { Property } from '../world/world';

const changeFlags = [
  'koutu_flag',
  'chinryo_kakaku_flag',
  'kanrihi_flag',
  'siki_flag',
  'rei_flag',
  'mdr_flag',
  'ms_kenchiku_ms_flag',
  'chiku_nen_flag',
  'syz_flag',
];

const card =
  ({ origin }: Context) =>
  (property: Property) => {
    const { no, room, building, shop, mapped } = property;
    const { changes = [], endsInDays, panorama } = room.special;
    const texts = textsOf(property);
    const { front, plan } = listPictures(property, origin);
    const { freeDial, mailUrl } = contactOf(property, origin);
    return {
      cd: no,
      name: texts.title,
      room_id: room.id,
      tatemono_id: building.id,
      price: texts.rent,
      kanrihi: texts.fee,
      addr: building.address,
      access: texts.access,
      img: { shashin: front, mdr: plan },
      new_pano_type: panorama ?? '',
      newmark: texts.isNew,
      layout_type: '1',
      map_use_flg: mapped ? '0' : '1',
      lat: String(building.lat),
      lon: String(building.lon),
      update_flg: changes.length ? '1' : '0',
      ...Object.fromEntries(changeFlags.map((name) => [name, changes.includes(name) ? '1' : '0'])),
      manryo_flg: endsInDays ? '1' : '0',
      manryo_date: endsInDays ? dayFromNow(endsInDays) : '',
      appeal: staff.message,
      kaiin_name: shop.name,
      staff_name: staff.name,
      staff_img: origin + staff.picture,
      tenpo_kai_no: shop.memberNo,
      freedialFlg: freeDial,
      ryutsuToiawaseUrl: mailUrl,
    };
  };

const judged = (isMet: boolean, BUKKEN_VALUE: string) => ({
  RESULT: isMet ? '1' : '0',
  BUKKEN_VALUE,
});

const comparisonRow =
  ({ origin }: Context, { conditions }: Wishes) =>
  (property: Property) => {
    const { no, room, building } = property;
    const texts = textsOf(property);
    const { front, plan } = listPictures(property, origin);
    const hasArea = conditions.MENSEKIFROM(property) && conditions.MENSEKITO(property);
    return {
      BUKKEN_NO: no,
      TATEMONO_NM: building.name,
      HEYA_NO: room.door,
      SHASHIN: front,
      MDR: plan,
      ADDRESS: building.address,
      ACCESS: texts.access,
      CHINRYO: texts.rent,
      KANRIHI: texts.fee,
      SHIKIKIN: texts.deposit,
      REIKIN: texts.keyMoney,
      MESSAGE: staff.message,
      BSC_COND: {
        MADORI: judged(conditions.MADORI(property), texts.layout),
        EKITOHO: judged(conditions.EKITOHO(property), texts.walk),
        CHIKUNENSU: judged(conditions.CHIKUNENSU(property), texts.age.replace(/^築/, '')),
        MENSEKI: judged(hasArea, texts.area.replace('㎡', 'm<sup>2</sup>')),
        SHUMOKU: judged(conditions.SHUMOKU(property), texts.kind),
        STRUCTURE: judged(conditions.TATEKOUZOU(property), texts.structure),
      },
      DTL_COND: Object.fromEntries(
        kodawariList.map(({ code }) => [
          code,
          judged(room.preferences.has(code), preferenceText(property, code)),
        ]),
      ),
    };
  };

/** Keeps the favourites of one plan, as the given function changes them. */
const keep = (call: Call, { state }: Context, change: (numbers: string[]) => string[]) => {
  const [uid, planId] = [call.get('UID'), call.get('PLAN_ID')];
  let kept = state.favourites.find(
    (entry) => entry.mode === call.mode && entry.uid === uid && entry.planId === planId,
  );
  if (!kept) state.favourites.push((kept = { mode: call.mode, uid, planId, numbers: [] }));
  kept.numbers = change(kept.numbers);
  return dataReply({ RETURN: '1' }, '200');
};

const refused = dataReply({ RETURN: '0' }, '200');

const isRefused = ({ world }: Context, numbers: string[]) =>
  numbers.some((no) => world.byNumber.get(no)?.room.special.favouriteRefused);

export const favouriteServices: Services = {
  favoriteBukkenListAppService: (call, context) => {
    const asked = askedProperties(context, call.get('bukken_no'));
    // They come whether or not they suit the plan; by match degree those that don't come last.
    const shown = sorted(asked, call.get('SORT'), readSearch(call, context));
    const size = Number(call.get('partition-count')) || shown.length;
    const bukken = pageOf(shown, Number(call.get('PAGENO')) + 1, size).map(card(context));
    return dataReply({
      menu: { bukken_count: String(shown.length), bukken_list: { bukken } },
    });
  },

  getFavoriteBukkenComparisonAppService: (call, context) => {
    const asked = askedProperties(context, call.get('bukken_no'));
    const BUKKEN_LIST = asked.map(comparisonRow(context, readWishes(call)));
    return dataReply({ menu: { BUKKEN_LIST } });
  },

  setFavoriteBukkenStudentService: (call, context) => {
    const [property] = askedProperties(context, call.get('BUKKEN_NO'));
    if (!property || isRefused(context, [property.no])) return refused;
    return keep(call, context, (numbers) => [...new Set([...numbers, property.no])]);
  },

  delFavoriteBukkenStudentService: (call, context) => {
    const removed = splitCodes(call.get('BUKKEN_NO'));
    if (isRefused(context, removed)) return refused;
    return keep(call, context, (numbers) => numbers.filter((no) => !removed.includes(no)));
  },
};
