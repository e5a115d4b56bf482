/*
 * Stores and deletes the plans that the app uploads and shows a partner the plan of the other
 * side. An upload replaces the plan with the same user, mode and id and is added at the end of
 * state.plans; the partner's service finds it from there through the pairing. Parts are kept as
 * received and are only read into objects for the reply.
 */
import type { AppMode } from '../../src/app/core/model/app-type';
import { dataReply } from '../replies';
import type { Services } from '../service';
import { goalsOf, partnerPlan, partOf, type StoredPlan } from '../world/stored-plan';

/**
 * Besides being stored, these names mark a call as an upload, so adding one here also changes
 * which calls delete.
 */
const areaParts = ['schoolInfo', 'planEkiRosen', 'planFreeWord', 'planRepeatPlace', 'planShiku'];
const planParts = [
  'planNo',
  'planName',
  'visitedInfo',
  'SHARE_INFO',
  'favoriteInfo',
  'joken',
  'newPushFlg',
  'price',
  ...areaParts,
];

/** The partner's app reads goals in the form in which its own plans hold them. */
const goalsForPartner = (plan: StoredPlan) =>
  goalsOf(plan).map(
    (goal) =>
      goal && {
        ekiList: [],
        goalEkiList: [],
        ...goal,
        place: { traceId: null, ...goal.place },
        time: String(goal.term),
      },
  );

export const planServices: Services = {
  /** An upload carries an area; anything else deletes the named plan or, without a name, all. */
  setPlanDataService: (call, { state }) => {
    const uid = call.get('uid');
    const planId = call.get('planId');
    const isUpload = areaParts.some((name) => call.has(name));
    const deletesAll = !isUpload && !planId;
    // True for entries that survive. Those of other users always do; when a plan is named, so do
    // the user's entries with another mode or id. Deleting everything ignores the mode.
    const stays = (kept: { mode: AppMode; uid: string; planId: string }) =>
      kept.uid !== uid || (!deletesAll && (kept.mode !== call.mode || kept.planId !== planId));
    state.plans = state.plans.filter(stays);
    if (isUpload) {
      // Only parts that were sent are stored, so a new upload does not inherit missing parts from
      // the plan it replaces.
      const plan = Object.fromEntries(
        planParts.filter((name) => call.has(name)).map((name) => [name, call.get(name)]),
      );
      state.plans.push({ mode: call.mode, uid, planId, plan, at: Date.now() });
    } else {
      // Favourites go only with a deletion; uploading a plan again keeps them.
      state.favourites = state.favourites.filter(stays);
    }
    // The read marks of public notices have no class; without them the user would count as new.
    if (deletesAll) state.notices = state.notices.filter((each) => each.uid !== uid || !each.class);
    return { DATA: { MAIN: { RETURN: '1' } } };
  },

  getPartnerPlanDataService: (call, context) => {
    const partner = partnerPlan(context, call.mode, call.get('uid'), call.get('coupleId'));
    if (!partner) return dataReply({});
    const { uid, plan } = partner;
    return dataReply({
      partnerPlanData: {
        UID: uid,
        VISITED_BUKKENID: partOf<{ visitedId: unknown[] }>(plan, 'visitedInfo')?.visitedId ?? [],
        price: partOf(plan, 'price'),
        joken: partOf(plan, 'joken') ?? [[], []],
        planEkiRosen: partOf(plan, 'planEkiRosen'),
        planFreeWord: partOf(plan, 'planFreeWord'),
        planRepeatPlace: plan['planRepeatPlace'] ? { goalSettings: goalsForPartner(plan) } : null,
        planShiku: partOf(plan, 'planShiku'),
      },
    });
  },
};
