import { type ComponentRef, inject, Injectable, type Type } from '@angular/core';
import { take } from 'rxjs';
import { OverlayService } from '../overlay.service';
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
  config: object;
  ref: ModalRef<unknown>;
  component: ComponentRef<unknown>;
}

/** Opens dialogs above all pages. A dialog receives its `ModalConfig` and `ModalRef` by injection. */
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
      (modal) => modal.type === type && deepEqual(config, modal.config),
    );
    return (same ?? this.create(type, config)).ref as ModalRef<AnswerOf<Dialog>>;
  }

  /** Closes the dialogs of pages that are gone. Those that must be answered stay. */
  dismissAll(): void {
    this.openModals.forEach(({ ref }) => ref.dismiss());
  }

  private create(type: Type<unknown>, config: object): OpenModal {
    const ref = new ModalRef<unknown>();
    const providers = [
      { provide: ModalConfig, useValue: config },
      { provide: ModalRef, useValue: ref },
    ];
    const component = this.overlays.create(type, providers);
    const modal: OpenModal = { type, config, ref, component };
    this.openModals.push(modal);
    ref.afterClosed.pipe(take(1)).subscribe(() => this.remove(modal));
    component.changeDetectorRef.detectChanges();
    return modal;
  }

  private remove(modal: OpenModal): void {
    this.openModals = this.openModals.filter((other) => other !== modal);
    modal.component.destroy();
    modal.ref.destroyed();
  }
}
