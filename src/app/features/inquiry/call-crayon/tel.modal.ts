/*
 * Lets the user call an agent from a dialog and reports to the analytics what happens in it. The
 * number comes from the call state in the store; this code only reads it, so whoever opens the
 * dialog has to see that it is requested. What the dialog is about, a property or a shop, comes
 * with its config and decides which events are sent.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { ModalConfig } from '@app/shared/ui/dialog/modal-config';
import { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { AdjustService } from '@app/state/tracking/adjust.service';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { PageGaService } from '@app/state/tracking/page-ga.service';
import { getCallCrayon } from './call-crayon.selectors';
import type { TelModalConfig } from './tel-modal-config';

/** The analytics know the shop's dialog by two names. */
const names = {
  bukkenInquiry: { screen: 'コールクレヨン_物件詳細', calls: 'コールクレヨン_物件詳細' },
  memberInquiry: { screen: 'コールクレヨン_会員', calls: 'コールクレヨン_会員詳細' },
};

/**
 * Offers a free call to an agent, or the shop's own number while there is no free one. Nobody has to
 * wait for either who wants to leave.
 */
@Component({
  selector: 'app-modal-tel',
  imports: [DialogComponent, IonButton, IonIcon, MarkupDirective],
  templateUrl: './tel.modal.html',
  styleUrl: './tel.modal.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModalTelComponent implements AfterViewInit {
  readonly config: ModalConfig<TelModalConfig> = inject(ModalConfig);
  private readonly ref: ModalRef<void> = inject(ModalRef);
  private readonly events = inject(EventTrackingService);
  private readonly adjust = inject(AdjustService);
  private readonly analytics = inject(PageGaService);

  protected readonly data = this.config.data;
  private readonly isProperty = this.data.type === 'bukkenInquiry';
  private readonly callCrayon = inject(Store).selectSignal(getCallCrayon);
  /**
   * Null while the number is being fetched and empty when there is none; neither can be dialled.
   */
  protected readonly number = computed(() => this.callCrayon().callcrayonNo);
  protected readonly isLoading = computed(() => this.callCrayon().callApiLoading);

  constructor() {
    // With a sender, the form counts the dialog itself, so counting here too would double it.
    if (this.data.sender) return;
    this.analytics.countView(
      names[this.data.type].screen,
      this.isProperty
        ? { dimension38: this.data.bukkenCd ?? '' }
        : { dimension47: this.data.tenpoCode ?? '' },
    );
  }

  ngAfterViewInit(): void {
    // Sent whoever opened the dialog, unlike the view counted in the constructor.
    void (this.isProperty ? this.events.BukkenTelInquiry() : this.events.KaiinTelInquiry());
  }

  /**
   * Reports the call, closes the dialog and then dials. The tap is counted before the number is
   * looked at, so it counts even when no free number is there.
   */
  protected onClickedCall(dialog: DialogComponent): void {
    const { type, sender, cvtype, tenpoKaiNo, bukkenCd = '' } = this.data;
    this.ref.called();
    void dialog.hide();
    if (!sender) this.analytics.sendEvent(names[type].calls, '電話発信', '問合わせ_発信');
    void (this.isProperty ? this.events.BukkenTelInquiryTap() : this.events.KaiinTelInquiryTap());
    const number = this.number();
    // Stops for null and for an empty number alike, so Adjust hears only of calls to a number from
    // the store.
    if (!number) return;
    showHelp(`tel:${number}`, 'tel');
    void this.adjust.sendAdjustTel(cvtype, number, tenpoKaiNo, bukkenCd);
  }

  /**
   * Closes the dialog with a confirmation instead of a call: nothing is dialled or counted here.
   */
  protected onConfirmed(dialog: DialogComponent): void {
    this.ref.confirm();
    void dialog.hide();
  }
}
