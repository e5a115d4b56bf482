/*
 * Collects the contact data, wishes and free text of a mail inquiry, has the server check them and
 * leads on to the confirm page. The properties come through the store, and the form is held back
 * until they have loaded. Going on fixes all data before the check starts and stores it after the
 * check has passed. Going back may first offer a call. The base class runs the check, the draft
 * and the leaving, and this class hands it the signals, actions and callbacks for them.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { first, take, takeUntil } from 'rxjs';
import { InquiryCvType } from '@app/core/constants/common';
import { MoveScheduleConstants, ValidationMessages } from '@app/core/constants/inquiry';
import type {
  BukkenInquiryRequestParam,
  BukkenToiValidateParam,
  InquiryPropertyItem,
} from '@app/core/model/inquiry';
import { PageParams } from '@app/navigation/page-params';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { ModalTelSender } from '../call-crayon/tel-modal-config';
import { InquiryContactFieldsComponent } from '../form/contact-fields.component';
import { splitPhoneNumber } from '../form/contact-form';
import { InquiryContentsChoiceComponent } from '../form/contents-choice.component';
import { InquiryFrameComponent } from '../form/frame.component';
import { InquiryFreeTextComponent } from '../form/free-text.component';
import { InquiryInputPage } from '../form/inquiry-input-page';
import { withBreaks } from '../form/line-breaks';
import { InquiryMarkComponent } from '../form/mark.component';
import { InquiryNextStepComponent } from '../form/next-step.component';
import { GetMemberDetail } from '../member-detail/member-detail.actions';
import { MemberDetailSelectors } from '../member-detail/member-detail.selectors';
import {
  type BukkenInquiryDisplayInfo,
  BukkenInquirySaveInputInquiry,
  BukkenInquirySetDisplayInquiryInfo,
  BukkenToiValidation,
  ClearPropertyList,
  EndBukkenToiValidation,
  FailedBukkenToiValidation,
  GetPropertyList,
  SuccessBukkenApiToi,
} from './bukken-inquiry.actions';
import { getBukkenInquiry } from './bukken-inquiry.selectors';
import { choices } from './choices';
import { InquiryPropertiesComponent } from './properties.component';
import { wordsAbout } from './words';

/**
 * The first schedule stands for "no choice", so the order of that list matters.
 */
const notChosen = MoveScheduleConstants.moveSchedules[0].value;

