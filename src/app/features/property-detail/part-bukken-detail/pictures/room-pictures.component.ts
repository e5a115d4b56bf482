import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  NgZone,
  signal,
  viewChild,
  type OnDestroy,
} from '@angular/core';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { IonIcon } from '@ionic/angular';
import Swiper from 'swiper';
import { Navigation } from 'swiper/modules';
import '../../icons';
import { DetailRoom } from '../../page/detail-room.service';
import { PictureViewer } from '../../picture-viewer.service';
import { PanoramasComponent } from './panoramas.component';

/** The property's pictures to swipe through, at the top of its page. */
@Component({
  selector: 'room-pictures',
  imports: [IonIcon, PanoramasComponent, PartLoadingComponent],
  templateUrl: './room-pictures.component.html',
  styleUrl: './room-pictures.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RoomPicturesComponent implements OnDestroy {
  private readonly zone = inject(NgZone);
  private readonly viewer = inject(PictureViewer);
  protected readonly room = inject(DetailRoom);

  private readonly carousel = viewChild<ElementRef<HTMLElement>>('carousel');
  private readonly previous = viewChild<ElementRef<HTMLElement>>('previous');
  private readonly next = viewChild<ElementRef<HTMLElement>>('next');
  private swiper?: Swiper;
  protected readonly position = signal(0);

  constructor() {
    afterRenderEffect(() => {
      const container = this.carousel()?.nativeElement;
      if (container && !this.swiper) this.create(container);
    });
  }

  ngOnDestroy(): void {
    this.swiper?.destroy();
  }

  protected open(position: number): void {
    this.viewer.open(this.room.detail()!.imgAll, position, this.swiper);
  }

  private create(container: HTMLElement): void {
    this.swiper = this.zone.runOutsideAngular(
      () =>
        new Swiper(container, {
          modules: [Navigation],
          navigation: {
            prevEl: this.previous()!.nativeElement,
            nextEl: this.next()!.nativeElement,
          },
          on: {
            slideChange: ({ activeIndex }) => this.zone.run(() => this.position.set(activeIndex)),
          },
        }),
    );
  }
}
