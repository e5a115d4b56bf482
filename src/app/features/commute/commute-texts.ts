/*
 * Holds the wording, icons and markers for commute goals, one set for each type of app. Screens
 * call commuteTexts and use the result without asking who searches. Texts that depend on the goal
 * are functions of its zero-based number, the names and whether there may be several goals.
 */
import { AppType } from '@app/core/model/app-type';
import type { TransportType } from '@app/core/model/search-plan';
import { escapeMarkup } from '@app/shared/ui/dialog/escape-markup';
import type { IconName } from '@app/shared/ui/icons/icons';

/** How the screens speak of the goals, which depends on who searches. */
export interface CommuteTexts {
  /** Where the way leads to. */
  place: string;
  placeIcon: IconName;
  question: string;
  goalsTitle: string;
  goal: (number: number, names: readonly string[], isMultiple: boolean) => string;
  deletion: (number: number, names: readonly string[], isMultiple: boolean) => string;
  noOverlap: (partner: string) => readonly string[];
  noRooms: string;
  /** On the map; the second also marks a lone second goal. */
  markers: readonly [string, string];
}

const markerFolder = 'assets/common/img/repeat-place-end-term-time/';
const noRooms = '希望エリアが重なるエリアに物件がありません。';

/**
 * Shared by the two sets that speak of a destination; the student set brings its own.
 */
const goal = {
  place: '目的地',
  placeIcon: 'map-marker',
  question: '目的地まではどうやって行きますか？',
} satisfies Partial<CommuteTexts>;

const texts: Readonly<Record<string, CommuteTexts>> = {
  [AppType.Society]: {
    ...goal,
    goalsTitle: '勤務先・よく行く場所から探す',
    // A lone goal has no number; among several, number 1 gives "目的地２".
    goal: (number, _, isMultiple) => `目的地${isMultiple ? ['１', '２'][number] : ''}`,
    // Counts from one for the reader: number 0 is shown as 1.
    deletion: (number, _, isMultiple) =>
      `目的地${isMultiple ? number + 1 : ''}を削除します。<br />よろしいでしょうか？`,
    noOverlap: () => ['勤務先・よく行く場所のエリアが重なっていません。'],
    noRooms,
    markers: [`${markerFolder}icon_goal1_marker.svg`, `${markerFolder}icon_goal2_marker.svg`],
  },
  [AppType.Couple]: {
    ...goal,
    goalsTitle: 'ふたりの目的地から探す',
    goal: (number, names) => `${names[number]}の目的地`,
    // The text contains a line break tag and so is markup, which is why the name is escaped before
    // it goes in.
    deletion: (number, names) =>
      `${escapeMarkup(names[number])}の目的地を削除します。<br />よろしいでしょうか？`,
    noOverlap: (partner) => [`あなたと${partner}のエリアが重なっていません。`],
    noRooms: `ふたりの${noRooms}`,
    markers: [`${markerFolder}icon_your_marker.svg`, `${markerFolder}icon_partner_marker.svg`],
  },
  [AppType.Student]: {
    place: '学校',
    placeIcon: 'school',
    question: '希望する通学手段を選んでください',
    goalsTitle: '',
    goal: () => '学校',
    // Students get empty texts here and for a missing overlap.
    deletion: () => '',
    noOverlap: () => [],
    noRooms,
    markers: [
      'assets/common/img/bukken-detail/icon_school.svg',
      `${markerFolder}icon_partner_marker.svg`,
    ],
  },
};

/**
 * Looks at appType on each call and falls back to the Society set for a type without its own.
 */
export const commuteTexts = (): CommuteTexts => texts[appType] ?? texts[AppType.Society];

export const transportIcons: Readonly<Record<TransportType, string>> = {
  eki: 'train',
  walk: 'walk',
  bicycle: 'bicycle',
  moped: 'moped',
  car: 'car',
};
