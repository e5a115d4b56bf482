import { inject, Injectable } from '@angular/core';
import { ChatService } from '@app/core/api/chat.service';
import { CouplingMaintenance } from '@app/core/api/coupling-maintenance.interceptor';
import { PushService } from '@app/state/tracking/push.service';

/** The talk server's way to say that it is closed for maintenance. */
const maintenanceStatus = 501;

/** Listens to the talk wherever the user is in the app. */
@Injectable({ providedIn: 'root' })
export class TalkWatchService {
  private readonly chat = inject(ChatService);
  private readonly push = inject(PushService);
  private readonly maintenance = inject(CouplingMaintenance);

  start(): void {
    this.chat.getObservable().subscribe(({ message }) => {
      if (message.status === maintenanceStatus) this.maintenance.begin();
      this.push.setTalkExperience();
    });
  }
}
