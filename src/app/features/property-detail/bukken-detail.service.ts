/*
 * Converts a property's detail from the server's upper-case text fields into the model that
 * screens use, and builds the request for such a detail from a plan. Simple fields are converted
 * by the name tables in `detailFields`, the others by the functions of `detail-rules`. The
 * companies that list a property come in two steps: first with gaps set to null, then completed
 * once their shops are known. The service keeps no data of its own; the plan comes as an argument
 * or from the store.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, type Observable, take } from 'rxjs';
import type {
  AggregatedProperty,
  BukkenDetailSearchPrm,
  KaiinListEntry,
  PropertyDetailReply,
} from '@app/core/model/properties';
import {
  detailFields,
  type MemberInfoEntry,
  type PropertyDetailModel,
} from '@app/core/model/property-detail';
import type { SearchPlan } from '@app/core/model/search-plan';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import {
  joinLines,
  noText,
  processAccess,
  processBus,
  processImg,
  processNearbyPlace,
  processNotes,
  processPrice,
  processRecords,
  processTenpo,
} from './detail-rules';

/** A record with the fields of `names`, each made from the server's name for it. */
const readFields = <Field extends string, Key, Value>(
  names: Readonly<Record<Field, Key>>,
  read: (key: Key) => Value,
) =>
  Object.fromEntries(
    Object.entries<Key>(names).map(([field, key]) => [field, read(key)]),
  ) as Record<Field, Value>;

/** Turns what the server says about a property into what screens show, and back into questions. */
@Injectable({ providedIn: 'root' })
export class BukkenDetailService {
  private readonly store = inject(Store);
  private readonly inputs = inject(CreateApiModelService);

  /**
   * Expects a reply whose nested records, such as `APPEAL`, `PANORAMA` and `PET_LIST`, are
   * present, since their fields are read without a check.
   */
  convertPropertyDetailModel(reply: PropertyDetailReply): PropertyDetailModel {
    const { BUKKEN_COUNT: count, APPEAL: appeal, PANORAMA: panorama } = reply;
    // Made before the model because `price` is needed twice: it comes in with the other amounts
    // and is then replaced by a version without its unit, so 8.5万円 becomes 8.5. A text without 万円
    // passes unchanged.
    const money = readFields(detailFields.money, (key) => processPrice(reply, key));
    // Later entries win over earlier ones, so `price` must stay below the spread of `money`. An
    // empty text becomes undefined for copied fields, a dash for filled ones and null for the
    // coordinates. Flags are true for "1" alone, except `mapPinFlg`, which the server sends as
    // "true". A count of "0" is a non-empty text and so becomes 0, while an empty one becomes
    // undefined.
    return {
      ...readFields(detailFields.copied, (key) => reply[key] || undefined),
      ...readFields(detailFields.filled, (key) => reply[key] || noText),
      ...readFields(detailFields.flags, (key) => reply[key] === '1'),
      ...money,
      price: money.price.replace('万円', ''),
      // Pages compare it with 0, while most of a reply is text.
      bukkenCount: count ? Number(count) : undefined,
      lat: reply.LAT || null,
      lon: reply.LON || null,
      mapPinFlg: reply.MAP_PIN_FLG === 'true',
      accessAll: processAccess(reply.ACCESS, reply.ACCESS2, reply.ACCESS3),
      accessUseBusInfo: processBus(reply.ACCESS_USE_BUS_INFO),
      access2UseBusInfo: processBus(reply.ACCESS2_USE_BUS_INFO),
      access3UseBusInfo: processBus(reply.ACCESS3_USE_BUS_INFO),
      houi: reply.HOUI,
      bikoList: processNotes(reply.BIKO_LIST, reply.KIVORA_BIKOU),
      reformRecordList: processRecords(reply.REFORM_RECORD_LIST.REFORM_RECORD),
      renovationRecordList: processRecords(reply.RENOVATION_RECORD_LIST.RENOVATION_RECORD),
      petList: reply.PET_LIST.PET ?? [noText],
      appeal: {
        viewFlg: appeal.VIEW_FLG,
        staffName: appeal.STAFF_NAME,
        message: appeal.MESSAGE,
        staffImgUrl: appeal.STAFF_IMG_URL,
      },
      imgAll: processImg(reply.IMG),
      circumferenceInstitutionList: processNearbyPlace(reply.CIRCUMFERENCE_INSTITUTION_LIST),
      tenpo: processTenpo(reply.TENPO),
      panorama: {
        newPanoType: panorama.NEW_PANO_TYPE,
        newPanoUrl: panorama.NEW_PANO_URL,
        vrPanoUrl: panorama.VR_PANO_URL,
      },
    };
  }

