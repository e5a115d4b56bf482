import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TalkMessageType } from '@app/core/constants/talk';
import type { TalkMessage } from '@app/core/model/talk';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { breakLines } from '@app/shared/ui/parts/multi-lines.directive';
import { DateFormatPipe } from '@app/shared/ui/pipes/date.pipe';
import type { TalkProfile } from './talk-profiles';

/** One message: a text, a photo, or an announcement of the server. */
@Component({
  selector: 'app-talk-message-container',
  imports: [DateFormatPipe, IonIcon, MarkupDirective],
  templateUrl: './talk-message-container.component.html',
  styleUrl: './talk-message-container.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.self]': 'self()' },
})
export class TalkMessageContainerComponent {
  protected readonly types = TalkMessageType;

  /** An announcement comes with its names, and as markup. */
  readonly message = input.required<Pick<TalkMessage, 'type' | 'data' | 'date' | 'read'>>();
  /** Who sent it. */
  readonly profile = input<TalkProfile>();
  readonly self = input(false);
  /** Whether it has yet to reach the server. */
  readonly isOnTheWay = input(false);
  /** Whether the property is still listed: its photos go with it. */
  readonly imagesAvailable = input(false);
  readonly imageLinkClick = output<string>();

  /** People type "<" and mean it, so that only the breaks count as markup. */
  protected readonly text = computed(() => breakLines(this.message().data));
}
