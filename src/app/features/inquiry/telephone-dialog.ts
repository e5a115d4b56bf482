import type { InquiryCvType } from '@app/core/constants/common';
import type { CallcrayonParam, MemberCallcrayonParam } from '@app/core/model/agents';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';

/** The forms that open the dialog and count its calls themselves. */
export enum ModalTelSender {
  BukkenInquiryInput = 'bukkenInquiryInput',
  MemberInquiryInput = 'memberInquiryInput',
}

export interface TelModalConfig {
  type: 'bukkenInquiry' | 'memberInquiry';
  sender?: ModalTelSender;
  /** Whether the user leaves a form, and is asked if he wants to end his inquiry. */
  isInquiring: boolean;
  shopName: string;
  /** The shop's own number, for when there is no free one. */
  shopTel?: string;
  cvtype: typeof InquiryCvType.tel | typeof InquiryCvType.member_tel;
  tenpoKaiNo: string;
  bukkenCd?: string;
  tenpoCode?: string;
}

/** Asks for the free number of a property's or a shop's agent, and offers the call. */
export abstract class TelephoneDialog {
  abstract open(call: CallcrayonParam | MemberCallcrayonParam, config: TelModalConfig): ModalRef;
}
