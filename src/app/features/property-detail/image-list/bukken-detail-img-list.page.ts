/*
 * Lists a property's pictures on a page of its own, opened from a detail page. The room, the title
 * and the favourite state come from DetailSubpage, which reads what the detail page has loaded
 * under its stack id. What is added here is the picture viewer, the names for counting, and the
 * tap on the heart.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import { InquiryStrapComponent } from '@app/features/inquiry/inquiry-strap.component';
import { RoomFeesComponent } from '@app/features/rooms/card/room-fees.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { DetailSubpage } from '../detail-subpage';
import { RentComponent } from '../part-bukken-detail/rent.component';
import { PictureViewer } from '../picture-viewer.service';
import { PropertyDetailScreenName, PropertyDetailSubCategory } from '../property-detail-ga.service';

/** All pictures of a property side by side. */
@Component({
  selector: '[bukken-detail-img-list]',
  imports: [
    InquiryStrapComponent,
    IonContent,
    IonFooter,
    IonHeader,
    PartHeaderComponent,
    RentComponent,
    RoomFeesComponent,
  ],
  templateUrl: './bukken-detail-img-list.page.html',
  styleUrl: './bukken-detail-img-list.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BukkenDetailImgListComponent extends DetailSubpage {
  protected readonly viewer = inject(PictureViewer);
  /**
   * The base class sends the screen on each resume, while the category goes with a tap on the
   * heart.
   */
  protected readonly countedAs = {
    category: PropertyDetailSubCategory.DetailImg,
    screen: PropertyDetailScreenName.DetailImg,
  };

  /** Its messages show above the bar at the bottom. */
  protected onFav(room: PropertyDetailModel): void {
    // Without takesEnded, a listing with a bukkenCount of 0 can't be newly kept once there is a
    // plan, though one already kept can still be taken out.
    this.listing.toggleFavourite(room, this.countedAs, { isRaised: true });
  }
}
