import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { AppTypeDisplayInfo } from '@app/core/constants/app-types';
import type { AppMode, AppType } from '@app/core/model/app-type';
import { InputStopEventDirective } from '@app/shared/ui/parts/input-stop-event.directive';
import type { FaqLink, FaqTarget } from './answer';
import { FaqTextComponent } from './faq-text.component';
import { faqSections } from './sections';

/** All questions, each with its answer folded up below it. Stands inside a page's `<ion-content>`. */
@Component({
  selector: 'part-faq',
  imports: [FaqTextComponent, InputStopEventDirective, IonButton, IonIcon],
  templateUrl: './part-faq.component.html',
  styleUrl: './part-faq.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartFaqComponent implements AfterViewInit {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly content = inject(IonContent);

  /** The topic to begin with; any other text names none. */
  readonly item = input<string | null>(null);
  readonly appType = input<AppType | null>(null);
  /** Whether the mode in use has no pairing. */
  readonly unpaired = input(false);
  /** The modes that are offered a button to get a lost pairing back. */
  readonly pairingButtonsAppType = input<readonly AppMode[] | null>([]);

  readonly sendPage = output<FaqTarget>();
  readonly retrievePairing = output<AppMode>();

  protected readonly sections = faqSections;
  protected readonly buttonDetails = computed(() =>
    (this.pairingButtonsAppType() ?? []).map((appType) => ({
      ...AppTypeDisplayInfo[appType],
      appType,
    })),
  );

  ngAfterViewInit(): void {
    void this.display(this.item());
  }

  /** Brings a topic to the top of the screen; a question is opened. */
  async display(topic: string | null): Promise<void> {
    const target = [...this.element.querySelectorAll<HTMLElement>('[data-topic]')].find(
      ({ dataset }) => dataset['topic'] === topic,
    );
    if (!target) return;
    if (target instanceof HTMLDetailsElement) target.open = true;
    // Keyboards and screen readers go on from there.
    target.querySelector('summary')?.focus({ preventScroll: true });
    const scroller = await this.content.getScrollElement();
    scroller.scrollTop += target.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
  }

  protected follow(link: FaqLink): void {
    if ('topic' in link) void this.display(link.topic);
    else this.sendPage.emit(link.target);
  }
}
