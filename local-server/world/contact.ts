import type { Property } from './world';

export const staff = { name: '見本 花子', message: 'おすすめです', picture: '/images/staff/1' };

/** How the company can be asked about a flat, as the app's lists and its detail read it. */
export const contactOf = ({ no, telephone, mail }: Property, origin: string) => ({
  freeDial: telephone ? '1' : '0',
  mailUrl: mail ? `${origin}/inquiry/${no}` : '',
});
