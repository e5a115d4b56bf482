/*
 * Lets the user mark one of the plans, then switch to it, delete one or ask for a new one. Marking
 * stays local to the dialog; the store changes only through ChangePlan and DeletePlan. A deletion
 * runs from deletePlan, which asks for confirmation, to startDeletion, which listens for the
 * outcome, dispatches, and announces a success. Plans are remembered by id and turned into a
 * position only when one is needed, because positions shift whenever a plan disappears.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, take } from 'rxjs';
import type { SearchPlan } from '@app/core/model/search-plan';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalConfirmComponent } from '@app/shared/ui/dialog/confirm.modal';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { escapeMarkup } from '@app/shared/ui/dialog/escape-markup';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { schoolNameMarkup } from '@app/shared/ui/pipes/school-name-markup';
import { AppSelectors } from '@app/state/app/app.selectors';
import {
  ChangePlan,
  DeletePlan,
  FailedSetPlanData,
  SucceedDeletePlan,
} from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { isBegun, maxPlans } from '@app/state/plan/plan-lists';

/** Lists a student's plans to switch to or delete. Confirms when the user wants a new one. */
@Component({
  selector: 'modal-plan-switching',
  imports: [MarkupDirective, DialogComponent, IonButton, IonIcon],
  templateUrl: './plan-switching.modal.html',
  styleUrl: './plan-switching.modal.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModalPlanSwitchingComponent {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly modalService = inject(ModalService);
  private readonly ref: ModalRef<void> = inject(ModalRef);

  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  protected readonly planArray = this.store.selectSignal(AppSearchSelectors.getSearchArray);
  protected readonly selectSearchIndex = this.store.selectSignal(AppSearchSelectors.getSelectIndex);

  /** The plan itself is marked, since a deletion moves the positions. */
  private readonly markedId = signal<string | null>(null);
  /** The marked row; the plan in use until the user marks one, and again when that one is gone. */
  protected readonly currentPlanIndex = computed(() => {
    // With plans A, B and C and B marked, deleting A moves the result from 1 to 0. Deleting B
    // gives -1, and the selected index of the store takes over.
    const index = this.planArray().findIndex(({ id }) => id === this.markedId());
    return index < 0 ? this.selectSearchIndex() : index;
  });

  protected readonly maxPlans = maxPlans;
  protected readonly isBegun = isBegun;
  protected readonly schoolName = schoolNameMarkup;

  protected selectPlan(index: number): void {
    this.markedId.set(this.planArray()[index].id);
  }

  /**
   * Closes without confirming the ref, which is what addPlan uses to tell the opener that a new
   * plan is wanted.
   */
  protected changePlan(dialog: DialogComponent): void {
    void dialog.hide();
    this.store.dispatch(
      ChangePlan({ payload: { user: this.user(), selectIndex: this.currentPlanIndex() } }),
    );
  }

  protected addPlan(dialog: DialogComponent): void {
    void dialog.hide();
    this.ref.confirm();
  }

  protected deletePlan(index: number): void {
    // The plan is taken now, not its index, since the list may change while the confirmation is
    // open.
    const plan = this.planArray()[index];
    // The title is markup, joined with line breaks, so the name that the user typed has to be
    // escaped.
    this.modalService
      .open(ModalConfirmComponent, {
        data: {
          title: [
            `${escapeMarkup(plan.planName)}を削除します。`,
            '本当に削除してもよろしいですか？',
            '削除すると「ルミナ！」も削除されます。',
          ].join('<br />'),
          okText: '削除',
        },
        titleAlignLeft: true,
        titleFontSizeLarge: true,
        titleFontWeightNormal: true,
        cancelable: true,
      })
      .afterConfirmed.pipe(take(1))
      .subscribe(() => this.startDeletion(plan));
  }

  private startDeletion(plan: SearchPlan): void {
    // Looked up anew at each call: a plan that stood at 2 is sent as 1 if the one at 0 has gone by
    // then. It gives -1 once the plan is deleted.
    const position = () => this.planArray().findIndex(({ id }) => id === plan.id);
    // Subscribed before the dispatch, because Actions doesn't replay what it has already emitted.
    // NgRx runs the reducers before it passes an action on here, so on success the list already
    // lacks the plan. The last filter stands after take(1) on purpose: a failure of this plan uses
    // up the one action and ends the wait silently. Placed before it, the filter would leave the
    // subscription waiting after a failure.
    this.actions$
      .pipe(
        ofType(SucceedDeletePlan, FailedSetPlanData),
        // Uploads, and another plan's deletion, may end first.
        filter((action) =>
          action.type === FailedSetPlanData.type ? action.planId === plan.id : position() < 0,
        ),
        take(1),
        filter(({ type }) => type === SucceedDeletePlan.type),
      )
      .subscribe(() =>
        this.modalService.open(ModalAlertComponent, {
          data: { content: `${escapeMarkup(plan.planName)}を削除しました。` },
          cancelable: true,
        }),
      );
    this.store.dispatch(DeletePlan({ payload: { user: this.user(), selectIndex: position() } }));
  }
}
