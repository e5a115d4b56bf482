// @vitest-environment jsdom
import '@angular/compiler';
import { expect, it } from 'vitest';
import { ApiServiceId } from '../../src/app/core/api/api-service-id';
import { useAlteredReplies } from './altered-replies';
import { calls } from './calls';

/** Writes every list of a reply anew, and its counts of their entries. */
const rewrite = (reply: string, list: unknown, count?: string): string => {
  const changed = (value: unknown, name = ''): unknown => {
    if (Array.isArray(value)) return list;
    if (!value || typeof value !== 'object') return /count$/i.test(name) ? (count ?? value) : value;
    const entries = Object.entries(value).map(([key, child]) => [key, changed(child, key)]);
    return Object.fromEntries(entries);
  };
  return JSON.stringify(changed(JSON.parse(reply)));
};

/** A reply that has found nothing, in all forms in which a server may say so. */
const emptyForms = (reply: string): string[] => {
  if (!reply.startsWith('<'))
    return [[], '', {}, undefined].map((list) => rewrite(reply, list, '0'));
  const uncounted = reply.replace(/(?<=COUNT>)\d+/g, '0');
  return ['<$1></$1>', '<$1/>', ''].map((element) =>
    uncounted.replace(/<(TATEMONO_LIST|KEN|SCHOOL_LIST)>.*<\/\1>/s, element),
  );
};

/** Without stops there is no line, and a table without preferences would say that none is met. */
const failing: readonly ApiServiceId[] = [
  ApiServiceId.GetBusStopLocationService,
  ApiServiceId.GetBusStopLinkInfoService,
  ApiServiceId.GetBukkenKodawariJokenService,
];
const failed = { failed: expect.anything() };

const { record } = useAlteredReplies();

it.each(calls)('$service: an empty list is an answer in every form', async (call) => {
  const { reply, read } = await record(call);
  const forms = emptyForms(reply);
  // Some replies have no list.
  if (forms[0] === forms.at(-1)) return;
  const first = await read(forms[0]);
  if (failing.includes(call.service)) expect(first).toEqual(failed);
  else expect(first).not.toEqual(failed);
  for (const form of forms) expect(await read(form)).toEqual(first);
});

const counted = [
  // Its last page, which the pages before leave five rooms.
  ApiServiceId.GetRoomAggregateListService,
  ApiServiceId.GetRoomAggregateMapListService,
  ApiServiceId.FavoriteBukkenListAppService,
  ApiServiceId.GetPropertyListService,
];
it.each(counted)('%s: what is lost on the way is no empty answer', async (service) => {
  const { reply, read } = await record(calls.find((call) => call.service === service)!);
  expect(await read(rewrite(reply, []))).toEqual(failed);
  expect(await read(rewrite(reply, [{ unknown: 'field' }], '0'))).toEqual(failed);
});

it('takes no favourite for ended unless the server counts them', async () => {
  const service = ApiServiceId.FavoriteBukkenListAppService;
  const { reply, read } = await record(calls.find((call) => call.service === service)!);
  expect(await read(rewrite(reply, [], ''))).toEqual(failed);
});
