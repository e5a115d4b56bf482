/*
 * Shows round buttons over the pictures for panoramas and the like, and opens the chosen one.
 * `newPanoType` picks a fixed list of buttons, and each button names the field of the input that
 * holds its address. The host ignores the pointer and only the buttons take it, so swipes between
 * them reach the pictures below.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { DEVICE } from '@app/core/device/device';
import type { PropertyDetailModel } from '@app/core/model/property-detail';

interface PanoramaButton {
  /**
   * File name without folder and ending; the template adds both.
   */
  icon: string;
  /**
   * One entry for each line of text on the button.
   */
  label: readonly string[];
  /** Where the panorama's address stands. */
  address: 'newPanoUrl' | 'vrPanoUrl';
}

const panorama: PanoramaButton = {
  icon: 'icon_panorama',
  label: ['パノラマ'],
  address: 'newPanoUrl',
};
/**
 * Reads the same field as `panorama`; only icon and label differ.
 */
const photoMovie: PanoramaButton = {
  icon: 'icon_photo_movie',
  label: ['フォト・', 'ムービー'],
  address: 'newPanoUrl',
};
const vr: PanoramaButton = { icon: 'icon_vr', label: ['VR'], address: 'vrPanoUrl' };

/** By the kind of panorama that the property has. */
const buttons: Readonly<Record<string, readonly PanoramaButton[]>> = {
  2: [panorama],
  3: [photoMovie],
  4: [panorama, vr],
};

/** Opens what there is of the property beside photos. */
@Component({
  selector: 'room-panoramas',
  template: `
    @for (button of buttons(); track button) {
      <button type="button" (click)="open(button)">
        <img src="assets/common/img/bukken-detail/{{ button.icon }}.svg" alt="" />
        @for (line of button.label; track line) {
          <span>{{ line }}</span>
        }
      </button>
    }
  `,
  styles: `
    :host {
      position: absolute;
      z-index: 2;
      right: 0;
      bottom: var(--space-m);
      left: 0;
      display: flex;
      justify-content: center;
      gap: var(--space-m);
      pointer-events: none;
    }

    button {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      min-width: 58px;
      min-height: 58px;
      padding: 0 3px;
      border-radius: 29px;
      background: var(--color-mask);
      color: #fff;
      font-size: var(--text-xs);
      font-weight: 700;
      line-height: 1.2;
      pointer-events: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PanoramasComponent {
  private readonly screen = inject(DEVICE).screen;
  readonly panorama = input.required<PropertyDetailModel['panorama']>();
  /**
   * Type 4 gives two buttons, type 2 or 3 one. A missing type becomes '', which has no entry, so
   * it ends in an empty list like an unknown type does.
   */
  protected readonly buttons = computed(() => buttons[this.panorama().newPanoType ?? ''] ?? []);

  /** The phone may be turned while the panorama is open, unlike in the rest of the app. */
  protected open({ address }: PanoramaButton): void {
    const url = this.panorama()[address];
    // The buttons follow from the type alone, so one can show without an address; a tap on it then
    // does nothing.
    if (!url) return;
    this.screen.unlockOrientation();
    // The lock returns only with the 'exit' event, so the listener must hang on the very object
    // that this call returns.
    showHelp(url).addEventListener('exit', () => this.screen.lockOrientation('portrait-primary'));
  }
}
