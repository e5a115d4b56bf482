/*
 * Shows the rates of one or two people above the table of preferences and the invitation. The
 * section is there from the start, with "- -" in place of the rates, and disappears only if the
 * match has failed with neither rates nor a table to show. Whatever arrived before a failure thus
 * stays visible.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { CommonModalsService } from '@app/features/help/common-modals.service';
import { Couple } from '@app/features/rooms/couple.service';
import { RoomMatch } from '../../page/room-match.service';
import { InvitationComponent } from './invitation.component';
import { PreferenceTableComponent } from './preference-table.component';

/** How well the property matches what the two who look for it prefer. */
@Component({
  selector: 'room-match-degree',
  imports: [InvitationComponent, IonIcon, PreferenceTableComponent],
  template: `
    @if (match.rates() || match.table() || !match.hasFailed()) {
      @let rates = match.rates();
      <section class="section">
        <div class="spread">
          <h2 class="section__title">こだわり合致度</h2>
          <button type="button" (click)="modals.openConcordanceRateHelpModal()">
            <ion-icon name="help-circle" />こだわり合致度とは
          </button>
        </div>
        <div class="rates">
          <p>
            @if (couple.isForTwo()) {
              <span>{{ couple.ownName() || 'あなた' }}</span>
            }
            <b>{{ rates?.userConcordanceRate || '- -' }}<small>％</small></b>
          </p>
          @if (couple.isForTwo()) {
            <p>
              <span>{{ couple.partnerName() }}</span>
              <b>{{ rates?.partnerConcordanceRate || '- -' }}<small>％</small></b>
            </p>
          }
        </div>
        <preference-table />
        <partner-invitation />
      </section>
    }
  `,
  styleUrl: './room-match-degree.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RoomMatchDegreeComponent {
  /**
   * The table component injects this too and reads the same rates, so the figures above and in the
   * table agree.
   */
  protected readonly match = inject(RoomMatch);
  /**
   * Decides whether the second rate is drawn. The invitation makes its own check.
   */
  protected readonly couple = inject(Couple);
  protected readonly modals = inject(CommonModalsService);
}
