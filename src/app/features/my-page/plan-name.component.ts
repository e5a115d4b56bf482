import { ChangeDetectionStrategy, Component, effect, inject, input, signal } from '@angular/core';
import { FormsModule, type ValidationErrors } from '@angular/forms';
import { IonIcon } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import type { SearchPlan } from '@app/core/model/search-plan';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PlanNameDirective } from '@app/shared/ui/parts/plan-name.directive';
import { UpdatePlanName } from '@app/state/app-search/app-search.actions';
import { formatSchoolName } from '@app/state/plan/format-school-name';
import './icons';

/** The name of a student's plan, below the school that it is for. Leaving the field saves it. */
@Component({
  selector: 'plan-name',
  imports: [FormsModule, IonIcon, PlanNameDirective],
  template: `
    <p class="note">{{ schoolName(plan()) }}</p>
    <div class="edit">
      <input
        #field
        #name="ngModel"
        appPlanName
        aria-label="プラン名"
        enterkeyhint="done"
        [ngModel]="changedPlanName()"
        (ngModelChange)="changedPlanName.set($event)"
        (keydown.enter)="$any($event).isComposing || field.blur()"
        (blur)="onCompleteChangePlanName(name.errors)"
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
  protected readonly changedPlanName = signal('');
  protected readonly schoolName = formatSchoolName;

  constructor() {
    effect(() => this.resetPlanName());
  }

  protected firstError(errors: ValidationErrors | null): string | undefined {
    return errors ? Object.values(errors)[0] : undefined;
  }

  protected onCompleteChangePlanName(errors: ValidationErrors | null): void {
    const content = this.firstError(errors);
    if (content) {
      this.modals
        .open(ModalAlertComponent, { data: { content }, cancelable: true })
        .afterClosed.pipe(take(1))
        .subscribe(() => this.resetPlanName());
      return;
    }
    const planName = this.changedPlanName().trim();
    this.changedPlanName.set(planName);
    const search = { ...this.plan(), planName };
    this.store.dispatch(UpdatePlanName({ payload: { search, updateFlg: true } }));
  }

  private resetPlanName(): void {
    this.changedPlanName.set(this.plan().planName);
  }
}
