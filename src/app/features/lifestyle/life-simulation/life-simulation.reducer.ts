import { createReducer } from '@ngrx/store';

/** The budget simulator's saved items. */
export interface LifeSimulationState {
  lifeSimulationItems: unknown;
}

export const LifeSimulationInitialState: LifeSimulationState = { lifeSimulationItems: null };

export const LifeSimulationReducer = createReducer(LifeSimulationInitialState);
