import { AppInfo } from '@app/core/constants/app-info';
import type { OsPlatform } from '@app/core/device/os-util.service';
import type { PlanData } from '@app/core/model/plan-upload';
import type { SearchPlan } from '@app/core/model/search-plan';
import type { UserRecord } from '@app/core/model/user';

/** What the server is told about a plan, its area apart. */
export const createPlanData = (
  user: UserRecord,
  plan: SearchPlan,
  osPlatform: OsPlatform,
): PlanData => ({
  uuid: user.UUID,
  pushId: user.PUSH_ID,
  osPlatform,
  appVersion: AppInfo.Version.versionName,
  planId: plan.id,
  planName: plan.planName,
  planNo: plan.planNumber,
  joken: plan.joken,
  newPushFlg: plan.newPushFlg ? 1 : 0,
  priceTo: String(plan.priceTo),
  priceFrom: String(plan.priceFrom),
  priceOpt: { kanrihi: plan.priceOpt.kanrihi },
  visitedId: plan.visitedId ?? null,
  shareId: plan.shareId ?? null,
  favId: plan.favId ?? null,
});
