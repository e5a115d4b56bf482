/*
 * Checks the inquiry services through the same kind of call that the app makes, from drawing a
 * number to the result of sending. Property inquiries are judged by their total and by the error
 * of each item, forms by the code and message of their validation. The last test turns to shops,
 * whose details and free call come from the agent services.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { agentServices } from './agents';
import { asker } from './ask';
import { inquiryServices } from './inquiries';

let ask: ReturnType<typeof asker>;
beforeEach(() => {
  ask = asker({ ...inquiryServices, ...agentServices });
});

const newNumber = async () => (await ask('getToiNoServiceByJSON')).ROOT.RESULT.REQUEST_NO;

describe('an inquiry about properties', () => {
  // The caller's own fields are spread last, so a test can replace the freshly drawn REQUEST_NO or
  // add others.
  const send = async (BUKKEN_NO: string, own = {}) =>
    (await ask('bukkenApiToiService', { BUKKEN_NO, REQUEST_NO: await newNumber(), ...own })).ROOT
      .RESULT;

  // The totals follow from the items: all accepted gives 000, one of three gives 200, none gives
  // 900.
  it.each([
    ['1301000010,1301000020', '000', ['', '']],
    ['1301000010,1309000170,1309000410', '200', ['', '902', '902']],
    ['1309000170,1309000420', '900', ['902', '902']],
  ])('%s gives %s', async (numbers, total, errors) => {
    const { TOTAL_RESULT_CODE, ITEM_LIST } = await send(numbers);
    expect(TOTAL_RESULT_CODE).toBe(total);
    expect(ITEM_LIST.ITEM.map((item: { ERROR_CODE: string }) => item.ERROR_CODE)).toEqual(errors);
  });

  it('answers about one property with a record instead of a list', async () => {
    expect((await send('1301000010')).ITEM_LIST.ITEM.CP_BUKKEN_NO).toBe('1301000010');
  });

  it('is refused as a whole when it is a double one, so that no partner hears of it', async () => {
    // The same property is accepted in the tests above, so its 902 here comes from the unknown
    // number alone.
    const { TOTAL_RESULT_CODE, ITEM_LIST } = await send('1301000010', { REQUEST_NO: 'unknown' });
    expect([TOTAL_RESULT_CODE, ITEM_LIST.ITEM.ERROR_CODE]).toEqual(['220', '902']);
  });

  it('takes its number until it was accepted once', async () => {
    const REQUEST_NO = await newNumber();
    const results = [];
    // The refused 900 leaves the number in place, the 000 uses it up, and the third send finds it
    // gone and gets 220.
    for (const numbers of ['1309000170', '1301000010', '1301000010']) {
      results.push((await send(numbers, { REQUEST_NO })).TOTAL_RESULT_CODE);
    }
    expect(results).toEqual(['900', '000', '220']);
  });
});

describe('the validation', () => {
  const about = (subject: string) =>
    `${subject}には機種依存文字は表示出来ませんので、ご使用にならないようお願いします。`;

  // '①' is U+2460, the start of one of the refused ranges. The given name '検証2' forces code 2,
  // which has no message.
  it.each([
    ['bukkenToiValidateService', { NAME_SEI: '山田' }, '0', ''],
    ['bukkenToiValidateService', { NAME_SEI: '①' }, '1', about('お名前')],
    ['bukkenToiValidateService', { CONTENTS: '1,09:㈱見本' }, '1', about('備考欄')],
    ['bukkenToiValidateService', { NAME_MEI: '検証2' }, '2', ''],
    ['fudousanToiValidateService', { naiyo: 'Ⅳ' }, '1', about('ご相談内容')],
    ['fudousanToiValidateService', { contact_time: '⑨時' }, '1', about('ご連絡可能な曜日・時間帯')],
  ])('%s answers %o with %s', async (service, form, CODE, VALIDATE_MESSAGE) => {
    expect((await ask(service, form)).ROOT.MAIN).toEqual({ CODE, VALIDATE_MESSAGE });
  });
});

describe('shops', () => {
  it('are unknown, without mail or with a dead free call, each on its own', async () => {
    const shop = async (KAILINKNO: string) =>
      (await ask('apKaiinDetailService', { KAILINKNO })).DATA.MAIN.MENU;
    expect(await shop('900004')).toEqual({ KAIIN_COUNT: '0' });
    expect((await shop('900002')).TENPO).toMatchObject({ DOMAIN_LIST: '', FREEDIAL_FLG: '0' });
    expect((await shop('900003')).TENPO.FREEDIAL_FLG).toBe('1');
    const call = await ask('getFreeDialService', { BUKKEN_NO: '1309000110' });
    expect(call.DATA.MAIN.TELNO).toBe('');
  });
});
