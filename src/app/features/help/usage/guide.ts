import type { AppMode } from '@app/core/model/app-type';
import type { FaqTopic } from '../faq/answer';

/** One step of a guide. */
export interface UsageSection {
  title: string;
  picture: string;
  /** Where the picture is called something else than the step. */
  alt?: string;
  text: readonly string[];
  /** Small print, each with a label on its first line. */
  notes?: readonly string[];
  /** The question that tells more. */
  link?: { text: string; item: FaqTopic };
}

/** How the app is used in one mode. */
export interface UsageGuide {
  appType: AppMode;
  /** The name of the mode's tab, in two lines. */
  caption: readonly [string, string];
  sections: readonly UsageSection[];
}
