/*
 * Makes the shops from one set of defaults, with the number worked into their codes, so that each
 * entry states only how it departs from them.
 */
import { addressIn } from './geography';
import type { Shop } from './world';

/**
 * `own` is spread last so that it wins: shop 3 has code 900003 but an empty phone.
 */
const shop = (number: number, name: string, own: Partial<Shop> = {}): Shop => ({
  code: `90000${number}`,
  memberNo: `9000000${number}`,
  name,
  address: addressIn('13101', number),
  access: '青葉線 青葉台駅 徒歩3分',
  licence: `東京都知事(1)第00000${number}号`,
  association: '見本不動産協会会員',
  hours: '10:00～19:00',
  closed: '水曜日',
  mail: true,
  phone: `000000000${number}`,
  page: true,
  listed: true,
  images: ['3', '6'],
  ...own,
});

export const shops: Shop[] = [
  shop(1, '見本不動産', { images: ['1', '2', '3', '4', '6', '7'] }),
  shop(2, '桜橋ホーム', { mail: false, phone: null, images: [] }),
  shop(3, '若葉住宅', { phone: '' }),
  shop(4, '松風ハウジング', { page: false }),
  shop(5, '水門エステート', { listed: false }),
  shop(6, '月見地所'),
];
