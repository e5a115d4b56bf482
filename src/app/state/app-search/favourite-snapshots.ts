/**
 * Keeps what a favourite looked like when it was added, so that it can still be shown once its
 * listing has ended. The consider box provides it; favourites work without one.
 */
export abstract class FavouriteSnapshots {
  /** Stores the snapshot of a property that became a favourite of the plan. */
  abstract coupleAddLocalDB(bukkenId: string, planId: string): void;
  abstract coupleDelLocalDB(bukkenId: string, planId: string): void;
}
