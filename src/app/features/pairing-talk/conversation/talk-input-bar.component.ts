import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  model,
  output,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { filter, switchMap, take } from 'rxjs';
import { TalkMessageType } from '@app/core/constants/talk';
import { PageStack } from '@app/navigation/page-stack.component';
import { StackedPage } from '@app/navigation/stacked-page';
import { PopoverService } from '@app/shared/ui/popover/popover.service';
import type { MessageToSend } from '../talk/talk.actions';
import { ImageSelectPopoverComponent } from './image-select-popover.component';

export interface TalkPhoto {
  src: string;
  caption: string;
}

/** The talk's server takes no more. */
const longestText = 500;

/** Where the user writes into a talk, or picks photos of the property for it. */
@Component({
  selector: 'app-talk-input-bar',
  imports: [IonIcon],
  templateUrl: './talk-input-bar.component.html',
  styleUrl: './talk-input-bar.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TalkInputBarComponent {
  private readonly popovers = inject(PopoverService);
  private readonly stack = inject(PageStack);
  private readonly page = inject(StackedPage);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly longestText = longestText;

  readonly images = input.required<readonly TalkPhoto[]>();
  readonly showImageSelectionButton = input(false);
  /** Whether to explain the button for photos, as soon as it's there. */
  readonly showImagePopup = input(false);
  readonly showImageSelection = model(false);
  readonly text = model('');
  readonly sendMessage = output<MessageToSend>();
  readonly imagePopupClosed = output();

  private readonly photoButton = viewChild<ElementRef<HTMLElement>>('sendButton');
  /** How near the end is, once it's near. */
  protected readonly length = computed(() =>
    this.text().length > longestText - 50 ? this.text().length : 0,
  );
  /** In the order in which they were picked. New photos end the choice. */
  protected readonly picked = linkedSignal<readonly TalkPhoto[], readonly TalkPhoto[]>({
    source: this.images,
    computation: () => [],
  });

  constructor() {
    let isExplained = false;
    effect(() => {
      const button = this.photoButton()?.nativeElement;
      if (isExplained || !button || !this.showImagePopup()) return;
      isExplained = true;
      // It points at a place on the screen, where a page that slides in or is covered isn't.
      this.page.shown$
        .pipe(
          switchMap(() => this.stack.whenFree()),
          filter(() => this.page.shown$.value),
          take(1),
          takeUntilDestroyed(this.destroyRef),
        )
        .subscribe(() => this.showImageExplanationPopup(button));
    });
  }

  protected selectImage(image: TalkPhoto): void {
    this.picked.update((picked) =>
      picked.includes(image) ? picked.filter((other) => other !== image) : [...picked, image],
    );
  }

  protected sendImages(): void {
    this.picked().forEach(({ src }) => this.send({ type: TalkMessageType.IMAGE_LINK, data: src }));
    this.picked.set([]);
  }

  protected sendText(): void {
    this.send({ type: TalkMessageType.MESSAGE, data: this.text() });
    this.text.set('');
  }

  private send(message: MessageToSend): void {
    if (message.data) this.sendMessage.emit(message);
    this.showImageSelection.set(false);
  }

  private showImageExplanationPopup(target: HTMLElement): void {
    const { page } = this;
    const config = { target, page, data: undefined };
    const popover = this.popovers.show(ImageSelectPopoverComponent, config);
    popover.hidden$
      .pipe(take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.imagePopupClosed.emit());
    this.destroyRef.onDestroy(() => popover.hidden());
  }
}
