/*
 * Shows a building's photo and details above whatever content the parent puts inside the card. A
 * placeholder replaces the photo when the building has none or when loading it failed, with a
 * different text for each case.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ImageProcessPipe } from '@app/shared/ui/pipes/image.pipe';
import type { ListedBuilding } from './buildings';

/** A building; its rooms are the card's content. */
@Component({
  selector: 'building-card',
  imports: [ImageProcessPipe, IonIcon],
  template: `
    <header>
      @if (building().photo && !isPhotoBroken()) {
        <img
          class="photo"
          loading="lazy"
          [src]="building().photo | imageProcess: 'ichiran_build'"
          alt="物件外観写真"
          (error)="isPhotoBroken.set(true)"
        />
      } @else {
        <div class="photo photo--none">
          <ion-icon name="city" />{{
            building().photo ? '写真を表示できません' : '写真はありません'
          }}
        </div>
      }
      <div class="text">
        <h2>{{ building().name }}</h2>
        <p>{{ building().addr }}</p>
        <p>{{ building().access }}</p>
        <p>{{ building().chikunen }}&nbsp;|&nbsp;{{ building().storey }}</p>
      </div>
    </header>
    <ng-content />
  `,
  styleUrl: './building-card.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '(window:online)': 'isPhotoBroken.set(false)' },
})
export class BuildingCardComponent {
  /**
   * Reading it before the parent has bound it throws, so the constructor cannot use it.
   */
  readonly building = input.required<ListedBuilding>();
  /**
   * The image's error event sets it, which takes the image out of the template. When the window is
   * online again it is cleared, and the image element is created anew and asks for the photo once
   * more.
   */
  protected readonly isPhotoBroken = signal(false);
}
