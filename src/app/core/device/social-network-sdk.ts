import { logCall } from './call-log';

/** The social network learns through its SDK that its advertisements were followed. */
export interface SocialNetworkSdk {
  setApplicationId(id: string): Promise<void>;
}

export const browserSocialNetworkSdk: SocialNetworkSdk = {
  setApplicationId: async (id) => logCall('socialNetwork', 'setApplicationId', [id]),
};
