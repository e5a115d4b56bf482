/** The app's modes, with the two values that stand for no mode and for all of them. */
export const AppType = {
  None: 'none',
  Common: 'common',
  Student: 'student',
  Society: 'society',
  Couple: 'couple',
} as const;
export type AppType = (typeof AppType)[keyof typeof AppType];

/** A mode that a user can live in: it has its own plans, pairing and facade. */
export type AppMode = typeof AppType.Student | typeof AppType.Society | typeof AppType.Couple;

export const appModes: readonly AppMode[] = [AppType.Student, AppType.Society, AppType.Couple];
