/*
 * Shows a plan's name in a field that can be edited in place and saves it on blur. Typed text
 * lives in a local signal that covers the plan's own name until it is reset to null. On blur, a
 * valid name goes to the store and an invalid one brings up an alert; either way the field then
 * falls back to the plan that the parent passes in.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { FormsModule, type ValidationErrors } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import type { SearchPlan } from '@app/core/model/search-plan';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { LeaveOnEnterDirective } from '@app/shared/ui/parts/leave-on-enter.directive';
import { PlanNameDirective } from '@app/shared/ui/parts/plan-name.directive';
import { UpdatePlanName } from '@app/state/app-search/app-search.actions';
import { formatSchoolName } from '@app/state/plan/format-school-name';

/** The name of a student's plan, below the school that it is for. Leaving the field saves it. */
@Component({
  selector: 'plan-name',
  imports: [FormsModule, IonIcon, LeaveOnEnterDirective, PlanNameDirective],
  template: `
    <p class="note">{{ schoolName(plan()) }}</p>
    <div class="edit">
      <input
        #field
        #name="ngModel"
        appPlanName
        leaveOnEnter
        aria-label="プラン名"
        enterkeyhint="done"
        [ngModel]="changedPlanName() ?? plan().planName"
        (ngModelChange)="changedPlanName.set($event)"
        (blur)="onCompleteChangePlanName(name.value, name.errors)"
      />
      <button
        class="icon-button"
        type="button"
        aria-label="プラン名を変更"
        (mousedown)="$event.preventDefault()"
        (click)="field.focus()"
      >
        <ion-icon name="pencil" />
      </button>
    </div>
    @if (firstError(name.errors); as error) {
      <p class="field__error">{{ error }}</p>
    }
  `,
  styleUrl: './plan-name.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PlanNameComponent {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);

  readonly plan = input.required<SearchPlan>();
  /**
   * What the user is typing. The plan may be renewed meanwhile, by a heart's late answer for one, but
   * when it gives way to another, what was meant for it goes too.
   */
  protected readonly changedPlanName = linkedSignal<string, string | null>({
    source: computed(() => this.plan().id),
    // Runs again only when the id differs, as a computed signal doesn't notify for an equal value.
    // Null means that nothing was typed, whereas an empty string counts as typed: the template's
    // ?? lets it stand, so the field can be cleared.
    computation: () => null,
  });
  protected readonly schoolName = formatSchoolName;

  protected firstError(errors: ValidationErrors | null): string | undefined {
    // The values of the errors are shown as they are, here and in the alert, so a validator on
    // this field has to give its message as the value. With several errors, the first key wins.
    return errors ? Object.values(errors)[0] : undefined;
  }

  protected onCompleteChangePlanName(name: string, errors: ValidationErrors | null): void {
    const content = this.firstError(errors);
    if (content) {
      // The rejected text stays in the field while the alert is open. Closing it sets the signal
      // to null, which brings back the plan's last name.
      this.modals
        .open(ModalAlertComponent, { data: { content }, cancelable: true })
        .afterClosed.pipe(take(1))
        .subscribe(() => this.changedPlanName.set(null));
      // Nothing is dispatched for an invalid name, so the store keeps the one it has.
      return;
    }
    // A copy, because the plan belongs to the parent. Only the ends are trimmed: " 夏 " is saved as
    // "夏", while blanks inside a name stay.
    const search = { ...this.plan(), planName: name.trim() };
    this.store.dispatch(UpdatePlanName({ payload: { search, updateFlg: true } }));
    // From here on the field shows plan().planName, so the saved name appears once the parent
    // passes the renewed plan in.
    this.changedPlanName.set(null);
  }
}
