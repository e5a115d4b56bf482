import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TalkMessageType } from '@app/core/constants/talk';
import type { TalkMessage } from '@app/core/model/talk';
import { DateFormatPipe } from '@app/shared/ui/pipes/date.pipe';
import { ProfileNamePipe } from '@app/shared/ui/pipes/name.pipe';
import type { TalkProfile } from './talk-profiles';

/**
 * Puts names, date and title into an announcement, which the server writes with places for them. Other
 * messages stay as they are. Where the result is shown as markup, names and title come escaped.
 */
@Pipe({ name: 'talkMessageFormat' })
export class TalkMessageFormatPipe implements PipeTransform {
  private readonly names = inject(ProfileNamePipe);
  private readonly dates = inject(DateFormatPipe);

  transform(
    message: TalkMessage,
    profiles: readonly TalkProfile[] | undefined,
    selfId: string | undefined,
    title: string | undefined,
  ): TalkMessage {
    if (message.type !== TalkMessageType.ANNOUNCE || !profiles || !selfId) return message;
    const receiver = profiles.find(({ id }) => id !== message.sender);
    const values: Record<string, string> = {
      sender: this.names.transform(message.sender, profiles, selfId),
      receiver: this.names.transform(receiver?.id, profiles, selfId),
      date: this.dates.transform(message.date) ?? '',
      title: title ?? '',
    };
    // In one go: a title may itself look like a place for a name.
    const data = message.data.replace(/\{(\w+)\}/g, (place, name) => values[name] ?? place);
    return { ...message, data };
  }
}
