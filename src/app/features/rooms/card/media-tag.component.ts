import { ChangeDetectionStrategy, Component, input } from '@angular/core';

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
      <img
        src="assets/common/img/common-parts/bukken-list/{{ tag.file }}{{
          isDarkMode() ? '_dm' : ''
        }}.svg"
        [alt]="tag.name"
      />
    }
  `,
  styles: 'img { display: block; height: 24px }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MediaTagComponent {
  protected readonly tags = tags;
  /** The property's `newPanoType`. */
  readonly type = input('');
  readonly isDarkMode = input<boolean | null>(false);
}
