/*
 * Takes inquiries about properties and shops, judges their free texts beforehand and tells a
 * paired partner when one is complete. A number from getToiNoServiceByJSON waits in
 * state.requestNumbers; sending looks it up there, and keep removes it once an inquiry is stored.
 * The validation touches neither numbers nor inquiries, so sending does not depend on it. Results
 * are told by codes in the reply rather than by thrown errors, apart from what the token check may
 * do.
 */
import { InfoClass } from '../../src/app/core/constants/notices';
import { notify } from '../notices';
import { currentOf, isPaired, partnerOf } from '../pairings';
import { dataReply } from '../replies';
import type { Call, Context, Services } from '../service';
import { compactTime } from '../time';
import { isListed } from '../world/search';
import { checkToken } from './tokens';

/** Characters that only some systems can show, such as "①", "Ⅳ", "㈱" and "㎡". */
const machineDependent = /[\u2160-\u217f\u2460-\u24ff\u3200-\u33ff№℡〝〟]/;
const complaint = (subject: string) =>
  `${subject}には機種依存文字は表示出来ませんので、ご使用にならないようお願いします。`;

/** Judges a form; `subjects` names its free texts as the messages call them. */
const validate = (call: Call, givenName: string, subjects: Record<string, string[]>) => {
  const answer = (CODE: string, VALIDATE_MESSAGE: string | string[]) => ({
    ROOT: { MAIN: { CODE, VALIDATE_MESSAGE } },
  });
  // Two given names let tests reach what a form alone never causes.
  if (call.get(givenName) === '検証1') {
    // Two messages at once show the list form of VALIDATE_MESSAGE.
    return answer('1', ['検証用のメッセージ1です。', '検証用のメッセージ2です。']);
  }
  if (call.get(givenName) === '検証2') return answer('2', '');
  // A subject complains once even if several of its fields hold such a character, so '①' in both
  // names gives one message for お名前. The pattern has no g flag, so test carries no position over
  // from one field to the next.
  const messages = Object.entries(subjects)
    .filter(([, names]) => names.some((name) => machineDependent.test(call.get(name))))
    .map(([subject]) => complaint(subject));
  if (messages.length === 0) return answer('0', '');
  // A single message goes out as plain text and only several as a list, so readers must handle
  // both forms.
  return answer('1', messages.length === 1 ? messages[0] : messages);
};

/** Free text may ask for a result that is hard to reach otherwise. */
const requestedResult = (text: string) => /send(2[012]0|900)/.exec(text)?.[1];

/** Hands the form to the agents, whom the control page shows. */
const keep = ({ state }: Context, call: Call, kind: string, requestNo: string, names: string[]) => {
  // Removing the number makes it good for one stored inquiry; a repeated send no longer finds it
  // and gets 220.
  state.requestNumbers.delete(requestNo);
  const form = Object.fromEntries(names.map((name) => [name, call.get(name)]));
  const inquiry = { kind, mode: call.mode, at: new Date().toISOString(), ...form };
  // The stored object itself is returned, not a copy, so the caller can still correct its fields.
  state.inquiries.push(inquiry);
  return inquiry;
};

/**
 * These names decide what is kept from a property inquiry. A field that is not listed is still in
 * the call but never reaches state.inquiries.
 */
const propertyForm = [
  'REQUEST_NO',
  'BUKKEN_NO',
  'NAME_SEI',
  'NAME_MEI',
  'CONTENTS',
  'TEL1',
  'TEL2',
  'TEL3',
  'EMAIL',
  'MAIL_TO_USER',
  'CONTACT_CHK',
  'HOPE_INTO',
];
const shopForm = [
  'request_no',
  'cp_kai_linkno',
  'sei',
  'mei',
  'contents',
  'naiyo',
  'tel1',
  'tel2',
  'tel3',
  'email',
  'contact_time',
  'mail_to_user',
  'visit_datetime',
];

