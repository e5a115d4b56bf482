import { Subject, type Observable } from 'rxjs';

/**
 * One open dialog: the dialog reports here, and whoever opened it listens. The streams replay
 * nothing and never complete, so callers take the first value.
 */
export class ModalRef {
  private readonly closed = new Subject<void>();
  private readonly canceled = new Subject<void>();
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each dialog has its own answer
  private readonly confirmed = new Subject<any>();
  private readonly checked = new Subject<boolean>();
  private readonly call = new Subject<void>();
  private readonly shown = new Subject<void>();
  private readonly gone = new Subject<void>();

  /** The dialog has hidden, whatever hid it; it's removed at this moment. */
  readonly afterClosed: Observable<void> = this.closed;
  readonly afterCanceled: Observable<void> = this.canceled;
  /** The OK button, while the dialog starts to hide, with the chosen value if there is one. */
  readonly afterConfirmed = this.confirmed.asObservable();
  readonly afterCheckChanged: Observable<boolean> = this.checked;
  /** The call button of the telephone dialog. */
  readonly afterCalled: Observable<void> = this.call;
  readonly afterOpened: Observable<void> = this.shown;
  readonly afterDestroyed: Observable<void> = this.gone;

  close(): void {
    this.closed.next();
  }

  cancel(): void {
    this.canceled.next();
  }

  confirm(value?: unknown): void {
    this.confirmed.next(value);
  }

  checkChanged(isChecked: boolean): void {
    this.checked.next(isChecked);
  }

  called(): void {
    this.call.next();
  }

  opened(): void {
    this.shown.next();
  }

  destroyed(): void {
    this.gone.next();
  }
}
