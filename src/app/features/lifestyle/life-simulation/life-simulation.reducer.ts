import { createReducer, on } from '@ngrx/store';
import { LoadedLifeSimulationData } from './life-simulation.actions';
import type { LifeSimulationItems } from './life-simulation-items';

/** The budget simulator's items as they were last loaded; saving leaves them alone. */
export interface LifeSimulationState {
  lifeSimulationItems: LifeSimulationItems | null;
}

export const LifeSimulationInitialState: LifeSimulationState = { lifeSimulationItems: null };

export const LifeSimulationReducer = createReducer(
  LifeSimulationInitialState,
  on(LoadedLifeSimulationData, (state, { payload: { contentsModel } }) => ({
    ...state,
    lifeSimulationItems: contentsModel?.LIFE_SIMULATION_ITEMS ?? null,
  })),
);