export const inquiryServices: Services = {
  bukkenToiValidateService: (call) =>
    validate(call, 'NAME_MEI', { お名前: ['NAME_SEI', 'NAME_MEI'], 備考欄: ['CONTENTS'] }),

  fudousanToiValidateService: (call) =>
    validate(call, 'mei', {
      お名前: ['sei', 'mei'],
      ご相談内容: ['naiyo'],
      'ご連絡可能な曜日・時間帯': ['contact_time'],
    }),

  getToiNoServiceByJSON: (_call, { state }) => {
    // The counter rises before it is used: after 41 the next number is Q0000000042. It is shared
    // state, so the numbers need not follow each other without gaps.
    const REQUEST_NO = `Q${String(++state.lastId).padStart(10, '0')}`;
    state.requestNumbers.add(REQUEST_NO);
    return {
      ROOT: {
        RESULT: {
          REQUEST_NO,
          TRANSACTION_TOKEN: crypto.randomUUID(),
          TIMESTAMP: compactTime(Date.now()),
        },
      },
    };
  },

  bukkenApiToiService: (call, context) => {
    const { state, world } = context;
    const REQUEST_NO = call.get('REQUEST_NO');
    const isKnown = state.requestNumbers.has(REQUEST_NO);
    // A result named in CONTENTS wins over the check of the number, so "send900" gives 900 even
    // for a known one. If this stays undefined, the items decide the total.
    const refusal = requestedResult(call.get('CONTENTS')) ?? (isKnown ? undefined : '220');
    const items = call
      .get('BUKKEN_NO')
      .split(',')
      .map((no) => {
        // A number that the world does not know gives undefined here and ends as 902, like a
        // property that is no longer listed.
        const property = world.byNumber.get(no);
        // The app tells the partner of every item without an error, whatever the total says.
        const accepted =
          !refusal &&
          property &&
          isListed(context, property) &&
          !property.room.special.inquiryRefused;
        return {
          CP_BUKKEN_NO: no,
          RESULT_CODE: accepted ? '000' : '900',
          ERROR_CODE: accepted ? '' : '902',
        };
      });
    const accepted = items.filter(({ RESULT_CODE }) => RESULT_CODE === '000');
    // Splitting even an empty text gives one item, so the list is never empty and the two
    // comparisons cannot both hold. Two accepted of three give 200.
    const byItems =
      accepted.length === 0 ? '900' : accepted.length === items.length ? '000' : '200';
    const total = refusal ?? byItems;
    // Other totals store nothing and leave the number usable for another try.
    if (total === '000' || total === '200') {
      // keep has stored BUKKEN_NO as it was sent; this overwrites it with the accepted numbers. If
      // the second of '1301000010,1309000170' is refused, only '1301000010' remains.
      Object.assign(keep(context, call, 'property', REQUEST_NO, propertyForm), {
        BUKKEN_NO: accepted.map(({ CP_BUKKEN_NO }) => CP_BUKKEN_NO).join(),
      });
    }
    return {
      ROOT: {
        RESULT: {
          TOTAL_RESULT_CODE: total,
          REQUEST_NO,
          VALIDATE_MESSAGE: total === '210' ? '入力内容をご確認ください。' : '',
          // A single item stands alone, as in the XML that this service once answered.
          ITEM_LIST: { ITEM: items.length === 1 ? items[0] : items },
        },
      },
    };
  },

  fudousanToiService: (call, context) => {
    const requestNo = call.get('request_no');
    const known = context.state.requestNumbers.has(requestNo);
    const total = requestedResult(call.get('naiyo')) ?? (known ? '000' : '220');
    // Only 000 stores a shop inquiry and uses up its number, since a single shop has no partial
    // success.
    if (total === '000') keep(context, call, 'shop', requestNo, shopForm);
    return { ROOT: { RESULT: { TOTAL_RESULT_CODE: total } } };
  },

  pushNotifyToiService: (call, context) => {
    checkToken(call, context);
    const { state } = context;
    const sender = call.get('SEND_UUID');
    const pairing = currentOf(state, call.mode, sender);
    // A sender without a finished pairing still gets 200, only nobody is notified.
    if (pairing && isPaired(pairing)) {
      notify(state, partnerOf(pairing.record, sender), InfoClass.InquiryCompleted);
    }
    return dataReply({}, '200');
  },
};
