/*
 * Shows one room as a box in the list: the facts of its property and a line about its latest
 * message. The values are computed from the three required inputs, so a new room or new profiles
 * update the texts without further calls.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TalkMessageType } from '@app/core/constants/talk';
import type { TalkRoom } from '@app/core/model/talk';
import { breakLines } from '@app/shared/ui/parts/multi-lines.directive';
import { DateFormatPipe } from '@app/shared/ui/pipes/date.pipe';
import { ProfileNamePipe } from '@app/shared/ui/pipes/name.pipe';
import { TalkMessageFormatPipe } from '../conversation/talk-message-format.pipe';
import type { TalkProfile } from '../conversation/talk-profiles';
import { fromTalkRoom } from './talk-room-summary';

/** A property that the partners talk about, with what was said last. */
@Component({
  selector: 'app-talk-list-box',
  imports: [DateFormatPipe, IonIcon, ProfileNamePipe],
  providers: [TalkMessageFormatPipe],
  templateUrl: './talk-list-box.component.html',
  styleUrl: './talk-list-box.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TalkListBoxComponent {
  private readonly format = inject(TalkMessageFormatPipe);
  private readonly names = inject(ProfileNamePipe);

  readonly room = input.required<TalkRoom>();
  readonly profiles = input.required<readonly TalkProfile[]>();
  readonly selfId = input.required<string>();

  protected readonly property = computed(() => fromTalkRoom(this.room()));
  /**
   * Missing facts are empty strings by now and drop out together with their separator: floor 3階,
   * no madori and 25㎡ give "3階 | 25㎡". The spaces around the bar don't break.
   */
  protected readonly facts = computed(() => {
    const { floor, madori, tateMs } = this.property();
    return [floor, madori, tateMs].filter(Boolean).join('\u00a0|\u00a0');
  });
  /**
   * Relies on the messages being ordered oldest first; undefined for a room without any.
   */
  protected readonly latest = computed(() => this.room().messages.at(-1));
  /**
   * For an image link the text tells who sent a picture instead of showing the message's data.
   */
  protected readonly latestText = computed(() => {
    const message = this.latest();
    if (!message) return '';
    const [profiles, selfId] = [this.profiles(), this.selfId()];
    return message.type === TalkMessageType.IMAGE_LINK
      ? `${this.names.transform(message.sender, profiles, selfId)}が画像を送信しました。`
      : breakLines(this.format.transform(message, profiles, selfId, this.room().name).data);
  });
}
