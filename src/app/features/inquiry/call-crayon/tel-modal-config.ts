import type { InquiryCvType } from '@app/core/constants/common';

/** The forms that open the dialog and count its calls themselves. */
export enum ModalTelSender {
  BukkenInquiryInput = 'bukkenInquiryInput',
  MemberInquiryInput = 'memberInquiryInput',
}

export interface TelModalConfig {
  type: 'bukkenInquiry' | 'memberInquiry';
  sender?: ModalTelSender;
  /** Whether the user leaves a form, and is asked whether to end the inquiry. */
  isInquiring: boolean;
  shopName: string;
  /** The shop's own number, for when there is no free one. */
  shopTel?: string;
  cvtype: typeof InquiryCvType.tel | typeof InquiryCvType.member_tel;
  tenpoKaiNo: string;
  bukkenCd?: string;
  tenpoCode?: string;
}
