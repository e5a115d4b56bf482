/*
 * Looks up the icon for a room's type of media and draws it in a light or a dark version, as the
 * system's colour scheme asks.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * Number keys are strings at run time, so the type '2' finds its entry. A type without one, such
 * as '', gives undefined, and the template then draws nothing. `file` has no ending, since the
 * template adds '.svg' or '_dm.svg'.
 */
const tags: Readonly<Record<string, { file: string; name: string }>> = {
  2: { file: 'icon_panorama', name: 'パノラマ' },
  3: { file: 'icon_photo_movie', name: 'フォトムービー' },
  4: { file: 'icon_vr_panorama', name: 'ＶＲ／パノラマ' },
};

/** Tells that a room can be looked at in more than photos. */
@Component({
  selector: 'media-tag',
  template: `
    @if (tags[type()]; as tag) {
      @let path = 'assets/common/img/common-parts/bukken-list/' + tag.file;
      <picture>
        <source media="(prefers-color-scheme: dark)" [srcset]="path + '_dm.svg'" />
        <img [src]="path + '.svg'" [alt]="tag.name" />
      </picture>
    }
  `,
  styles: 'img { display: block; height: 24px }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MediaTagComponent {
  protected readonly tags = tags;
  /** The room's `panoType`. */
  readonly type = input('');
}
