// @vitest-environment jsdom
import '@angular/compiler';
import { isDeepStrictEqual } from 'node:util';
import { expect, it } from 'vitest';
import { ApiServiceId } from '../../src/app/core/api/api-service-id';
import { useAlteredReplies } from './altered-replies';
import { calls } from './calls';

/** What may stand in the place of a value. In XML null is an element that is missing. */
const oddValues = [null, '', 7, 'odd'];

/** A reply with one odd value. */
interface OddReply {
  /** Which value is odd. */
  name: string;
  text: string;
  /** Whether it lies in one record of several. */
  isOneOfMany: boolean;
  /** Whether the value had a list, which is gone with it. */
  hadList: boolean;
}

const hasList = (value: unknown): boolean =>
  Array.isArray(value) ||
  (!!value && typeof value === 'object' && Object.values(value).some(hasList));

/** One for each value of a reply; of each list the first entry is changed. */
const oddJson = (text: string): OddReply[] => {
  const reply = { root: JSON.parse(text) as unknown };
  const replies: OddReply[] = [];
  const visit = (parent: object, key: string, path: string, isOneOfMany: boolean): void => {
    const place = parent as Record<string, unknown>;
    const value = place[key];
    for (const odd of oddValues) {
      place[key] = odd;
      const name = `${path} = ${JSON.stringify(odd)}`;
      const changed = JSON.stringify(reply.root);
      replies.push({ name, text: changed, isOneOfMany, hadList: hasList(value) });
    }
    place[key] = value;
    if (!value || typeof value !== 'object') return;
    const isMany = isOneOfMany || (Array.isArray(value) && value.length > 1);
    const keys = Array.isArray(value) ? Object.keys(value).slice(0, 1) : Object.keys(value);
    keys.forEach((child) => visit(value, child, `${path}.${child}`, isMany));
  };
  Object.keys(reply.root as object).forEach((name) =>
    visit(reply.root as object, name, name, false),
  );
  return replies;
};

/** Two entries of each list do, and long replies take their time to be parsed. */
const shortenXml = (text: string): string => {
  const reply = new DOMParser().parseFromString(text, 'text/xml');
  for (const element of [...reply.querySelectorAll('*')]) {
    const alike = [...(element.parentElement?.children ?? [])].filter(
      ({ tagName }) => tagName === element.tagName,
    );
    if (alike.indexOf(element) > 1) element.remove();
  }
  return reply.documentElement.outerHTML;
};

const oddXml = (text: string): OddReply[] => {
  const reply = new DOMParser().parseFromString(text, 'text/xml');
  const replies: OddReply[] = [];
  const visit = (element: Element, path: string, isOneOfMany: boolean): void => {
    const children = [...element.children];
    for (const odd of oddValues) {
      const changed = element.cloneNode() as Element;
      changed.textContent = String(odd);
      if (odd === null) element.replaceWith(reply.createComment(''));
      else element.replaceWith(changed);
      const hadList = children.some((child) => child.children.length);
      const name = `${path} = ${JSON.stringify(odd)}`;
      replies.push({ name, text: reply.documentElement.outerHTML, isOneOfMany, hadList });
      (odd === null ? findComment(reply) : changed).replaceWith(element);
    }
    const names = new Set(children.map(({ tagName }) => tagName));
    for (const name of names) {
      const alike = children.filter(({ tagName }) => tagName === name);
      visit(alike[0], `${path}.${name}`, isOneOfMany || alike.length > 1);
    }
  };
  [...reply.documentElement.children].forEach((child) => visit(child, child.tagName, false));
  return replies;
};
const findComment = (document: Document): Comment =>
  document.createTreeWalker(document, NodeFilter.SHOW_COMMENT).nextNode() as Comment;

/** In which lists the other entries have to be there still: none in a list that was odd itself. */
type Checked = 'all lists' | 'the outermost list' | 'no list';

/** Where a value is of another kind than the good one, or has lost more than what was odd. */
const lossesOf = (good: unknown, value: unknown, checked: Checked, path = ''): string[] => {
  // Types tell where a value may be undefined.
  if (value === undefined || good === undefined) return [];
  if (typeof good !== typeof value || (value === null && good !== null) || Number.isNaN(value)) {
    return [`${path} is ${value}`];
  }
  if (Array.isArray(good)) {
    const entries = value as unknown[];
    const isChecked = checked !== 'no list' && good.length > 1;
    const isComplete = good
      .slice(1)
      .every((entry) => entries.some((each) => isDeepStrictEqual(each, entry)));
    if (isChecked && !isComplete) return [`${path} has lost others`];
    const inside = isChecked && checked === 'the outermost list' ? 'no list' : checked;
    return entries.length < good.length ? [] : lossesOf(good[0], entries[0], inside, `${path}.0`);
  }
  if (!good || typeof good !== 'object') return [];
  return Object.entries(good).flatMap(([name, child]) =>
    lossesOf(child, (value as Record<string, unknown>)[name], checked, `${path}.${name}`),
  );
};

/** A failure ends the wait. Some services say by null or an empty text that there is nothing. */
const isRefusal = (result: unknown): boolean =>
  result === null || result === '' || (typeof result === 'object' && 'failed' in result);

/** Everything that a shop's page shows is required, so there one odd value may well cost the page. */
const tolerant = calls.filter(({ service }) => service !== ApiServiceId.ApKaiinDetailService);

const { record } = useAlteredReplies();

it.each(tolerant)('$service: an odd value costs no other', { timeout: 20_000 }, async (call) => {
  const { reply, read } = await record(call);
  const isXml = reply.startsWith('<');
  const text = isXml ? shortenXml(reply) : reply;
  const good = await read(text);
  const found: string[] = [];
  for (const odd of isXml ? oddXml(text) : oddJson(text)) {
    const result = await read(odd.text);
    const others = odd.isOneOfMany ? 'the outermost list' : 'no list';
    const losses = !isRefusal(result)
      ? lossesOf(good, result, odd.hadList ? others : 'all lists')
      : odd.isOneOfMany
        ? ['all is lost']
        : [];
    found.push(...losses.map((loss) => `${odd.name}: ${loss}`));
  }
  expect(found).toEqual([]);
});
