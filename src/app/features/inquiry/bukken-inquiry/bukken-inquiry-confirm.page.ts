import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonButton, IonContent, IonFooter, IonHeader, IonIcon } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { first, firstValueFrom, take } from 'rxjs';
import { BukkenInquiryConstants, ValidationMessages } from '@app/core/constants/inquiry';
import { ENVIRONMENT } from '@app/core/environment';
import type {
  BukkenApiToiItem,
  BukkenApiToiParam,
  BukkenApiToiResult,
} from '@app/core/model/inquiry';
import { BaseComponent } from '@app/navigation/base.component';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { UpdateBukkenToiIds } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { AppDatabase } from '@app/state/storage/app-database';
import { AdjustService } from '@app/state/tracking/adjust.service';
import { InquiryConsentComponent } from '../form/consent.component';
import { toLines } from '../form/line-breaks';
import { InquiryStepsComponent } from '../form/steps.component';
import { listOf } from '../list-of';
import {
  BukkenApiToi,
  BukkenInquiryGetToiNo,
  ClearPropertyList,
  RemovePropertyList,
} from './bukken-inquiry.actions';
import type { BukkenInquiryState } from './bukken-inquiry.reducer';
import type { InquiryResult } from './bukken-inquiry-end.page';
import { getBukkenInquiry } from './bukken-inquiry.selectors';
import { InquiryPropertyEntryComponent } from './property-entry.component';

