import { CommonConstants } from '@app/core/constants/common';
import type { CampaignInfoEntry } from '@app/core/model/user';

const { campaignInfoList, campaignType } = CommonConstants;
const known = Object.values(campaignInfoList);

/**
 * The user's campaign list with those that are new to them.
 *
 * @param downloads Whether campaigns for the download count: only whoever just installed the app
 *   takes part in them.
 */
export const createCampaignInfo = (
  stored: CampaignInfoEntry[] | null,
  downloads: boolean,
): CampaignInfoEntry[] => [
  ...(stored ?? []),
  ...known
    .filter(({ code }) => !stored?.some((entry) => entry.code === code))
    .map(({ code, campaignType: { typecode } }) => ({
      code,
      isEnabled: typecode !== campaignType.download.typecode || downloads,
      isCompleted: false,
      typeCode: typecode,
    })),
];
