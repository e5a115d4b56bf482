/*
 * Answers an inquiry page's request for listings by turning the numbers in `bukken_no` into flat
 * records of display texts, picture addresses and shop data. `askedProperties` resolves the
 * numbers, `entry` maps the properties it returns, and the reply carries the list beside its
 * length.
 */
import settings from '../../src/environments/local.settings.json';
import { dataReply } from '../replies';
import type { Context, Services } from '../service';
import { contactOf } from '../world/contact';
import { listPictures } from '../world/pictures';
import { askedProperties } from '../world/search';
import { textsOf } from '../world/texts';
import type { Property } from '../world/world';

/** The inquiry pages put their own size in place of this one. */
const size = '?width=640&height=640';

/**
 * Takes the context first so that the result can go straight to `map`. An empty `front` stays
 * empty, since adding the size would make it look like a picture; a missing `plan` gets a
 * placeholder image instead. `ken_cd` is the first two digits of the city code: 13101 gives 13.
 */
const entry =
  ({ origin }: Context) =>
  (property: Property) => {
    const { no, room, building, city, shop, mail } = property;
    const texts = textsOf(property);
    const { front, plan } = listPictures(property, origin);
    return {
      cd: no,
      name: texts.title,
      img: {
        shashin: front && front + size,
        mdr: (plan || `${origin}/image_files/path/no_image_duruz_madori`) + size,
      },
      madori: texts.layout,
      tate_ms: texts.area,
      kai: texts.floor,
      price: texts.rent,
      kanrihi: texts.fee,
      shikikin: texts.deposit,
      reikin: texts.keyMoney,
      kaiin_name: shop.name,
      addr: building.address,
      access: texts.access,
      chikunen: texts.age,
      storey: texts.storeys,
      tatemono_id: building.id,
      room_id: room.id,
      ken_cd: city.code.slice(0, 2),
      shiku_cd: city.code,
      tenpoCode: shop.code,
      tenpoKaiNo: shop.memberNo,
      freedial_flg: contactOf(property, origin).freeDial,
      layout_type: '1',
      domain_list: { domain_name: mail ? settings.inquiryMailDomain : '' },
      tempoKoukai: '1',
      tenpoShozai: shop.address,
      eigyoTime: shop.hours,
      eigyoTime2: '',
      teikyubi: shop.closed,
      teikyubi2: '',
    };
  };

export const propertyListServices: Services = {
  getPropertyListService: (call, context) => {
    // The count below is of the properties found, not of the numbers asked for.
    const bukken = askedProperties(context, call.get('bukken_no')).map(entry(context));
    return dataReply({ bukken_count: bukken.length, bukken_list: { bukken } });
  },
};
