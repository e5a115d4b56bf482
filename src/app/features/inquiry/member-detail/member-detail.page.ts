/*
 * Shows one agent's shop from copies held in signals, so that loads for other pages don't change
 * it. The constructor reads the shop's number once, and takeShop waits for the store's two loading
 * flags to fall before it copies the shop and the pictures. The page doesn't start the first load
 * itself: GetMemberDetail has to be dispatched before it is created. Only retry dispatches it, for
 * the same number, and then waits again in the same way. The handlers lead on to mail, a call, the
 * map or the results dialog.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { first, take, takeUntil } from 'rxjs';
import { InquiryCvType, NoImageConstants } from '@app/core/constants/common';
import type { EstateImageInfo, MemberDetailModel } from '@app/core/model/agents';
import { BaseComponent } from '@app/navigation/base.component';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { GoogleVrComponent } from '@app/shared/ui/parts/google-vr.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { PictureCarouselComponent } from '@app/shared/ui/parts/picture-carousel.component';
import { PartReadMoreComponent } from '@app/shared/ui/parts/read-more.component';
import { ReplaceNewLinePipe } from '@app/shared/ui/pipes/text.pipe';
import { PageGaService } from '@app/state/tracking/page-ga.service';
import { InquirySendNavigationService } from '../inquiry-send-navigation.service';
import { InquiryStrapComponent } from '../inquiry-strap.component';
import { GetMemberDetail } from './member-detail.actions';
import { getMemberDetailState, MemberDetailSelectors } from './member-detail.selectors';
import { companyRows, officeRows } from './shop-rows';

const screenName = '会員詳細';

/** An agent's shop: its pictures, what it offers, and the ways to ask it. */
@Component({
  selector: '[app-member-detail]',
  imports: [
    DialogComponent,
    FailedStateComponent,
    GoogleVrComponent,
    InquiryStrapComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    MarkupDirective,
    PartHeaderComponent,
    PartLoadingComponent,
    PartReadMoreComponent,
    PictureCarouselComponent,
    ReplaceNewLinePipe,
  ],
  templateUrl: './member-detail.page.html',
  styleUrl: './member-detail.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MemberDetailComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly analytics = inject(PageGaService);
  private readonly inquiries = inject(InquirySendNavigationService);
  private readonly results = viewChild<DialogComponent>('results');

  /** The slice holds one shop for the whole app; this page stays with the one it was opened for. */
  private readonly kaiLinkNo = this.store.selectSignal(MemberDetailSelectors.getKaiLinkNo)() ?? '';
  /** Undefined while it loads, null after a failure. */
  protected readonly shop = signal<MemberDetailModel | null | undefined>(undefined);
  /**
   * Undefined until the picture request has ended; an empty list means that there are none to
   * show.
   */
  protected readonly pictures = signal<EstateImageInfo[] | undefined>(undefined);
  /**
   * Undefined while loading, and afterwards too if the shop has no panorama.
   */
  protected readonly panorama = signal<EstateImageInfo | undefined>(undefined);
  /**
   * Follows the store, unlike the copy above, and is read just at the moment of copying.
   */
  private readonly storedPictures = this.store.selectSignal(
    MemberDetailSelectors.getOrderedPresentationEstateImageInfo,
  );
  private readonly storedPanorama = this.store.selectSignal(MemberDetailSelectors.getPanorama);

  protected readonly noImageUrl = NoImageConstants.noImageUrl.url;
  /**
   * Measured once when the page is created, so turning the device later doesn't change it. A width
   * of 768 gives 210, one of 767 gives 180.
   */
  protected readonly specialtyMaxHeight = window.innerWidth >= 768 ? 210 : 180;
  protected readonly officeRows = officeRows;
  protected readonly companyRows = companyRows;

  /**
   * False until the shop is there and after a failure, as the flag is then undefined.
   */
  protected readonly canCall = computed(() => this.shop()?.FREEDIAL_FLG === 1);
  protected readonly canMail = computed(() => !!this.shop()?.domain_list?.domain_name);
  /**
   * Either of the two is enough to offer the results.
   */
  protected readonly hasResults = computed(
    () => !!(this.shop()?.RSLT_DSP_FLG || this.shop()?.TSUYOMI_SYOSAI),
  );
  /**
   * Rows without a value are left out, and a shop without a list gives an empty one.
   */
  protected readonly resultRows = computed(
    () => this.shop()?.RSLT_LIST?.filter(({ VALUE }) => VALUE) ?? [],
  );
  /**
   * True from the tap until the call dialog is destroyed.
   */
  private isCalling = false;

  constructor() {
    super();
    this.countViews(screenName, () => ({ dimension47: this.kaiLinkNo }));
    this.takeShop();
  }

  protected retry(): void {
    // Has to come before takeShop: it raises the loading flags again. With the flags still down,
    // first would match at once and hand back the failed state that the user wants to get past.
    this.store.dispatch(GetMemberDetail({ payload: { kailinkNo: this.kaiLinkNo } }));
    this.shop.set(undefined);
    // After a failure they are those of the shop before.
    this.pictures.set(undefined);
    this.panorama.set(undefined);
    this.takeShop();
  }

  protected mailTo({ CODE = '' }: MemberDetailModel): void {
    this.analytics.sendEvent(screenName, 'メール', '問合わせ_メール（不動産会社）');
    this.inquiries.sendMemberInquiryInput(CODE);
  }

  /** One dialog at a time, however often the user taps before it covers the button. */
  protected telTo({ SYOGO = '', TEL, TENPO_KAI_NO = '', CODE }: MemberDetailModel): void {
    this.analytics.sendEvent(screenName, '電話', '問合わせ_電話（不動産会社）');
    // The event above is sent before this check, so a repeated tap is tracked but opens nothing.
    if (this.isCalling) return;
    this.isCalling = true;
    this.inquiries
      .offerCall(
        { kaiNo: this.kaiLinkNo, kaiNm: SYOGO },
        {
          isInquiring: false,
          type: 'memberInquiry',
          shopName: SYOGO,
          shopTel: TEL,
          cvtype: InquiryCvType.member_tel,
          tenpoKaiNo: TENPO_KAI_NO,
          tenpoCode: CODE,
        },
      )
      .afterDestroyed.pipe(take(1))
      .subscribe(() => {
        // Without this the button would stay dead after the first call dialog.
        this.isCalling = false;
        // The dialog is a screen of its own.
        this.analytics.setPage(screenName);
      });
  }

  protected showMap({ LAT, LON }: MemberDetailModel): void {
    // The coordinates come as lists, of which the first entry counts. If either is missing, no map
    // opens.
    const [lat, lon] = [LAT?.[0], LON?.[0]];
    if (lat && lon) this.push('DetailMapComponent', { data: { lat, lon, isBus: false } });
  }

  protected showResults(): void {
    void this.results()?.show();
  }

  /** Takes what the store holds once the requests have ended. Later ones are for other pages. */
  private takeShop(): void {
    // Waits for the shop and for the pictures separately, so the shop can show while its pictures
    // are still loading. In both pipes takeUntil stands after first: the other way round, closing
    // the page during a load would complete the source and make first fail with an EmptyError.
    const state$ = this.store.select(getMemberDetailState);
    state$
      .pipe(
        first(({ memberDetailLoading }) => !memberDetailLoading),
        takeUntil(this.destroyed$),
      )
      .subscribe(({ memberDetailInfo }) => this.shop.set(memberDetailInfo));
    // This can't end before the pictures are asked for, because GetMemberDetail already raises
    // their flag. When the shop fails, the flag falls as well and the wait ends.
    state$
      .pipe(
        first(({ getEstateImageInfoLoading }) => !getEstateImageInfoLoading),
        takeUntil(this.destroyed$),
      )
      .subscribe(() => {
        this.pictures.set(this.storedPictures());
        this.panorama.set(this.storedPanorama());
      });
  }
}
