import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  model,
  output,
  signal,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { AppType } from '@app/core/model/app-type';
import type { TalkMessage } from '@app/core/model/talk';
import { escapeMarkup } from '@app/shared/ui/dialog/escape-markup';
import { DotsSpinnerComponent } from '@app/shared/ui/parts/dots-spinner.component';
import { EndOfListDirective } from '@app/shared/ui/parts/end-of-list.directive';
import { DateFormatPipe } from '@app/shared/ui/pipes/date.pipe';
import type { MessageToSend } from '../talk/talk.actions';
import { DayLabelsDirective } from './day-labels.directive';
import { groupByDay } from './talk-days';
import { TalkInputBarComponent, type TalkPhoto } from './talk-input-bar.component';
import { TalkMessageContainerComponent } from './talk-message-container.component';
import { TalkMessageFormatPipe } from './talk-message-format.pipe';
import type { TalkProfile } from './talk-profiles';
import { TalkStartNotificationComponent } from './talk-start-notification.component';

/** Whether there are older messages than the given ones, and how their loading stands. */
export type TalkHistory = 'complete' | 'more' | 'loading' | 'failed';

/** The talk about one property, with the bar to write into it. It keeps to its newest message. */
@Component({
  selector: 'app-talk',
  imports: [
    DateFormatPipe,
    DayLabelsDirective,
    DotsSpinnerComponent,
    EndOfListDirective,
    IonButton,
    TalkInputBarComponent,
    TalkMessageContainerComponent,
    TalkMessageFormatPipe,
    TalkStartNotificationComponent,
  ],
  templateUrl: './talk.component.html',
  styleUrl: './talk.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TalkComponent {
  /** Oldest first. */
  readonly messages = input.required<readonly TalkMessage[]>();
  /** What the user has sent and the server has yet to confirm. */
  readonly onTheWay = input<readonly MessageToSend[]>([]);
  readonly profiles = input.required<readonly TalkProfile[]>();
  readonly selfId = input.required<string>();
  /** The property's name. */
  readonly title = input('');
  readonly history = input.required<TalkHistory>();
  /** Whether the property is still listed, and its photos with it. */
  readonly imagesAvailable = input(false);
  readonly images = input<readonly TalkPhoto[]>([]);
  /** Whether to explain the button for photos. */
  readonly showImagePopup = input(false);
  /** What the user is about to say. */
  readonly draft = model('');
  readonly appType = input.required<AppType>();

  readonly sendMessage = output<MessageToSend>();
  readonly loadOlderMessages = output();
  readonly clickImage = output<TalkMessage>();
  readonly imagePopupClosed = output();

  protected readonly showImageSelection = signal(false);
  protected readonly days = computed(() => groupByDay(this.messages()));
  /** Announcements are markup, which names and titles must not change. */
  protected readonly markupProfiles = computed(() =>
    this.profiles().map((profile) => ({ ...profile, name: escapeMarkup(profile.name) })),
  );
  protected readonly markupTitle = computed(() => escapeMarkup(this.title()));
  private readonly profilesById = computed(
    () => new Map(this.profiles().map((profile) => [profile.id, profile])),
  );

  protected profileOf(sender: string): TalkProfile | undefined {
    return this.profilesById().get(sender);
  }
}
