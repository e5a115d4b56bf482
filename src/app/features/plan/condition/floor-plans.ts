import type { KihonJokenItem } from '@app/core/model/search-plan';
import type { CheckBox } from './check-boxes.component';

const smallOnes = ['km002', 'km003'];
const forTwo = ['km004', 'km005', 'km008', 'km009'];
const large = ['km010', 'km013', 'km014'];
const largest = ['km015', 'km018', 'km019', 'km021'];

/** The floor plans behind the boxes that stand for several. */
const codesOfBox: Readonly<Record<string, readonly string[]>> = {
  1: smallOnes,
  2: forTwo,
  3: large,
  4: largest,
  other: [...forTwo.slice(2), ...large, ...largest],
};

/** Boxes side by side, behind one that ticks them all where there is one. */
export interface FloorPlanLine {
  all?: CheckBox;
  boxes: CheckBox[];
}

/** What a box changes in the plan: it ticks or clears a whole group, or turns one item over. */
export const floorPlanChange = (
  value: string,
  isTicked: boolean,
): { cds: string[]; all?: number } =>
  value in codesOfBox ? { cds: [...codesOfBox[value]], all: isTicked ? 1 : 0 } : { cds: [value] };

/** The boxes of a mode. Couples choose among larger homes, the others have one box for them. */
export const floorPlanLines = (
  items: readonly KihonJokenItem[],
  names: Readonly<Record<string, string>>,
): FloorPlanLine[] => {
  const isSelected = (code: string) =>
    items.some(({ CD, SELECTED }) => CD[0] === code && SELECTED[0] === 1);
  const box = (code: string, value = code): CheckBox => ({
    value,
    label: names[value] ?? names[code],
    checked: isSelected(code),
  });
  if (names['other']) {
    return [
      {
        boxes: [
          ...[...smallOnes, ...forTwo.slice(0, 2)].map((code) => box(code)),
          box('km009', 'other'),
        ],
      },
    ];
  }
  const groups = [smallOnes, forTwo, large].map((codes, index) => ({
    all: {
      value: `${index + 1}`,
      label: `${codes.map((code) => names[code]).join('・')}をまとめて選ぶ`,
      checked: codes.every(isSelected),
    },
    boxes: codes.map((code) => box(code)),
  }));
  return [...groups, { boxes: [box('km015', '4')] }];
};
