/*
 * Turns a flat list of messages into sections by day, each message drawn by its own container.
 * Computed signals prepare what the template needs: the days, the escaped names and title for
 * announcements, and a lookup of senders. The first day goes without a label once the talk is
 * complete. The component keeps no state of its own and passes clicks on photos up.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { TalkMessage } from '@app/core/model/talk';
import { escapeMarkup } from '@app/shared/ui/dialog/escape-markup';
import { DateFormatPipe } from '@app/shared/ui/pipes/date.pipe';
import { groupByDay } from './talk-days';
import { TalkMessageContainerComponent } from './talk-message-container.component';
import { TalkMessageFormatPipe } from './talk-message-format.pipe';
import type { TalkProfile } from './talk-profiles';

/**
 * The messages of a talk, day by day. There may be hundreds, so they are checked only when they change,
 * and not with each letter that is typed below them.
 */
@Component({
  selector: 'talk-messages',
  imports: [DateFormatPipe, TalkMessageContainerComponent, TalkMessageFormatPipe],
  template: `
    @for (day of days(); track day.key) {
      <section>
        @if (!$first || !isComplete()) {
          <h3 class="talk-group__date">
            {{ day.date | dateFormat: 'M/dd' }} ({{ day.date | dateFormat: 'EEEEE' }})
          </h3>
        }
        @for (message of day.messages; track message.id) {
          <app-talk-message-container
            [message]="message | talkMessageFormat: markupProfiles() : selfId() : markupTitle()"
            [profile]="profilesById().get(message.sender)"
            [self]="message.sender === selfId()"
            [imagesAvailable]="imagesAvailable()"
            (imageLinkClick)="clickImage.emit(message)"
          />
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .talk-group__date {
      position: sticky;
      z-index: 1;
      top: 10px;
      width: fit-content;
      margin: var(--space-l) auto 0;
      padding: 2px var(--space-m);
      border-radius: var(--radius-pill);
      background: var(--color-sunken);
      color: var(--color-text-muted);
      font-size: var(--text-xs);
      font-weight: 400;
      pointer-events: none;
      transition: opacity 0.3s;
    }

    :host-context(.scroller:not(.moving)) .talk-group__date--hide {
      opacity: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TalkMessagesComponent {
  /** Oldest first. */
  readonly messages = input.required<readonly TalkMessage[]>();
  /**
   * Used in two forms: escaped for the text of announcements, and unchanged for the container's
   * profile.
   */
  readonly profiles = input.required<readonly TalkProfile[]>();
  readonly selfId = input.required<string>();
  /** The property's name. */
  readonly title = input('');
  /** Whether there are no older ones. */
  readonly isComplete = input(false);
  readonly imagesAvailable = input(false);
  /**
   * Emits the whole message as it came in, not the formatted copy or the string that the container
   * sends.
   */
  readonly clickImage = output<TalkMessage>();

  /**
   * Days keep the order in which their first message comes, so the input must be sorted. Messages
   * from 9 May 23:50, 10 May 00:10 and 10 May 08:00 give two days, with one and two messages. A
   * message pushed into the same array goes unnoticed; pass a new array.
   */
  protected readonly days = computed(() => groupByDay(this.messages()));
  /** Announcements are markup, which names and titles must not change. */
  protected readonly markupProfiles = computed(() =>
    this.profiles().map((profile) => ({ ...profile, name: escapeMarkup(profile.name) })),
  );
  /**
   * Like markupProfiles, this is computed so that the pure format pipe gets identical arguments
   * from one check to the next. With a fresh array each time it would rebuild every announcement,
   * and their containers would be checked again.
   */
  protected readonly markupTitle = computed(() => escapeMarkup(this.title()));
  /**
   * Saves a search through the profiles for each message. A sender without a profile gives
   * undefined, which the container's optional input accepts.
   */
  protected readonly profilesById = computed(
    () => new Map(this.profiles().map((profile) => [profile.id, profile])),
  );
}
