/*
 * Checks breakLines alone: a break tag and the line end after it count as two.
 */
import { breakLines } from './multi-lines.directive';

it.each([
  ['a<br />\nb', 'a\n\nb'],
  ['  a \r\n  b  ', 'a\nb'],
  ['a<br>b<br/ >c\rd', 'a\nb\nc\nd'],
  ['<b>a</b> b', '<b>a</b> b'],
])('breakLines of %j gives %j', (markup, lines) => {
  expect(breakLines(markup)).toBe(lines);
});
