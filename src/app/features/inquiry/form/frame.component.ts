import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  ElementRef,
  inject,
  input,
  output,
  TemplateRef,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { ENVIRONMENT } from '@app/core/environment';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { InquiryConsentComponent } from './consent.component';
import { type InquiryStep, InquiryStepsComponent } from './steps.component';

/**
 * What the pages of all inquiries have around their own part. `<ng-template #next>` holds the button
 * that leads on; it stands below the notes on personal data, and always in reach at the bottom.
 */
@Component({
  selector: 'inquiry-frame',
  imports: [
    InquiryConsentComponent,
    InquiryStepsComponent,
    IonContent,
    IonFooter,
    IonHeader,
    NgTemplateOutlet,
    PartHeaderComponent,
    PartLoadingComponent,
  ],
  templateUrl: './frame.component.html',
  styles: `
    /* The page lays out its header, content and footer itself */
    :host {
      display: contents;
    }

    /* Nobody is caught while the form loads */
    ion-header {
      z-index: calc(var(--layer-loading) + 1);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryFrameComponent {
  protected readonly isTesting = inject(ENVIRONMENT).mode !== 'prod';

  readonly step = input.required<InquiryStep>();
  readonly heading = input<string>();
  readonly isLoading = input(false);
  /** Whether the inquiry is on its way; then nothing leads back. */
  readonly isSending = input(false);
  /** Whether the keyboard needs the place of the button at the bottom. */
  readonly isTyping = input(false);
  readonly closed = output();

  protected readonly next = contentChild<TemplateRef<unknown>>('next');
  protected readonly request = computed(() =>
    this.step() === '入力'
      ? 'をよくお読みいただき、同意の上「確認画面」へお進みください。'
      : 'をよくお読みいただき、同意の上、送信ボタンを押してください。',
  );

  private readonly content = viewChild.required(IonContent, { read: ElementRef });

  constructor() {
    afterNextRender(() => this.keepFieldInSight(this.content().nativeElement));
  }

  /** The button at the bottom comes back just when the user goes on to the next field. */
  private keepFieldInSight(content: HTMLElement): void {
    if (typeof ResizeObserver === 'undefined') return;
    let before = 0;
    new ResizeObserver(() => {
      const height = content.clientHeight;
      if (height < before)
        content.querySelector('inquiry-text-field :focus')?.scrollIntoView({ block: 'nearest' });
      before = height;
    }).observe(content);
  }
}
