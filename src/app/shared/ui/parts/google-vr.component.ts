import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { ExternalLinkConstants } from '@app/core/constants/external-links';

const { url, option } = ExternalLinkConstants.vrview;

/** A panorama to look around in; the portal's viewer shows it in a frame. */
@Component({
  selector: 'app-google-vr',
  template: '<iframe title="店内パノラマ" allowfullscreen [src]="address()"></iframe>',
  styles: `
    :host {
      display: block;
    }

    iframe {
      width: 100%;
      height: 100%;
      border: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GoogleVrComponent {
  private readonly sanitizer = inject(DomSanitizer);

  /** The panorama's address. It goes into the query as it is, its own parameters included. */
  readonly image = input.required<string>();
  // The page in the frame is always the portal's, whatever the picture.
  protected readonly address = computed(() =>
    this.sanitizer.bypassSecurityTrustResourceUrl(url + this.image() + option),
  );
}
