import { inject, Injectable, type ComponentRef, type Type } from '@angular/core';
import { first } from 'rxjs';
import { OverlayService } from '../overlay.service';
import { deepEqual } from './deep-equal';
import { ModalConfig } from './modal-config';
import { ModalRef } from './modal-ref';

interface OpenModal {
  type: Type<unknown>;
  config: ModalConfig;
  ref: ModalRef;
  component: ComponentRef<unknown>;
}

/** Opens dialogs above all pages. A dialog receives its `ModalConfig` and `ModalRef` by injection. */
@Injectable({ providedIn: 'root' })
export class ModalService {
  private readonly overlays = inject(OverlayService);
  private openModals: OpenModal[] = [];

  /** An equal dialog that is still open answers again, so that a double tap shows one. */
  open(type: Type<unknown>, config: ModalConfig = {}): ModalRef {
    const same = this.openModals.find(
      (modal) => modal.type === type && deepEqual(config, modal.config),
    );
    return (same ?? this.create(type, config)).ref;
  }

  private create(type: Type<unknown>, config: ModalConfig): OpenModal {
    const ref = new ModalRef();
    const providers = [
      { provide: ModalConfig, useValue: config },
      { provide: ModalRef, useValue: ref },
    ];
    // Inside the app's element toasts stay visible above dialogs.
    const parent = document.querySelector('ion-app') ?? document.body;
    const component = this.overlays.create(type, providers, parent);
    const modal: OpenModal = { type, config, ref, component };
    this.openModals.push(modal);
    ref.afterClosed.pipe(first()).subscribe(() => this.remove(modal));
    component.changeDetectorRef.detectChanges();
    return modal;
  }

  private remove(modal: OpenModal): void {
    this.openModals = this.openModals.filter((other) => other !== modal);
    modal.component.destroy();
    modal.ref.destroyed();
  }
}
