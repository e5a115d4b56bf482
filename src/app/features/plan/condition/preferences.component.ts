/*
 * Lists the preferences by group and lets the user set a level for each. The level shown is read
 * from the edited plan in the store, and a change is dispatched back to it, so no choice is held
 * here.
 */
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { Store } from '@ngrx/store';
import { PlanConditionConstants } from '@app/core/constants/plan-condition';
import type { Preference } from '@app/features/rooms/preferences';
import { DarkModeService } from '@app/shared/ui/dark-mode.service';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import type { PlanningCheck } from '../plan-check/planning-check';
import { ShindanAdvicePipe } from '../plan-check/shindan-advice.pipe';
import { preferenceGroups, preferenceLevel, selectPreference } from '../preferences';
import { ConditionRowComponent } from './condition-row.component';

/** The rows of the preferences, each with a choice of how much it matters. */
@Component({
  selector: 'plan-preferences',
  imports: [ConditionRowComponent, IonButton, ShindanAdvicePipe],
  templateUrl: './preferences.component.html',
  styleUrl: './preferences.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PreferencesComponent {
  private readonly store = inject(Store);

  /** The questionnaire's answers while there is advice to give. */
  readonly answers = input<PlanningCheck | null>(null);

  private readonly search = this.store.selectSignal(AppSearchSelectors.getEditedPlan);
  /**
   * Undefined until the service has given its first value.
   */
  protected readonly isDarkMode = toSignal(inject(DarkModeService).getDarkModeFlag());
  /** Whoever makes a plan is told when to choose "できれば". */
  protected readonly showPossibleHelpMessage = linkedSignal(
    this.store.selectSignal(AppSearchSelectors.getNewPlanFlg),
  );

  /**
   * The same groups for every plan; only the levels within them come from the store.
   */
  protected readonly preferenceGroups = preferenceGroups;
  protected readonly modifiers = PlanConditionConstants.modifiers;

  /**
   * Takes the level from the plan at each call, so a dispatched change shows without further
   * steps.
   */
  protected levelOf({ code }: Preference): number {
    return preferenceLevel(this.search(), code);
  }

  protected onCheckKodawariSelected({ code }: Preference, event: Event): void {
    // The input's value is a string, while levels are numbers: '2' becomes 2 before it goes into
    // the plan.
    const level = Number((event.target as HTMLInputElement).value);
    this.store.dispatch(selectPreference(this.search(), code, level));
  }
}
