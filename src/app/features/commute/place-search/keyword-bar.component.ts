/*
 * Takes a search text by keyboard or by voice and reports each on its own output, so the page
 * around it can treat them differently. The text lives in the input element alone; no signal
 * mirrors it. The bar searches nothing itself, and going back is only reported too.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { LeaveOnEnterDirective } from '@app/shared/ui/parts/leave-on-enter.directive';
import { VoiceInputComponent } from '@app/shared/ui/parts/voice-input.component';

/**
 * Shared by all bars in the app and only ever raised, so no two get the same voice name: the first
 * is keyword1, the next keyword2.
 */
let count = 0;

/** The toolbar of a search page: back, a box to type into, and a microphone. */
@Component({
  selector: 'keyword-bar',
  imports: [IonButton, IonButtons, IonIcon, IonToolbar, LeaveOnEnterDirective, VoiceInputComponent],
  template: `
    <ion-toolbar>
      <ion-buttons slot="start">
        <ion-button aria-label="戻る" (click)="goBack.emit()">
          <ion-icon slot="icon-only" name="chevron-back" />
        </ion-button>
      </ion-buttons>
      <div class="box">
        <ion-icon name="search" />
        <input
          #box
          type="search"
          enterkeyhint="search"
          autocomplete="off"
          leaveOnEnter
          maxlength="200"
          [placeholder]="placeHolder()"
          [attr.aria-label]="placeHolder()"
          (input)="typed.emit(box.value)"
        />
        <part-voice-input [name]="voiceName" (heard)="say($event)" />
      </div>
    </ion-toolbar>
  `,
  styles: `
    .box {
      position: relative;
      display: flex;
      align-items: center;
      margin: 6px var(--space-m) 6px 0;
      border-radius: var(--radius-m);
      background: var(--color-sunken);
    }

    .box:focus-within {
      outline: 2px solid var(--color-brand-text);
    }

    /* On the field, which takes its taps */
    .box > ion-icon {
      position: absolute;
      inset-inline-start: var(--space-m);
      color: var(--color-text-muted);
      font-size: 20px;
      pointer-events: none;
    }

    input {
      flex: 1;
      min-width: 0;
      height: var(--tap-size);
      padding: 0 var(--space-s) 0 calc(var(--space-m) + 20px + var(--space-s));
      border: 0;
      outline: 0;
      background: none;
      color: inherit;
      font: inherit;
      /* Below 16 px the phone zooms into the page when the field takes the focus */
      font-size: 16px;
      text-overflow: ellipsis;
    }

    input::placeholder {
      color: var(--color-text-muted);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class KeywordBarComponent implements AfterViewInit {
  /**
   * Needed only to find the page element around the bar, which lies outside its own template.
   */
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');

  readonly placeHolder = input.required<string>();
  /** Every change of the text, as it stands there. */
  readonly typed = output<string>();
  /**
   * Comes instead of typed, not along with it, so a page must listen to both to hear of every
   * text.
   */
  readonly spoken = output<string>();
  readonly goBack = output();

  /** Search pages lie above each other, and each has its own voice dialog. */
  protected readonly voiceName = `keyword${(count += 1)}`;

  /** Whoever comes here wants to type. The keyboard would disturb the page while it slides in. */
  ngAfterViewInit(): void {
    // Waits for the page's show event and listens once, so coming back from a page above doesn't
    // bring up the keyboard again. Outside an .ion-page nothing is focused.
    this.host
      .closest('.ion-page')
      ?.addEventListener('show', () => this.box().nativeElement.focus(), { once: true });
  }

  protected say(text: string): void {
    // Setting the value from code fires no input event, so typed stays silent. The text is put
    // into the box for the user to see and correct.
    this.box().nativeElement.value = text;
    this.spoken.emit(text);
  }
}
