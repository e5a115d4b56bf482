/*
 * Writes attributes about the user's experience, favourites, school and inquiries into the
 * engagement SDK's user profile. The public setters pass a name and a value to one protected
 * method, which picks the SDK call by the value's type and sends nothing in local mode. Setters
 * that need the saved plan look it up in the store first and do nothing without one.
 */
import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, take } from 'rxjs';
import { EngagementProfileValueTypes } from '@app/core/constants/engagement';
import { DEVICE } from '@app/core/device/device';
import { ENVIRONMENT } from '@app/core/environment';
import type { AppType } from '@app/core/model/app-type';
import type { SearchPlan } from '@app/core/model/search-plan';
import { AppSearchSelectors } from '../app-search/app-search.selectors';
import { formatSchoolName } from '../plan/format-school-name';
import type { Profile, ProfileValue } from './profile';

/** A property as far as the profile tells of it. */
export interface InquiredProperty {
  /**
   * Joined with shiku_cd as text, so leading zeros must be kept: '13' and '101' give '13101'.
   */
  ken_cd: string;
  shiku_cd: string;
  madori: string;
}

const { yes } = EngagementProfileValueTypes.ExperienceType;

/**
 * An empty list gives just the two quotation marks.
 */
const quoted = (values: string[]) => `"${values.join(',')}"`;

/** Letters and digits take the full width, as the operator's segments expect them. */
const toFullWidth = (text: string) =>
  text.replace(/[A-Za-z0-9]/g, (character) =>
    String.fromCharCode(character.charCodeAt(0) + 65_248),
  );

/** What the operator knows about a user, to choose whom to notify. Without a phone nothing is sent. */
export abstract class EngagementProfile {
  /**
   * inject works only in an injection context, so subclasses must be created by Angular or inside
   * such a context.
   */
  protected readonly store = inject(Store);
  protected readonly engagement = inject(DEVICE).engagement;
  protected readonly environment = inject(ENVIRONMENT);

  /**
   * These setters are arrow functions in fields, so they keep their instance when passed on as
   * callbacks. A subclass can't reach them through super.
   */
  setSearchExperience = () => this.set('検索経験有無', yes);
  setFavExperience = () => this.set('お気に入り経験有無', yes);
  setMemberInquiryExperience = () => this.set('不動産問い合わせ経験有無', yes);
  setCouplingExperience = () => this.set('カップリング経験有無', yes);
  setTalkExperience = () => this.set('トーク経験有無', yes);
  setMypageExperience = () => this.set('マイページ経験有無', yes);
  setInquiryListExperience = () => this.set('問合せ一覧経験有無', yes);
  setContentsExperience = () => this.set('コンテンツ経験有無', yes);

  setTalkPropertyCount = (count: number) => this.set('トーク物件数', count);
  /**
   * A list of types reaches the SDK as its toString, joined by commas but without the quotation
   * marks that quoted adds.
   */
  setAppTypeExperience = (types: readonly AppType[]) => this.set('プラン作成済み導線', types);
  setCouplingExperienceDetail = (types: readonly AppType[]) =>
    this.set('カップリング済み導線', types);
  setTalkExperienceDetail = (types: readonly AppType[]) => this.set('トーク済み導線', types);
  setInquiryExperienceDetail = (types: readonly AppType[]) => this.set('問合せ済み導線', types);

  setFavCnt(): void {
    this.withPlan((plan) => this.set('お気に入り物件数', plan.favId.length));
  }

  setCampus(): void {
    this.withPlan((plan) => this.set('大学・キャンパス', formatSchoolName(plan)));
  }

  /** After an inquiry about properties by a user who wants to move in at the given time. */
  setInquiryComplete(
    hopeInto: string | undefined,
    properties?: readonly InquiredProperty[] | null,
  ): void {
    this.set('物件問い合わせ経験有無', yes);
    // setHours returns milliseconds, hence the outer Date. Midnight is that of the phone's time
    // zone, so all inquiries of one day there give the same value.
    this.set('最後の問い合わせ日', new Date(new Date().setHours(0, 0, 0, 0)));
    // Without a time this writes an empty string.
    this.set('入居予定時期', hopeInto);
    // Null or undefined leaves the last area and layout as they were; an empty list goes on and
    // overwrites both.
    if (!properties) return;
    // For the layout '1K' the digit's code 49 plus 65,248 gives 65,297, the full-width １, and the
    // K is shifted likewise.
    this.setAll({
      最後に問い合わせた物件エリア: quoted(
        properties.map(({ ken_cd, shiku_cd }) => ken_cd + shiku_cd),
      ),
      最後に問い合わせた物件間取り: quoted(properties.map(({ madori }) => toFullWidth(madori))),
    });
  }

  protected setAll(profile: Profile): void {
    for (const [name, value] of Object.entries(profile)) this.set(name, value);
  }

  protected set(name: string, value: ProfileValue): void {
    if (this.environment.mode === 'local') return;
    // The type is tested, not the truth of the value, so a count of 0 is sent as a number. Dates
    // must be caught before the last branch, which would turn them into text.
    if (typeof value === 'number') this.engagement.setIntUserProfile(name, value);
    else if (value instanceof Date) this.engagement.setDateUserProfile(name, value);
    else this.engagement.setStringUserProfile(name, value?.toString() ?? '');
  }

  private withPlan(use: (plan: SearchPlan) => void): void {
    this.store
      .select(AppSearchSelectors.getSavedPlan)
      .pipe(take(1), filter(Boolean))
      .subscribe(use);
  }
}
