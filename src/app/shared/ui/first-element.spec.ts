/*
 * Checks with hand-filled query lists that the callbacks run once, and only when there is
 * something to deliver.
 */
import { ElementRef, QueryList } from '@angular/core';
import { whenFirstChild, whenFirstElement } from './first-element';

it('runs once with the first entry, at once or as soon as there is one', () => {
  const query = new QueryList<string>();
  const found: string[] = [];
  const change = (...entries: string[]) => {
    query.reset(entries);
    query.notifyOnChanges();
  };
  whenFirstChild(query, (child) => found.push(`waited for ${child}`));
  expect(found).toEqual([]);
  change('a', 'b');
  whenFirstChild(query, (child) => found.push(child));
  // Both callbacks have had their entry by now, so this change must reach neither.
  change('c');
  expect(found).toEqual(['waited for a', 'a']);
});

it('waits while the first entry has no element', () => {
  const query = new QueryList<ElementRef<string>>();
  const found: string[] = [];
  // An entry whose element is null must count as nothing found.
  query.reset([new ElementRef(null as unknown as string)]);
  whenFirstElement(query, (element) => found.push(element));
  query.reset([new ElementRef('a')]);
  query.notifyOnChanges();
  expect(found).toEqual(['a']);
});
