import type { AppMode } from '../model/app-type';

/**
 * Short names of floor plans by their code, for a plan's summary. The key "other" stands for
 * every floor plan that has no entry of its own.
 */
export interface MadoriConstants {
  readonly displayMadoriMap: Readonly<Record<string, string>>;
}

const smallFloorPlans = {
  km002: 'ワンルーム',
  km003: '1K',
  km004: '1DK',
  km005: '1LDK',
};

export const CoupleMadoriConstants: MadoriConstants = {
  displayMadoriMap: {
    ...smallFloorPlans,
    km008: '2K',
    km009: '2DK',
    km010: '2LDK',
    km013: '3K',
    km014: '3DK',
    km015: '3LDK以上',
  },
};

export const StudentMadoriConstants: MadoriConstants = {
  displayMadoriMap: { ...smallFloorPlans, other: 'その他' },
};

export const SocietyMadoriConstants: MadoriConstants = StudentMadoriConstants;

export type PlanSection = 'area' | 'price' | 'condition';

/**
 * The order of a plan's sections in each mode: that in which a new plan is made, and that of My page and
 * the side menu.
 */
export const planSections: Readonly<Record<AppMode, readonly PlanSection[]>> = {
  couple: ['area', 'price', 'condition'],
  student: ['condition', 'area', 'price'],
  society: ['price', 'condition', 'area'],
};
