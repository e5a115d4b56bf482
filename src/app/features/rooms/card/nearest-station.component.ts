import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';

/** The way to the station on one line. What is too long loses letters of the line's name, no minutes. */
@Component({
  selector: 'nearest-station',
  imports: [MarkupDirective],
  template: `
    <span class="station" [appMarkup]="parts()[0]"></span>
    <span class="way" [appMarkup]="parts()[1]"></span>
  `,
  styles: `
    :host {
      display: flex;
      gap: 0.4em;
      white-space: nowrap;
    }
    .station {
      overflow: hidden;
      text-overflow: ellipsis;
    }
    .way {
      flex: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NearestStationComponent {
  /** Markup, such as "青葉線/桜橋駅 徒歩7分". */
  readonly access = input('');

  protected readonly parts = computed(() => {
    const start = this.access().search(/\s(バス|徒歩|停歩)/);
    return start < 0
      ? [this.access(), '']
      : [this.access().slice(0, start), this.access().slice(start)];
  });
}