/** Shows what goes out about which properties, and sends it. */
@Component({
  selector: '[app-bukken-inquiry-confirm]',
  imports: [
    InquiryConsentComponent,
    InquiryPropertyEntryComponent,
    InquiryStepsComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    PartHeaderComponent,
    PartLoadingComponent,
  ],
  templateUrl: './bukken-inquiry-confirm.page.html',
  styleUrl: '../form/confirm-page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BukkenInquiryConfirmComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);
  private readonly adjust = inject(AdjustService);
  private readonly database = inject(AppDatabase);
  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly appType = this.store.selectSignal(AppSelectors.getAppType);
  protected readonly inquiry = this.store.selectSignal(getBukkenInquiry);
  protected readonly properties = computed(() => this.inquiry().bukkenPropertyList ?? []);

  protected readonly isTesting = inject(ENVIRONMENT).mode !== 'prod';
  protected readonly displayBukkenInfo = this.inquiry().displayInquiryInfo;
  private readonly contents = this.displayBukkenInfo?.contents.split(',') ?? [];
  protected readonly selectedInquiryContents = BukkenInquiryConstants.inquiryContents.filter(
    ({ value }) => this.contents.includes(value),
  );
  protected readonly requestText = toLines(this.displayBukkenInfo?.requestText ?? '');

  protected readonly isDisabledFinishButton = signal(false);
  /** Set once the inquiry is out: it must not go a second time, even if the end page didn't open. */
  private result?: InquiryResult;

  constructor() {
    super();
    this.setPageId('BukkenInquiryConfirmComponent');
    const { length } = this.properties();
    this.countViews('問合わせ確認_物件', () => ({ dimension46: this.properties().length }));
    if (!length) {
      this.showAllErrorModal();
      this.store.dispatch(ClearPropertyList());
    } else if (length !== this.inquiry().toiBukkenCount) {
      this.alert(ValidationMessages.ichibuKoukaiOchi);
    }
  }

  /** Back to the form; it stays as it is, unless its inquiry is out. */
  protected goBack(): void {
    if (this.inquiry().completeFlag) {
      this.store.dispatch(ClearPropertyList());
      this.deleteStack('BukkenInquiryConfirmComponent');
    } else {
      void this.pop({ animation: 'slide' });
    }
  }

  protected async sendEndPage(): Promise<void> {
    if (this.isDisabledFinishButton()) return;
    if (this.result) {
      this.openEndPage(this.result);
      return;
    }
    this.isDisabledFinishButton.set(true);
    try {
      await this.send();
    } finally {
      this.isDisabledFinishButton.set(false);
    }
  }

  private async send(): Promise<void> {
    const bukkenApiToiParam = this.inquiry().unansweredSend ?? (await this.createSend());
    if (!bukkenApiToiParam) return;
    const { UUID: uuid } = this.user();
    const appType = this.appType();
    this.store.dispatch(BukkenApiToi({ payload: { bukkenApiToiParam, uuid, appType } }));
    const { bukkenApiToiResult } = await this.when((inquiry) => !inquiry.sendEndPagLoading);
    if (!bukkenApiToiResult) return;
    const { REQUEST_NO } = bukkenApiToiParam.toiNoResult;
    void this.adjust.sendAdjustMail(this.properties(), bukkenApiToiResult, REQUEST_NO);
    this.react(bukkenApiToiResult);
  }

  /** Fetches a request number for the inquiry; nothing comes of it when there is none. */
  private async createSend(): Promise<BukkenApiToiParam | undefined> {
    this.store.dispatch(BukkenInquiryGetToiNo());
    const { getToiNoResult: toiNoResult, requestParam: inquiryParam } = await this.when(
      (inquiry) => !!inquiry.getToiNoResult || !inquiry.sendEndPagLoading,
    );
    if (!toiNoResult || !inquiryParam) return undefined;
    if (!toiNoResult.REQUEST_NO) {
      this.showAllErrorModal();
      return undefined;
    }
    const numbers = this.properties().map(({ cd }) => cd);
    return { inquiryParam, toiNoResult, num: `${numbers.length}`, bukkenNo: numbers.join() };
  }

  private react({ TOTAL_RESULT_CODE, ITEM_LIST, VALIDATE_MESSAGE }: BukkenApiToiResult): void {
    const items = listOf(ITEM_LIST?.ITEM);
    switch (TOTAL_RESULT_CODE) {
      case '000':
        this.setLocalStrage(items);
        this.openEndPage('0');
        break;
      case '200': {
        const refused = items.filter(({ RESULT_CODE }) => RESULT_CODE === '900');
        const isAnyAccepted = refused.length !== this.properties().length;
        const cds = refused.map(({ CP_BUKKEN_NO }) => CP_BUKKEN_NO);
        this.store.dispatch(RemovePropertyList({ payload: { cds } }));
        if (isAnyAccepted) {
          this.setLocalStrage(items.filter(({ RESULT_CODE }) => RESULT_CODE === '000'));
        }
        this.openEndPage(isAnyAccepted ? '1' : '2');
        break;
      }
      case '900':
        this.showAllErrorModal();
        break;
      case '210':
        this.alert(listOf(VALIDATE_MESSAGE)[0] ?? '');
        break;
      case '220':
        this.alert(ValidationMessages.doubleInquiryError);
        break;
    }
  }

  /** From now on the accepted properties count as inquired about, all over the app. */
  private setLocalStrage(items: readonly BukkenApiToiItem[]): void {
    const accepted = this.properties().filter(({ cd }) =>
      items.some(({ CP_BUKKEN_NO }) => CP_BUKKEN_NO === cd),
    );
    if (!accepted.length) return;
    for (const property of accepted) {
      this.database.inquiryBukkenRegist(property).catch((error) => console.error(error));
    }
    const allBukkenIds = accepted.map(({ tatemono_id, cd, room_id }) => ({
      appType: this.appType(),
      tatemonoId: tatemono_id,
      bukkenId: cd,
      roomId: room_id,
      date: Date.now(),
    }));
    this.store.dispatch(UpdateBukkenToiIds({ payload: { allBukkenIds } }));
  }

  private openEndPage(inquiryResult: InquiryResult): void {
    this.result = inquiryResult;
    this.push('BukkenInquiryEndComponent', { animation: 'slide', data: { inquiryResult } });
  }

  /** None of the properties is to be had any more. */
  private showAllErrorModal(): void {
    this.alert(ValidationMessages.koukaiOchi)
      .afterClosed.pipe(take(1))
      .subscribe(() => void this.pop({ animation: 'slide' }));
  }

  private alert(content: string): ModalRef {
    return this.modals.open(ModalAlertComponent, { data: { content } });
  }

  private when(isReady: (inquiry: BukkenInquiryState) => boolean): Promise<BukkenInquiryState> {
    return firstValueFrom(this.store.select(getBukkenInquiry).pipe(first(isReady)));
  }
}
