import { ChangeDetectionStrategy, Component, input, model, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { AppType } from '@app/core/model/app-type';
import type { TalkMessage } from '@app/core/model/talk';
import { DotsSpinnerComponent } from '@app/shared/ui/parts/dots-spinner.component';
import { EndOfListDirective } from '@app/shared/ui/parts/end-of-list.directive';
import type { MessageToSend } from '../talk/talk.actions';
import { DayLabelsDirective } from './day-labels.directive';
import { TalkInputBarComponent, type TalkPhoto } from './talk-input-bar.component';
import { TalkMessageContainerComponent } from './talk-message-container.component';
import { TalkMessagesComponent } from './talk-messages.component';
import type { TalkProfile } from './talk-profiles';
import { TalkStartNotificationComponent } from './talk-start-notification.component';

/** Whether there are older messages than the given ones, and how their loading stands. */
export type TalkHistory = 'complete' | 'more' | 'loading' | 'failed';

/** The talk about one property, with the bar to write into it. It keeps to its newest message. */
@Component({
  selector: 'app-talk',
  imports: [
    DayLabelsDirective,
    DotsSpinnerComponent,
    EndOfListDirective,
    IonButton,
    TalkInputBarComponent,
    TalkMessageContainerComponent,
    TalkMessagesComponent,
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
}
