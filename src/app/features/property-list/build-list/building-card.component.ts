import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { BuildMenuBuilding } from '@app/core/model/rooms';
import { ImageProcessPipe } from '@app/shared/ui/pipes/image.pipe';

/** A building; its rooms are the card's content. */
@Component({
  selector: 'building-card',
  imports: [ImageProcessPipe],
  template: `
    <header>
      <img
        class="photo"
        loading="lazy"
        [src]="building().IMG?.[0]?.SHASHIN?.[0] | imageProcess: 'ichiran_build'"
        alt="物件外観写真"
      />
      <div class="text">
        <h2>{{ building().TATEMONO_NM?.[0] }}</h2>
        <p>{{ building().ADDR?.[0] }}</p>
        <p>{{ building().ACCESS?.[0] }}</p>
        <p>{{ building().CHIKUNEN?.[0] }}&nbsp;|&nbsp;{{ building().STOREY?.[0] }}</p>
      </div>
    </header>
    <ng-content />
  `,
  styleUrl: './building-card.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BuildingCardComponent {
  readonly building = input.required<BuildMenuBuilding>();
}
