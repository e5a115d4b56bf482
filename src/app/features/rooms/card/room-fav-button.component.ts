import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { FavAnimationDirective } from '@app/shared/ui/favourite/fav-animation.directive';
import { InputStopEventDirective } from '@app/shared/ui/parts/input-stop-event.directive';

/** Keeps a room as a favourite; once it is one, only the lit heart stays. */
@Component({
  selector: 'room-fav-button',
  imports: [FavAnimationDirective, InputStopEventDirective, IonButton, IonIcon],
  template: `
    <ion-button
      fill="outline"
      size="small"
      aria-label="ルミナ！に入れる"
      [attr.aria-pressed]="isOn()"
      appFavAnimation
      appFavAnimationClass="room-info__button"
      [appFavAnimationState]="isOn()"
      [appFavAnimationOf]="room()"
      (click)="favClick.emit()"
    >
      <ion-icon name="lumina" />
      <span>に入れる</span>
    </ion-button>
  `,
  styleUrl: './room-fav-button.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RoomFavButtonComponent {
  readonly isOn = input(false);
  /** The room's number, for cards that change their room. */
  readonly room = input<string>();
  readonly favClick = output<void>();
}
