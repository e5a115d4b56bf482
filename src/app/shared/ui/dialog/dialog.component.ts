import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  NgZone,
  type OnDestroy,
  output,
  viewChild,
} from '@angular/core';
import { createAnimation } from '@ionic/core/components';
import { BackKeyOrder } from '@app/navigation/back-key-order';
import { holdFocus, isOnTop } from '../hold-focus';
import { ModalRef } from './modal-ref';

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
    '(document:keydown.escape)': 'onEscape($event)',
  },
})
export class DialogComponent implements AfterViewInit, OnDestroy {
  private readonly ref = inject(ModalRef, { optional: true });
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);
  private readonly mask = viewChild.required<ElementRef<HTMLElement>>('mask');
  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');

  /** Whether a tap beside the box and the back button close it, or only the latter. */
  readonly cancelable = input<boolean | 'by key'>(true);
  readonly hideMask = input(false);
  /** What screen readers call it, when no heading in it says so. */
  readonly name = input<string>();
  readonly size = input<'normal' | 'large' | 'wide' | 'full'>('normal');
  /** "lift" also puts the box at the bottom, and "drop" at the top. */
  readonly animation = input<'grow' | 'lift' | 'drop'>('grow');

  readonly prehide = output();
  readonly posthide = output();

  /** Lets go of the focus; there while the dialog is shown. */
  private releaseFocus?: () => void;
  /** How often it has come or gone. */
  private turns = 0;

  ngAfterViewInit(): void {
    if (this.ref) {
      this.ref.dismissal$.subscribe(() => this.dismiss());
      void this.show();
    }
  }

  ngOnDestroy(): void {
    // Nothing follows an answer once its page is gone.
    this.turns++;
    this.releaseFocus?.();
  }

  async show(): Promise<void> {
    this.host.classList.add('dialog--shown');
    const box = this.box().nativeElement;
    box.inert = false;
    box.ariaLabel =
      this.name() ?? box.querySelector('h2, .dialog__content')?.textContent?.trim() ?? null;
    this.releaseFocus ??= holdFocus(this.host, box);
    await this.animate('normal');
  }

  /** Ends the dialog. Its buttons take no more taps, and the page none before it has gone. */
  async hide(): Promise<void> {
    if (!this.releaseFocus) {
      return;
    }
    // First, since the answer may lead on to another dialog, which returns it to the same place.
    this.releaseFocus();
    this.releaseFocus = undefined;
    this.box().nativeElement.inert = true;
    if (this.ref) this.ref.isLeaving = true;
    this.prehide.emit();
    // Whoever opens it again at once means to see it.
    if (!(await this.animate('reverse'))) return;
    this.host.classList.remove('dialog--shown');
    this.posthide.emit();
    this.ref?.close();
  }

  protected dismiss(): void {
    if (this.cancelable()) {
      void this.hide();
    }
  }

  protected onEscape(event: Event): void {
    if (this.isShown && !event.defaultPrevented) {
      event.preventDefault();
      this.dismiss();
    }
  }

  protected onBackButton(event: Event): void {
    if (this.isShown) {
      (event as CustomEvent).detail.register(BackKeyOrder.dialog, () =>
        // The key is answered from outside, where nobody would redraw the screen afterwards.
        this.zone.run(() => this.dismiss()),
      );
    }
  }

  /** Whether the keys are meant for this dialog, wherever the focus lies. */
  private get isShown(): boolean {
    return this.host.classList.contains('dialog--shown') && isOnTop(this.host);
  }

  /** False when it has taken another turn meanwhile. */
  private async animate(direction: 'normal' | 'reverse'): Promise<boolean> {
    const turn = ++this.turns;
    if (document.hidden) {
      return true;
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
    return turn === this.turns;
  }
}
