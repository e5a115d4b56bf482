import { CommonConstants } from '@app/core/constants/common';
import type { CampaignInfoEntry } from '@app/core/model/user';
import type { CampaignCompletion } from './app.actions';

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

/**
 * Notes whether a campaign is completed. An existing list is edited in place, because the storage
 * and the store hold the same one; a campaign that nobody knows changes nothing.
 */
export const completeCampaign = (
  list: CampaignInfoEntry[] | undefined,
  { campaignCode, isCompleted }: CampaignCompletion,
): CampaignInfoEntry[] => {
  const completed = list ?? [];
  const entry = completed.find(({ code }) => code === campaignCode);
  const campaign = known.find(({ code }) => code === campaignCode);
  if (entry) {
    entry.isCompleted = isCompleted;
  } else if (campaign) {
    const typeCode = campaign.campaignType.typecode;
    completed.push({ code: campaignCode, isEnabled: true, isCompleted, typeCode });
  }
  return completed;
};
