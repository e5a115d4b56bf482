/** Pages that code asks for by their id, to tell where the user is or left off. */
export const PageIdConstants = {
  myPage: 'MyPageComponent',
  bukkenInquiryInput: 'BukkenInquiryInputComponent',
  bukkenInquiryConfirm: 'BukkenInquiryConfirmComponent',
  memberInquiryInput: 'MemberInquiryInputComponent',
  memberInquiryConfirm: 'MemberInquiryConfirmComponent',
  bukkenDetailCommon: 'BukkenDetailCommonComponent',
} as const;

export const StudentPageIdConstants = {
  selectApp: 'SelectAppComponent',
  planningSelect: 'PlanningSelectComponent',
} as const;

/** The property itself, and the talk about it. */
export const BukkenDetailTabConstants = {
  tabList: { bukkenDetail: 'bukkenDetail', bukkenDetailTalk: 'bukkenDetailTalk' },
} as const;
