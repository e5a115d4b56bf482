import { type Observable, Subject } from 'rxjs';

/**
 * One open dialog: the dialog reports here, and whoever opened it listens. The streams replay
 * nothing and never complete, so callers take the first value. A dialog declares what its OK button
 * answers by a public member: `readonly ref: ModalRef<number> = inject(ModalRef)`.
 */
export class ModalRef<Answer = void> {
  private readonly closed = new Subject<void>();
  private readonly canceled = new Subject<void>();
  private readonly confirmed = new Subject<Answer>();
  private readonly checked = new Subject<boolean>();
  private readonly call = new Subject<void>();
  private readonly gone = new Subject<void>();
  private readonly dismissal = new Subject<void>();

  /** The dialog has hidden, whatever hid it; it's removed at this moment. */
  readonly afterClosed: Observable<void> = this.closed;
  readonly afterCanceled: Observable<void> = this.canceled;
  /** The OK button, while the dialog starts to hide, with the chosen value if there is one. */
  readonly afterConfirmed: Observable<Answer> = this.confirmed;
  readonly afterCheckChanged: Observable<boolean> = this.checked;
  /** The call button of the telephone dialog. */
  readonly afterCalled: Observable<void> = this.call;
  readonly afterDestroyed: Observable<void> = this.gone;
  /** For the dialog itself: it shall go, unless it must be answered. */
  readonly dismissal$: Observable<void> = this.dismissal;
  /** Whether it fades already. Whoever asks for an equal dialog from now on needs a new one. */
  isLeaving = false;

  dismiss(): void {
    this.dismissal.next();
  }

  close(): void {
    this.closed.next();
  }

  cancel(): void {
    this.canceled.next();
  }

  confirm(value: Answer): void {
    this.confirmed.next(value);
  }

  checkChanged(isChecked: boolean): void {
    this.checked.next(isChecked);
  }

  called(): void {
    this.call.next();
  }

  destroyed(): void {
    this.gone.next();
  }
}
