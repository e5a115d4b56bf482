/*
 * Turns inquiries by phone and by mail into conversion events for the attribution SDK. The public
 * send methods gather the parameters of their kind and hand them to one private method, which adds
 * the school from the selected plan and tracks the event. In the other direction, init registers a
 * listener that copies the campaign data the SDK reports into the user's engagement profile.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, firstValueFrom } from 'rxjs';
import { InquiryCvType } from '@app/core/constants/common';
import {
  type Attribution,
  attributionNames,
  type ConversionEvent,
} from '@app/core/device/attribution-sdk';
import { DEVICE } from '@app/core/device/device';
import { ENVIRONMENT } from '@app/core/environment';
import { AppType } from '@app/core/model/app-type';
import type { BukkenApiToiResult } from '@app/core/model/inquiry';
import { AppSearchSelectors } from '../app-search/app-search.selectors';

/**
 * Stands both for a whole reply and for a single property in it; the code below is compared with
 * the whole reply only.
 */
const accepted = '000';
const partlyAccepted = '200';

/** Reports each inquiry to the attribution SDK, which knows the campaign that brought the user. */
@Injectable({ providedIn: 'root' })
export class AdjustService {
  private readonly attribution = inject(DEVICE).attribution;
  private readonly engagement = inject(DEVICE).engagement;
  private readonly environment = inject(ENVIRONMENT);
  private readonly store = inject(Store);

  init(pushToken: string): void {
    const { appToken, environment } = this.environment.adjust;
    // Any setting other than the exact production name ends up in the sandbox.
    this.attribution.start({
      appToken,
      environment: environment === 'EnvironmentProduction' ? 'production' : 'sandbox',
      logLevel: 'verbose',
      attributionListener: (attribution) => this.addToProfile(attribution),
    });
    this.attribution.setPushToken(pushToken);
  }

  async sendAdjustTel(
    kind: typeof InquiryCvType.tel | typeof InquiryCvType.member_tel,
    tel: string,
    tenpoKaiNo: string,
    bukkenNo: string,
  ): Promise<void> {
    // For a member's number the property is left out, so bukkenNo is ignored and the blanks set in
    // send remain.
    const property: Record<string, string> =
      kind === InquiryCvType.tel ? { PROPERTY_ID: bukkenNo, NUM_OF_PROPERTY: '1' } : {};
    await this.send(kind, { ...property, MEMBER_ID: tenpoKaiNo, TEL: tel });
  }

  /** Counts the properties whose inquiry was accepted; nothing when there is none. */
  async sendAdjustMail(
    properties: readonly { cd: string }[],
    reply: BukkenApiToiResult,
    requestNo: string,
  ): Promise<void> {
    // With any other total code the item list isn't read at all.
    if (![accepted, partlyAccepted].includes(reply.TOTAL_RESULT_CODE)) return;
    // A total of success isn't enough: each property needs an accepted item of its own. If three
    // are asked about and two are accepted, the event carries both codes in one quoted,
    // comma-separated string, the number 2 and an amount of 2. A code that is listed twice counts
    // twice.
    const codes = properties
      .map(({ cd }) => cd)
      .filter((cd) =>
        reply.ITEM_LIST.ITEM.some(
          ({ CP_BUKKEN_NO, RESULT_CODE }) => CP_BUKKEN_NO === cd && RESULT_CODE === accepted,
        ),
      );
    if (!codes.length) return;
    await this.send(
      InquiryCvType.mail,
      {
        PROPERTY_ID: `"${codes.join(',')}"`,
        NUM_OF_PROPERTY: String(codes.length),
        TRANSACTION_ID: requestNo,
      },
      { amount: codes.length, currency: 'JPY' },
    );
  }

  async sendAdjustMemberMail(tenpoKaiNo: string, requestNo: string): Promise<void> {
    await this.send(InquiryCvType.member_mail, {
      MEMBER_ID: tenpoKaiNo,
      TRANSACTION_ID: requestNo,
    });
  }

  /** Waits for a selected plan. Only students have a school. */
  async getSchoolInfo(): Promise<{ name: string | null; campus: string | null }> {
    // The filter skips empty values, so this stays pending until a plan is there, and with it the
    // event of whoever called.
    const plan = await firstValueFrom(
      this.store.select(AppSearchSelectors.getPlan).pipe(filter(Boolean)),
    );
    const school = appType === AppType.Student ? plan.schoolInfo : null;
    // A plan without a school gives null for both, not an empty string.
    return { name: school?.schoolNm ?? null, campus: school?.campusNm ?? null };
  }

  private async send(
    kind: InquiryCvType,
    parameters: Record<string, string>,
    revenue?: ConversionEvent['revenue'],
  ): Promise<void> {
    // Checked before the plan is awaited, so that a local run doesn't hang here for want of one.
    if (this.environment.mode === 'local') return;
    const { name, campus } = await this.getSchoolInfo();
    // Every event has the same set of keys. The blanks come first so that the caller's parameters
    // replace them, and the school comes after both so that no parameter can override it. The
    // revenue key is absent, not undefined, when there is none.
    this.attribution.track({
      token: this.environment.adjust.eventToken,
      callbackParameters: {
        CV_TYPE: kind,
        PROPERTY_ID: '',
        NUM_OF_PROPERTY: '',
        MEMBER_ID: '',
        TEL: '',
        TRANSACTION_ID: '',
        ...parameters,
        ACADEMIC: name,
        CAMPUS: campus,
        USER_TYPE: appType,
      },
      ...(revenue && { revenue }),
    });
  }

  private addToProfile(attribution: Attribution): void {
    for (const name of attributionNames) {
      // A name missing from the attribution is written as an empty string, so the profile gets a
      // value for each name.
      this.engagement.setStringUserProfile(name, attribution[name] ?? '');
    }
  }
}
