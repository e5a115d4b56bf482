/** Classes of the operator's personal notices, by the server's codes. */
export const InfoClass = {
  NewProperty: '01',
  PropertyUpdate: '02',
  PropertyDrop: '03',
  PairingCompleted: '04',
  SharedProperty: '05',
  UnreadTalk: '06',
  InquiryCompleted: '07',
} as const;
export type InfoClass = (typeof InfoClass)[keyof typeof InfoClass];
