/*
 * Sends named events for the user's steps to the engagement SDK, with properties as JSON text.
 * Most operations are fields built from an event name; they read the app type from the store once
 * and add it to the event. The event about the school takes the saved plan instead and carries no
 * app type. Both routes end in one method, which drops everything in local mode.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, take } from 'rxjs';
import { EngagementEventNames } from '@app/core/constants/engagement';
import { DEVICE } from '@app/core/device/device';
import { ENVIRONMENT } from '@app/core/environment';
import { AppSelectors } from '../app/app.selectors';
import { AppSearchSelectors } from '../app-search/app-search.selectors';
import { formatSchoolName } from '../plan/format-school-name';

/**
 * The fields below read this while an instance is built; a misspelt group or name shows up at
 * compile time.
 */
const names = EngagementEventNames;

/** Tells the engagement SDK which steps the user takes. Each operation has its event's name. */
@Injectable({ providedIn: 'root' })
export class EventTrackingService {
  private readonly engagement = inject(DEVICE).engagement;
  private readonly mode = inject(ENVIRONMENT).mode;
  private readonly store = inject(Store);

  /**
   * Each of these fields holds a function, and nothing is sent until it is called. Its promise
   * resolves once the event has been handed over and tells nothing about delivery.
   */
  readonly MyPage = this.eventOf(names.MyPage.MyPage);
  readonly ShindanDone = this.eventOf(names.PlanningSelect.ShindanDone);
  readonly PlanConf = this.eventOf(names.PlanInfo.PlanConf);
  readonly Plan = this.eventOf(names.PlanSetting.Plan);
  readonly PlanRent = this.eventOf(names.PlanSetting.PlanRent);
  readonly SearchDone = this.eventOf(names.SearchDone.SearchDone);
  readonly SearchDoneMap = this.eventOf(names.SearchDone.SearchDoneMap);
  readonly Favorite = this.eventOf(names.Favorite.Favorite);
  readonly FavoriteMap = this.eventOf(names.Favorite.FavoriteMap);
  readonly FavoriteCompare = this.eventOf(names.Favorite.FavoriteCompare);
  readonly FavoriteEntry = this.eventOf(names.Favorite.FavoriteEntry);
  readonly BukkenSyousai = this.eventOf(names.BukkenDetail.BukkenSyousai);
  readonly BukkenInquiry = this.eventOf(names.BukkenInquiry.BukkenInquiry);
  readonly BukkenMailInquiry = this.eventOf(names.BukkenInquiry.BukkenMailInquiry);
  readonly BukkenMailInquiryDone = this.eventOf(names.BukkenInquiry.BukkenMailInquiryDone);
  readonly BukkenTelInquiry = this.eventOf(names.BukkenInquiry.BukkenTelInquiry);
  readonly BukkenTelInquiryTap = this.eventOf(names.BukkenInquiry.BukkenTelInquiryTap);
  readonly KaiinInquiry = this.eventOf(names.KaiinInquiry.KaiinInquiry);
  readonly KaiinMailInquiry = this.eventOf(names.KaiinInquiry.KaiinMailInquiry);
  readonly KaiinMailInquiryDone = this.eventOf(names.KaiinInquiry.KaiinMailInquiryDone);
  readonly KaiinTelInquiry = this.eventOf(names.KaiinInquiry.KaiinTelInquiry);
  readonly KaiinTelInquiryTap = this.eventOf(names.KaiinInquiry.KaiinTelInquiryTap);
  readonly InquiryList = this.eventOf(names.InquiryList.InquiryList);
  /**
   * Takes no argument, like the other fields here, so the event can't tell which article was
   * opened.
   */
  readonly LifeArticle = this.eventOf(names.Contents.LifeArticle);
  readonly InteriorArticle = this.eventOf(names.Contents.InteriorArticle);
  readonly ScheduleArticle = this.eventOf(names.Contents.ScheduleArticle);
  readonly SenpaiArticle = this.eventOf(names.Contents.SenpaiArticle);
  readonly SimulationArticle = this.eventOf(names.Contents.SimulationArticle);
  readonly DictionaryArticle = this.eventOf(names.Contents.DictionaryArticle);

  /** `label` names what was tapped. */
  async MyPageTap(label: string): Promise<void> {
    // The label goes in beside the app type: a tap on 'x' sends userType and event: 'x'.
    this.trackUserTypeEvent(names.MyPage.MyPageTap, { event: label });
  }

  /** Tells the school of the user's plan; nothing while there is no plan. */
  async UnivAndArea(): Promise<void> {
    // Only the plan saved at this moment is looked at. With filter before take, a call without a
    // plan would stay subscribed and send the event when one appears.
    this.store
      .select(AppSearchSelectors.getSavedPlan)
      .pipe(take(1), filter(Boolean))
      .subscribe((plan) =>
        this.trackCustomEvent(
          names.MyPage.UnivAndArea,
          JSON.stringify({ campus: formatSchoolName(plan) }),
        ),
      );
  }

  trackCustomEvent(event: string, properties: string): void {
    // The one place where the mode is checked, so new events should go through here and not call
    // the SDK themselves.
    if (this.mode !== 'local') this.engagement.track(event, properties);
  }

  trackUserTypeEvent(event: string, further: object = {}): void {
    // take(1) matters: without it the subscription would live on and send the event again at each
    // change of the app type. There is no filter, so the event goes out even while no type is
    // chosen; if that is undefined, JSON.stringify leaves the key out.
    this.store
      .select(AppSelectors.getAppType)
      .pipe(take(1))
      .subscribe((userType) =>
        this.trackCustomEvent(event, JSON.stringify({ userType, ...further })),
      );
  }

  private eventOf(name: string) {
    // The arrow function keeps both the name and the service, so an operation can be handed on
    // without binding it.
    return async (): Promise<void> => this.trackUserTypeEvent(name);
  }
}
