/*
 * Defines the messages for saving and loading the budget simulator's record. A request goes to the
 * effects, which answer with the matching completed action.
 */
import { createAction, props } from '@ngrx/store';
import type { LifeSimulationItems } from './life-simulation-items';

/** The stored record of the articles' pages. */
export interface ContentsModel {
  /**
   * Effects write under this key and the reducer reads it, so after a renaming, records stored
   * earlier would load as null.
   */
  LIFE_SIMULATION_ITEMS: LifeSimulationItems;
}

export const SaveLifeSimulationData = createAction(
  '[LifeSimulation] Save Life Simulation Data',
  props<{ payload: { lifeSimulationItems: LifeSimulationItems } }>(),
);
export const SavedLifeSimulationData = createAction('[LifeSimulation] Saved Life Simulation Data');
export const LoadLifeSimulationData = createAction('[LifeSimulation] Load Life Simulation Data');
/** Without a record when none is stored. */
export const LoadedLifeSimulationData = createAction(
  '[LifeSimulation] Loaded Life Simulation Data',
  props<{ payload: { contentsModel: ContentsModel | null } }>(),
);
