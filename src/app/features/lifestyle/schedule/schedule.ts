/** What the schedule is made of. Pictures lie in the article's folder. */
export type ScheduleBlock =
  /** A band that begins some months; `months` is read out for its picture. */
  | { kind: 'phase'; picture: string; months: string; heading: string }
  | { kind: 'picture'; file: string; caption: string }
  /** One line that sums a step up. */
  | { kind: 'catch' | 'text'; text: string }
  | ({ kind: 'section' } & ScheduleSection);

/** More to know, folded up: one of cards, a checklist or a single paragraph. */
export interface ScheduleSection {
  heading: string;
  cards?: readonly { icon: string; heading: string; text: string }[];
  checklist?: readonly string[];
  point?: string;
}

export interface SchedulePanel {
  heading: string;
  /** Stand left and right of the heading of a tab. */
  icons?: readonly [string, string];
  blocks: readonly ScheduleBlock[];
}

export const phase = (picture: string, months: string, heading: string): ScheduleBlock => ({
  kind: 'phase',
  picture,
  months,
  heading,
});
export const picture = (file: string, caption: string): ScheduleBlock => ({
  kind: 'picture',
  file,
  caption,
});
export const catchLine = (text: string): ScheduleBlock => ({ kind: 'catch', text });
export const text = (text: string): ScheduleBlock => ({ kind: 'text', text });
