import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
  type AfterViewInit,
  type OnDestroy,
} from '@angular/core';
import { BackKeyOrder } from '@app/navigation/back-key-order';
import { createAnimation } from '@ionic/core/components';
import { ModalRef } from './modal-ref';

/** Buttons of the UI kit keep the focus inside themselves. */
const focusedElement = (): HTMLElement | null => {
  let element = document.activeElement;
  while (element?.shadowRoot?.activeElement) element = element.shadowRoot.activeElement;
  return element as HTMLElement | null;
};

/**
 * A box above the dimmed page. In a dialog of the modal service it shows itself and reports its
 * end; a page that holds one calls `show` and `hide`.
 */
@Component({
  selector: 'app-dialog',
  templateUrl: './dialog.component.html',
  styleUrl: './dialog.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: {
    '[class]': '"dialog dialog--" + size() + " dialog--" + animation()',
    '[class.dialog--clear]': 'hideMask()',
    '(document:ionBackButton)': 'onBackButton($event)',
    '(document:keydown.escape)': 'onEscape()',
  },
})
export class DialogComponent implements AfterViewInit, OnDestroy {
  private readonly ref = inject(ModalRef, { optional: true });
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly mask = viewChild.required<ElementRef<HTMLElement>>('mask');
  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');

  /** Whether a tap beside the box and the back button close it, or only the latter. */
  readonly cancelable = input<boolean | 'by key'>(true);
  readonly hideMask = input(false);
  readonly size = input<'normal' | 'large' | 'wide' | 'full'>('normal');
  /** "lift" also puts the box at the bottom, and "drop" at the top. */
  readonly animation = input<'grow' | 'lift' | 'drop'>('grow');

  readonly prehide = output();
  readonly posthide = output();

  private shown = false;
  /** What had the focus before the dialog, as a rule the button that opened it. */
  private opener: HTMLElement | null = null;

  ngAfterViewInit(): void {
    if (this.ref) {
      this.ref.dismissal$.subscribe(() => this.dismiss());
      void this.show();
      // Whoever opened the dialog can listen only after this call.
      queueMicrotask(() => this.ref!.opened());
    }
  }

  ngOnDestroy(): void {
    this.returnFocus();
  }

  async show(): Promise<void> {
    this.shown = true;
    this.opener = focusedElement();
    this.host.classList.add('dialog--shown');
    const box = this.box().nativeElement;
    box.ariaLabel = box.querySelector('h2, .dialog__content')?.textContent?.trim() ?? null;
    box.focus({ preventScroll: true });
    await this.animate('normal');
  }

  /** Ends the dialog; it takes no more taps from now on. */
  async hide(): Promise<void> {
    if (!this.shown) {
      return;
    }
    this.shown = false;
    this.prehide.emit();
    await this.animate('reverse');
    this.returnFocus();
    this.host.classList.remove('dialog--shown');
    this.posthide.emit();
    this.ref?.close();
  }

  protected dismiss(): void {
    if (this.cancelable()) {
      void this.hide();
    }
  }

  protected onEscape(): void {
    if (this.isOnTop()) {
      this.dismiss();
    }
  }

  protected onBackButton(event: Event): void {
    if (this.isOnTop()) {
      (event as CustomEvent).detail.register(BackKeyOrder.dialog, () => this.dismiss());
    }
  }

  /** Wherever the focus lies, this dialog answers the keys. That of a covered page waits below it. */
  private isOnTop(): boolean {
    const dialogs = [...document.querySelectorAll('.dialog--shown')];
    return dialogs.filter((dialog) => !dialog.closest('.ion-page-hidden')).at(-1) === this.host;
  }

  /** Unless the answer has led on, to another dialog or a page. */
  private returnFocus(): void {
    if (this.host.contains(document.activeElement)) {
      this.opener?.focus({ preventScroll: true });
    }
  }

  private async animate(direction: 'normal' | 'reverse'): Promise<void> {
    this.host.style.pointerEvents = direction === 'normal' ? '' : 'none';
    if (document.hidden) {
      return;
    }
    const box = createAnimation().addElement(this.box().nativeElement);
    if (this.animation() === 'lift') {
      box.fromTo('transform', 'translateY(100%)', 'translateY(0)');
    } else {
      const start = this.animation() === 'drop' ? 'translateY(-12px)' : 'scale(0.92)';
      box.fromTo('transform', start, 'none').fromTo('opacity', '0', '1');
    }
    const animation = createAnimation()
      .duration(250)
      .easing('cubic-bezier(0.32, 0.72, 0, 1)')
      .direction(direction)
      .addAnimation([
        box,
        createAnimation().addElement(this.mask().nativeElement).fromTo('opacity', '0', '1'),
      ]);
    await animation.play();
    animation.destroy();
  }
}
