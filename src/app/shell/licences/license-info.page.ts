import { HttpClient } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { DotsSpinnerComponent } from '@app/shared/ui/parts/dots-spinner.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { type Licence, readLicences } from './read-licences';

/** Data, of which the build knows nothing: the outlines of the map. */
const mapData: Licence = {
  name: 'Natural Earth',
  text: 'Made with Natural Earth. Free vector and raster map data @ naturalearthdata.com.',
};

/** Names what others made and the app ships, each with its licence. */
@Component({
  selector: '[license-info]',
  imports: [FailedStateComponent, DotsSpinnerComponent, IonContent, IonHeader, PartHeaderComponent],
  templateUrl: './license-info.page.html',
  styleUrl: './license-info.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LicenseInfoComponent {
  private readonly http = inject(HttpClient);

  protected readonly licences = signal<Licence[]>([]);
  protected readonly hasFailed = signal(false);

  constructor() {
    this.load();
  }

  /** The build writes the file beside the app. */
  protected load(): void {
    this.hasFailed.set(false);
    this.http.get('3rdpartylicenses.txt', { responseType: 'text' }).subscribe({
      next: (file) => this.licences.set([...readLicences(file), mapData]),
      error: () => this.hasFailed.set(true),
    });
  }
}