/** The form of a mail inquiry about one or more properties. */
@Component({
  selector: '[app-bukken-inquiry-input]',
  imports: [
    FailedStateComponent,
    InquiryContactFieldsComponent,
    InquiryContentsChoiceComponent,
    InquiryFrameComponent,
    InquiryFreeTextComponent,
    InquiryMarkComponent,
    InquiryNextStepComponent,
    InquiryPropertiesComponent,
    IonCheckbox,
  ],
  templateUrl: './bukken-inquiry-input.page.html',
  styleUrl: './bukken-inquiry-input.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BukkenInquiryInputComponent extends InquiryInputPage {
  private readonly shop = this.store.selectSignal(MemberDetailSelectors.getMemberDetail);
  protected readonly inquiry = this.store.selectSignal(getBukkenInquiry);
  protected readonly properties = computed(() => this.inquiry().bukkenPropertyList ?? []);
  /** The `uid` is there when the inquiry began at a property's detail. */
  readonly params: PageParams<{ uid?: string }> = inject(PageParams);
  private readonly uid = this.params.data.uid;

  protected readonly inquiryContents = choices;
  protected readonly moveSchedules = MoveScheduleConstants.moveSchedules;
  protected readonly selectedPulldownOption = signal<string>(notChosen);
  /** The label of the chosen time, if there is one. */
  protected readonly desiredMovegIn = computed(() => {
    // The first option gives undefined instead of its label, and so does a value that the list
    // doesn't have. The request then goes without a time, and the confirm page gets an empty text.
    const value = this.selectedPulldownOption();
    return value === notChosen
      ? undefined
      : this.moveSchedules.find((option) => option.value === value)?.label;
  });
  protected readonly requestText = signal('');
  protected readonly isCheckedSendDM = signal(true);
  /** Whether the optional part is open from the start: there is something in it. */
  protected readonly hasFurtherWishes: boolean;

  /**
   * An entry counts as met when it is truthy, so one chosen content is as good as three. With two
   * contact fields still unmet and no content chosen, the count is 3.
   */
  protected readonly requiredCount = computed(
    () => [...this.contact.required(), this.selectedValues().length].filter((met) => !met).length,
  );
  /**
   * The empty array drops a property without a domain name. Two properties with the same domain
   * give two entries.
   */
  protected readonly useDomainTenpos = computed(() =>
    this.properties().flatMap(({ domain_list, kaiin_name: name }) =>
      domain_list.domain_name ? [{ domain: domain_list.domain_name, name }] : [],
    ),
  );

  /**
   * Read once, on creation: the draft's subject and a retry both rest on the same numbers.
   */
  private readonly bukkenNumbers =
    this.store.selectSignal(AppSelectors.getEndScreen)()?.inquiryngBukkenNumbers ?? [];
  /**
   * A failure doesn't end the wait, so a later success still gets through. Each subscriber waits
   * for itself, and is served at once if the properties are there. `takeUntil` has to come after
   * `first`: the other way round, destroying the page early would make `first` fail for want of a
   * value.
   */
  private readonly loaded$ = this.store.select(getBukkenInquiry).pipe(
    first((inquiry) => !inquiry.getPropertyListLoading && !inquiry.getPropertyListFailed),
    takeUntil(this.destroyed$),
  );

  constructor() {
    super();
    // The numbers are part of the draft's subject: 12 and 34 give "properties 12,34", so a draft
    // for other properties isn't taken for this one. The signals are handed over themselves, not
    // their values, so that a draft can be written into them.
    this.fill(`properties ${this.bukkenNumbers}`, {
      selectedPulldownOption: this.selectedPulldownOption,
      requestText: this.requestText,
      isCheckedSendDM: this.isCheckedSendDM,
    });
    // Has to follow `fill`. Before it, both still have their starting values, and the optional
    // part would stay shut over a restored text.
    this.hasFurtherWishes = !!this.requestText() || !!this.desiredMovegIn();
    // The name is the one that `sendCheckPage` pushes, and the two have to agree.
    this.ownConfirmPage(
      'BukkenInquiryConfirmComponent',
      () => this.inquiry().sendEndPagLoading,
      SuccessBukkenApiToi,
      // All of the inquiry is out, or a part of it.
      ['000', '200'],
    );
    // Has to come before the subscription. With the properties already in the store the callback
    // runs within `subscribe`, and setting false afterwards would hide the form for good.
    this.isFormThere = false;
    this.loaded$.subscribe(() => {
      this.isFormThere = true;
      this.receiveData();
    });
  }

  override onResume(): void {
    void this.events.BukkenMailInquiry();
    // Waits for the properties because their number is part of the count. Each resume subscribes
    // anew, so coming back from the confirm page counts as another view.
    this.loaded$.subscribe(() =>
      this.analytics.countView('問合わせ入力_物件', { dimension46: this.properties().length }),
    );
  }

  protected retry(): void {
    // The constructor's subscription outlives a failure, so asking again is enough to bring the
    // form up.
    const { bukkenNumbers } = this;
    this.store.dispatch(GetPropertyList({ payload: { bukkenNumbers } }));
  }

  protected async sendCheckPage(): Promise<void> {
    // Ads by mail need an address, which is otherwise not asked for here. The texts are looked at
    // only when that is in order, so the user gets one alert at a time.
    const complaint =
      this.isCheckedSendDM() && !this.contact.mailAddress()
        ? ValidationMessages.dmAlertMsg
        : this.findUnreadable({
            お名前: this.contact.name,
            その他のご要望: this.requestText(),
          });
    if (complaint) {
      this.alert(complaint);
      return;
    }
    // What the server has seen goes on, not what is typed while it looks.
    const inputParam = this.createValidateParam();
    const requestParam = this.createRequestParam(inputParam);
    const displayParam = this.createDisplayParam();
    const contact = this.contact.toUserFields();
    const validation = BukkenToiValidation({ payload: { inputParam } });
    const words = wordsAbout(this.properties(), requestParam);
    // Without a yes the store and the remembered contact stay as they are and no page opens. That
    // also holds for a user who has left during the check.
    if (!(await this.check(validation, EndBukkenToiValidation, FailedBukkenToiValidation, words))) {
      return;
    }
    // Request and display texts are in the store before the page is pushed, so the confirm page
    // finds them when it is created.
    this.store.dispatch(BukkenInquirySaveInputInquiry({ payload: { requestParam } }));
    this.store.dispatch(BukkenInquirySetDisplayInquiryInfo({ payload: { displayParam } }));
    this.remember(contact);
    this.push('BukkenInquiryConfirmComponent', { animation: 'slide' });
  }

  /** Offers a call in place of the mail, where the agent takes one free of charge. */
  protected onBackButtonClick(): void {
    // Returning undefined means that there is nothing to offer, and the page closes at once.
    // Otherwise the dialog's answer decides whether it does. The first property alone counts, even
    // in an inquiry about several.
    this.leaveAfter(() => {
      const property = this.properties().at(0);
      if (!this.uid || property?.freedial_flg !== '1') return undefined;
      void this.events.BukkenInquiry();
      return this.showTelModal(property, this.uid);
    }, 'コールクレヨン_物件詳細');
  }

  private showTelModal(property: InquiryPropertyItem, uid: string): ModalRef {
    const { cd: bukkenCd, layout_type, kaiin_name, tenpoKaiNo, tenpoCode } = property;
    const shop = this.shop();
    return this.entries.offerCall(
      { bukkenCd, layout_type, kaiNm: kaiin_name, uid },
      {
        isInquiring: true,
        type: 'bukkenInquiry',
        sender: ModalTelSender.BukkenInquiryInput,
        shopName: kaiin_name,
        // Another shop's record may still be there.
        shopTel: shop?.CODE === tenpoCode ? shop.TEL : undefined,
        cvtype: InquiryCvType.tel,
        tenpoKaiNo,
        bukkenCd,
      },
    );
  }

  private createValidateParam(): BukkenToiValidateParam {
    // With "02:x" chosen and the text "abc", `contents` reads "02:x,09:abc". An empty text adds no
    // "09:" entry, and with nothing chosen either the result is an empty string.
    const text = this.requestText();
    return {
      bkkenItemArt: 'kr01',
      nameSei: this.contact.firstName(),
      nameMei: this.contact.lastName(),
      ...splitPhoneNumber(this.contact.phoneNumber()),
      email: this.contact.mailAddress(),
      contents: [...this.selectedValues(), ...(text ? [`09:${text}`] : [])].join(),
    };
  }

  /**
   * Takes the checked form over as it is and adds what the check doesn't get, so what is sent
   * later can't differ from what the server has seen.
   */
  private createRequestParam(form: BukkenToiValidateParam): BukkenInquiryRequestParam {
    return {
      ...form,
      hopeInto: this.desiredMovegIn(),
      quick: '0',
      crmInfoAcceptFlg: this.isCheckedSendDM() ? 1 : 0,
      uid: this.user().UUID,
    };
  }

  /**
   * Here `contents` holds the chosen values alone, without the "09:" entry of the request, because
   * the free text has a field of its own.
   */
  private createDisplayParam(): BukkenInquiryDisplayInfo {
    return {
      ...this.contact.toSender(),
      contents: this.selectedValues().join(),
      hopeInto: this.desiredMovegIn() ?? '',
      requestText: withBreaks(this.requestText()),
      checkDMText: this.isCheckedSendDM() ? '受け取る' : '受け取らない',
    };
  }

  /** Tells which properties are listed no more, and gets ready to offer a call. */
  private receiveData(): void {
    const [property, ...others] = this.properties();
    if (!property) {
      // With no property left there is nothing to inquire about. The store is cleared and the page
      // given up, but not before the user has closed the alert.
      this.alert(ValidationMessages.koukaiOchi)
        .afterClosed.pipe(take(1))
        .subscribe(() => {
          this.store.dispatch(ClearPropertyList());
          void this.giveUp();
        });
      // The code below reads the first property, which doesn't exist in this case.
      return;
    }
    // If three were asked for and two are left, `others` has one entry, 1 + 1 isn't 3, and the
    // alert opens. The form stays usable for the two.
    if (others.length + 1 !== this.inquiry().toiBukkenCount) {
      this.alert(ValidationMessages.ichibuKoukaiOchi);
    }
    const { tenpoCode: kailinkNo, freedial_flg } = property;
    // The record is fetched ahead so that its telephone number is at hand when the user goes back.
    // The conditions match those of the offer, plus a shop code to ask with.
    if (this.uid && kailinkNo && freedial_flg === '1') {
      this.store.dispatch(GetMemberDetail({ payload: { kailinkNo } }));
    }
  }
}
