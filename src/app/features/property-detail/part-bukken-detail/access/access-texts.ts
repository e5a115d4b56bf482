import { AppType } from '@app/core/model/app-type';

/** Whose way it is, or which. A name is empty while there is none. */
export const titleOfWay = (
  appType: string,
  goalIndex: number,
  ownName: string,
  partnerName: string,
): string => {
  switch (appType) {
    case AppType.Couple:
      return `${goalIndex ? partnerName : ownName || 'あなた'} のルート`;
    case AppType.Student: {
      const name = goalIndex ? partnerName : ownName;
      return ownName ? `${name}の ルート` : `${goalIndex ? name : ''}ルート`;
    }
    default:
      return `ルート${goalIndex + 1}`;
  }
};
