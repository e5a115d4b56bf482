import type { AppMode } from '@app/core/model/app-type';

/** What a link into the FAQ may name: three of its questions, or a section. */
export type FaqTopic = 'shindan' | 'gattido' | 'pairing' | 'inquiry';

/** Where links of the FAQ lead: a mode's usage guide, or a page of the portal. */
export type FaqTarget = AppMode | 'inquiry' | 'personalData';

/** A word of a text that leads on, inside the FAQ or out of it. */
export type FaqLink = { text: string } & ({ topic: FaqTopic } | { target: FaqTarget });

/** What an answer is made of, from top to bottom. */
export type AnswerBlock =
  | { kind: 'text' | 'note' | 'point'; parts: readonly (string | FaqLink)[] }
  | { kind: 'heading' | 'title'; text: string }
  | { kind: 'list'; items: readonly string[] }
  | { kind: 'picture'; src: string; alt: string; caption?: string }
  /** The buttons that bring a lost pairing back. */
  | { kind: 'pairingButtons' };

export interface Question {
  question: string;
  answer: readonly AnswerBlock[];
  topic?: FaqTopic;
}

export interface FaqSection {
  heading: string;
  questions: readonly Question[];
  topic?: FaqTopic;
}

type Parts = (string | FaqLink)[];

/** A paragraph. A line break in a text is one on the screen too. */
export const text = (...parts: Parts): AnswerBlock => ({ kind: 'text', parts });
/** Small print. */
export const note = (...parts: Parts): AnswerBlock => ({ kind: 'note', parts });
/** A paragraph behind a check mark. */
export const point = (...parts: Parts): AnswerBlock => ({ kind: 'point', parts });
export const heading = (text: string): AnswerBlock => ({ kind: 'heading', text });
/** The heading of some points. */
export const title = (text: string): AnswerBlock => ({ kind: 'title', text });
export const list = (...items: string[]): AnswerBlock => ({ kind: 'list', items });
export const picture = (file: string, alt: string, caption: string): AnswerBlock => ({
  kind: 'picture',
  src: `assets/common/img/common-parts/part-faq/${file}`,
  alt,
  caption,
});
