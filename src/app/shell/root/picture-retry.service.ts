import { inject, Injectable } from '@angular/core';
import { filter } from 'rxjs';
import { ForegroundService } from '@app/core/device/foreground.service';

/** Pictures that failed without a connection come once there is one; browsers leave them broken. */
@Injectable({ providedIn: 'root' })
export class PictureRetryService {
  private readonly foreground = inject(ForegroundService);

  start(): void {
    this.foreground
      .isConnectable()
      .pipe(filter(Boolean))
      .subscribe(() => {
        const broken = [...document.images].filter(
          ({ complete, naturalWidth, src }) => src && complete && !naturalWidth,
        );
        broken.forEach((image) => image.setAttribute('src', image.src));
      });
  }
}
