import type { Special } from './world';

interface SpecialRoom extends Special {
  pictures?: number;
  /** The companies that offer the room, in place of the one whose turn it is. */
  shops?: string[];
}

/** Rooms that break the rules, one for each case that a screen or a test has to meet. */
export const specialRooms: Record<string, SpecialRoom> = {
  R130900001: {
    complete: true,
    pictures: 15,
    panorama: '4',
    shops: ['900001', '900002', '900005'],
  },
  R130900002: { moneyWithheld: true },
  R130900003: { busFirst: true },
  R130900004: { pictures: 0 },
  R130900005: { unmapped: true },
  R130900006: { panorama: '2' },
  R130900007: { panorama: '3' },
  R130900008: { panorama: '4' },
  R130900009: { contact: 'none' },
  R130900010: { contact: 'mail' },
  R130900011: { contact: 'telephone', shops: ['900003'] },
  R130900012: { changes: ['chinryo_kakaku_flag', 'ms_kenchiku_ms_flag'] },
  R130900013: { endsInDays: 5 },
  R130900014: { favouriteRefused: true },
  R130900015: { rate: 'missing' },
  R130900016: { rate: 'empty' },
  R130900017: { inquiryRefused: true },
  R130900018: { shops: ['900004'] },
  R130900019: { emptyNeighbours: true },
  R130900020: { unlocated: true },
};

/** Listings that have ended before the start; their details can still be read. */
export const endedListings = ['1309000410', '1309000420'];
