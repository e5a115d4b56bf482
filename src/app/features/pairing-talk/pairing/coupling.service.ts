/*
 * Turns an invitation into the text to send or copy. getInvitation builds the link from the stored
 * state and passes it to getInvitationString, which formats the date and fills the template; a
 * preview can call the latter directly with a placeholder as link.
 */
import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment';
import type { AppMode } from '@app/core/model/app-type';
import type { CouplingState } from '@app/core/model/coupling';
import { DateFormatPipe } from '@app/shared/ui/pipes/date.pipe';
import { invitationMessage } from './invitation-message';

/** Writes the message that invites somebody to pair. */
@Injectable({ providedIn: 'root' })
export class CouplingService {
  private readonly environment = inject(ENVIRONMENT);
  private readonly dates = inject(DateFormatPipe);

  getInvitation(appType: AppMode, { self, limitDate, temporaryId }: CouplingState): string {
    // The mode names both page and parameter: 'student' with t-1 gives student.html?studentId=t-1.
    const page = `${this.environment.couplingLink}${appType}.html`;
    return this.getInvitationString(self?.name, limitDate, `${page}?${appType}Id=${temporaryId}`);
  }

  getInvitationString(name = '', limitDate: number | undefined, invitationUrl: string): string {
    return invitationMessage({
      name,
      date: this.dates.transform(limitDate, 'yyyy/MM/dd HH:mm') ?? '',
      invitationUrl,
      installLinkHost: this.environment.installLinkHost,
    });
  }
}
