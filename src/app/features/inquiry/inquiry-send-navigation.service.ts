import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import type { CallcrayonParam, MemberCallcrayonParam } from '@app/core/model/agents';
import type { EndScreenInfo } from '@app/core/model/flag';
import { MenuService } from '@app/navigation/menu.service';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { UpdateEndScreen } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { GetPropertyList } from './bukken-inquiry/bukken-inquiry.actions';
import type { TelModalConfig } from './call-crayon/tel-modal-config';
import { GetMemberDetail } from './member-detail/member-detail.actions';
import { TelephoneDialog } from './telephone-dialog';

/**
 * The one way into an inquiry. It loads what the form shows and remembers what the inquiry is about,
 * so that My page can offer to go on with it after a restart.
 */
@Injectable({ providedIn: 'root' })
export class InquirySendNavigationService {
  private readonly store = inject(Store);
  private readonly menu = inject(MenuService);
  private readonly telephone = inject(TelephoneDialog);
  private readonly endScreen = this.store.selectSignal(AppSelectors.getEndScreen);

  /** `uid` comes with the detail of a property; with it, leaving the form offers a call. */
  sendBukkenInquiryInput(bukkenNumbers: string[], uid?: string): void {
    this.store.dispatch(GetPropertyList({ payload: { bukkenNumbers } }));
    this.remember({ inquiryngBukkenNumbers: bukkenNumbers, inquiryUid: uid });
    this.menu.sendTo('BukkenInquiryInputComponent', { data: { uid } });
  }

  sendMemberInquiryInput(kailinkNo: string): void {
    this.store.dispatch(GetMemberDetail({ payload: { kailinkNo } }));
    this.remember({ inquiringKaiLinkNo: kailinkNo });
    this.menu.sendTo('MemberInquiryInputComponent');
  }

  /** Offers a call instead of a mail. */
  offerCall(call: CallcrayonParam | MemberCallcrayonParam, config: TelModalConfig): ModalRef<void> {
    return this.telephone.open(call, config);
  }

  private remember(inquiry: Partial<EndScreenInfo>): void {
    const endScreen = { ...this.endScreen(), ...inquiry } as EndScreenInfo;
    this.store.dispatch(UpdateEndScreen({ payload: { endScreen } }));
  }
}
