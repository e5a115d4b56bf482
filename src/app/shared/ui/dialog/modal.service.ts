import { type ComponentRef, inject, Injectable, type Type } from '@angular/core';
import { firstValueFrom, take, takeUntil } from 'rxjs';
import { OverlayService, whenShown } from '../overlay.service';
import { deepEqual } from './deep-equal';
import { ModalConfig } from './modal-config';
import { ModalRef } from './modal-ref';

/** What a dialog takes and answers, as its class declares it. */
type DataOf<Dialog> = Dialog extends { config: ModalConfig<infer Data> } ? Data : undefined;
type AnswerOf<Dialog> = Dialog extends { ref: ModalRef<infer Answer> } ? Answer : void;

type ConfigArgument<Data> = undefined extends Data
  ? [config?: Partial<ModalConfig<Data>>]
  : [config: ModalConfig<Data>];

interface OpenModal {
  type: Type<unknown>;
  config: Partial<ModalConfig<unknown>>;
  ref: ModalRef<unknown>;
  component?: ComponentRef<unknown>;
}

/** Opens dialogs above the pages. A dialog receives its `ModalConfig` and `ModalRef` by injection. */
@Injectable({ providedIn: 'root' })
export class ModalService {
  private readonly overlays = inject(OverlayService);
  private openModals: OpenModal[] = [];

  /** An equal dialog that is still open answers again, so that a double tap shows one. */
  open<Dialog>(
    type: Type<Dialog>,
    ...[config = {}]: ConfigArgument<DataOf<Dialog>>
  ): ModalRef<AnswerOf<Dialog>> {
    const same = this.openModals.find(
      (modal) => modal.type === type && !modal.ref.isLeaving && deepEqual(config, modal.config),
    );
    return (same ?? this.create(type, config)).ref as ModalRef<AnswerOf<Dialog>>;
  }

  /**
   * Makes way for another page. Dialogs that must be answered stay, and so do those that belong to a
   * page, which will be covered with it.
   */
  dismissAll(): void {
    this.openModals.filter(({ config }) => !config.page).forEach(({ ref }) => ref.dismiss());
  }

  /** Resolves when no dialog fades any more, and what follows the end of those that did has begun. */
  async whenStill(): Promise<void> {
    const leaving = this.openModals.filter(({ ref }) => ref.isLeaving);
    await Promise.all(leaving.map(({ ref }) => firstValueFrom(ref.afterDestroyed)));
  }

  /** Resolves when the dialogs of this kind above all pages have been answered, or are gone. */
  async whenAnswered(kind: Type<unknown>): Promise<void> {
    const open = this.openModals.filter(({ type, config }) => type === kind && !config.page);
    await Promise.all(open.map(({ ref }) => firstValueFrom(ref.afterDestroyed)));
  }

  private create(type: Type<unknown>, config: OpenModal['config']): OpenModal {
    const ref = new ModalRef<unknown>();
    const modal: OpenModal = { type, config, ref };
    this.openModals.push(modal);
    ref.afterClosed.pipe(take(1)).subscribe(() => this.remove(modal));
    whenShown(config.page)
      .pipe(takeUntil(ref.afterClosed))
      .subscribe({
        next: () => this.show(modal),
        // The page has gone before it could show the dialog.
        complete: () => !modal.component && this.remove(modal),
      });
    return modal;
  }

  private show(modal: OpenModal): void {
    const { type, config, ref } = modal;
    const providers = [
      { provide: ModalConfig, useValue: config },
      { provide: ModalRef, useValue: ref },
    ];
    modal.component = this.overlays.create(type, providers, config.page);
    modal.component.onDestroy(() => this.remove(modal));
    modal.component.changeDetectorRef.detectChanges();
  }

  private remove(modal: OpenModal): void {
    if (!this.openModals.includes(modal)) return;
    this.openModals = this.openModals.filter((other) => other !== modal);
    modal.component?.destroy();
    modal.ref.destroyed();
  }
}
