/*
 * Edits the user's own name in place and keeps it in step with the store. `changedName` holds what
 * the field shows, `previousName` what to go back to, and `isEditing` decides whether a name from
 * the store may replace the text. Leaving the field checks the name, then either dispatches an
 * update or tells what is wrong and restores the previous name. Destruction during editing saves a
 * valid name, too.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { distinctUntilChanged, filter, map, merge, take } from 'rxjs';
import type { AppMode } from '@app/core/model/app-type';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { LeaveOnEnterDirective } from '@app/shared/ui/parts/leave-on-enter.directive';
import { UpdateCouplingAction } from '@app/state/coupling/coupling.actions';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { checkNickname } from './nickname';

/** The user's own name as the partner sees it. It's changed in place, and saved on leaving it. */
@Component({
  selector: 'app-own-name',
  imports: [IonIcon, LeaveOnEnterDirective],
  template: `
    <label>
      <span class="text" [attr.data-text]="changedName()">
        <input
          aria-label="あなたの名前"
          autocomplete="nickname"
          enterkeyhint="done"
          leaveOnEnter
          [value]="changedName()"
          (input)="changedName.set($any($event.target).value)"
          (focus)="isEditing = true"
          (blur)="onCompleteChange()"
        />
      </span>
      さん
      <ion-icon name="pencil" />
    </label>
  `,
  styleUrl: './own-name.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OwnNameComponent implements OnInit {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly couplings = this.store.selectSignal(CouplingSelectors.getCouplings);

  readonly appType = input.required<AppMode>();
  private readonly self = computed(() => this.couplings()[this.appType()].self);

  /** The last name that the server has, or is about to have. */
  private previousName = 'あなた';
  protected readonly changedName = signal(this.previousName);
  protected isEditing = false;

  ngOnInit(): void {
    const appType = this.appType();
    // A failed update need not change the data of the pairing, so the failure itself has to bring
    // the stored name back. The errors of reading lie in the same object, hence the comparison of
    // `update` alone: a new read error doesn't count as another failed update.
    const failure$ = this.store.select(CouplingSelectors.getErrors).pipe(
      map(({ update }) => update),
      distinctUntilChanged(),
      filter((failure) => failure?.appType === appType),
    );
    merge(this.store.select(CouplingSelectors.getCouplingData({ appType })), failure$)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.takeStoredName());
    // The phone's back key takes the page away without leaving the field.
    this.destroyRef.onDestroy(() => {
      // After a blur `isEditing` is false, so a name that was already sent isn't sent again. An
      // invalid one is dropped without a dialog.
      if (this.isEditing && this.self() && !checkNickname(this.changedName())) this.save();
    });
  }

  protected onCompleteChange(): void {
    this.isEditing = false;
    const error = checkNickname(this.changedName());
    if (error) {
      // The rejected text stays in the field until the dialog has closed.
      this.modals
        .open(ModalAlertComponent, { data: { content: error.message }, cancelable: true })
        .afterClosed.pipe(take(1))
        .subscribe(() => this.changedName.set(this.previousName));
      return;
    }
    this.save();
  }

  private save(): void {
    const name = this.changedName().trim();
    // Taken over before the server has answered. If the update fails, `takeStoredName` goes back
    // to the name in the store.
    this.previousName = name;
    this.changedName.set(name);
    // The other fields of `self` are sent along unchanged; only the name is replaced.
    const payload = { appType: this.appType(), self: { ...this.self(), name } };
    this.store.dispatch(UpdateCouplingAction({ payload }));
  }

  /** Whoever is typing goes on undisturbed. */
  private takeStoredName(): void {
    // A missing or empty stored name leaves the previous one in place, which is 'あなた' at first.
    // The fallback is renewed even during editing, so a name rejected later gives way to the
    // latest stored one.
    this.previousName = this.self()?.name || this.previousName;
    if (!this.isEditing) this.changedName.set(this.previousName);
  }
}