  /** The companies that list a property. More about their shops is asked for when it's needed. */
  convertAggregatedPropertyInfo({
    aggregatedPropertyList,
  }: {
    aggregatedPropertyList: AggregatedProperty[];
  }): MemberInfoEntry[] {
    // The null fields are those a listing doesn't tell. They stay null until `addMemberList` finds
    // the shop, so readers of the model must expect null in them. `kaiLinkNo` has to be kept, as
    // it is the key for that search.
    return aggregatedPropertyList.map((listing) => ({
      bukkenCd: listing.propertyId,
      tenpo: {
        kaiLinkNo: listing.kaiLinkNo,
        tenpoCode: listing.tenpoId,
        tenpoName: listing.tenpoName,
        torihikitaiyou: listing.torihikitaiyou,
        ryutsuToiawaseUrl: listing.ryutsuToiawaseUrl,
        tenpoKoutuu: null,
        tenpoShozai: null,
        eigyoTimeAll: null,
        tenpoMenkyo: null,
        teikyubiAll: null,
        syozkNm: null,
        tempoKoukai: null,
        freedialFlg: null,
      },
      appeal: listing.appeal,
    }));
  }

  /** The same companies with what the server says about their shops. */
  addMemberList(
    members: readonly MemberInfoEntry[],
    { kaiinList }: { kaiinList: KaiinListEntry[] },
  ): MemberInfoEntry[] {
    // Indexed by code, so each company needs one lookup instead of a search through the list. If
    // two shops share a code, the later one counts.
    const shops = new Map(kaiinList.map((shop) => [shop.tenpoCode, shop]));
    return members.map((member) => {
      // A shop's `tenpoCode` corresponds to the company's `kaiLinkNo`, not to the field of the
      // company that is also called `tenpoCode`.
      const shop = shops.get(member.tenpo.kaiLinkNo);
      // A company without a known shop keeps its place and its nulls, so the result is as long as
      // the input and in the same order.
      if (!shop) return member;
      const { tempoKoukai, freedialFlg, tenpoKoutuu, tenpoShozai, tenpoMenkyo, syozkNm } = shop;
      // Builds new objects and leaves the given ones alone. The company's own `tenpo` is spread
      // first, so its name, codes and link survive and only the shop's fields replace the nulls.
      return {
        ...member,
        tenpo: {
          ...member.tenpo,
          tempoKoukai,
          freedialFlg,
          tenpoKoutuu,
          tenpoShozai,
          tenpoMenkyo,
          syozkNm,
          eigyoTimeAll: joinLines(shop.eigyoTime, shop.eigyoTime2),
          teikyubiAll: joinLines(shop.teikyubi, shop.teikyubi2),
        },
      };
    });
  }

  /** The question for one property's detail; the server words some answers by the plan's area. */
  createBukkenDetailSearchPrm(plan: SearchPlan, bukkenNo: string): BukkenDetailSearchPrm {
    // Falls back to 1 when no kind of search can be told from the plan. The same number picks the
    // area below and goes out as text.
    const down = this.inputs.checkDown(plan) ?? 1;
    // Just 1 and 2 have an area of their own in the plan. For any other kind, say 18, the lookup
    // gives undefined and `ken` becomes 13, as it does when the matching part of the plan is
    // missing. Both entries are evaluated whatever `down` is, hence the optional chaining.
    return {
      ken: { 1: plan.planShiku?.kenCd, 2: plan.planEkiRosen?.kenCd }[down] ?? '13',
      item: 'kr',
      art: '01',
      down: String(down),
      bukken_no: bukkenNo,
    };
  }

  /** Yields once. */
  getCoupleSearch(): Observable<SearchPlan> {
    // Waits while the store has no plan, then passes on the first one and completes. Later changes
    // to the plan don't reach the subscriber, who needn't unsubscribe after the value has come.
    return this.store.select(AppSearchSelectors.getPlan).pipe(filter(Boolean), take(1));
  }
}
