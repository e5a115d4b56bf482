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

/** The picture beside a notice: an icon's name. */
export const NotificationInfoConstants: {
  infoClassMap: Readonly<Partial<Record<string, string>>>;
} = {
  infoClassMap: {
    [InfoClass.NewProperty]: 'icon-home',
    [InfoClass.PropertyUpdate]: 'icon-lumina-alt',
    [InfoClass.PropertyDrop]: 'icon-lumina-alt',
    [InfoClass.PairingCompleted]: 'heart-outline',
    [InfoClass.SharedProperty]: 'chatbubble-ellipses-outline',
    [InfoClass.UnreadTalk]: 'chatbubble-ellipses-outline',
    [InfoClass.InquiryCompleted]: 'mail-outline',
  },
};
