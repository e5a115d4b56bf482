/*
 * Opens the dialogs for somebody who has received an invitation: two questions and several notices
 * why it can't be accepted. Each method returns the dialog's ModalRef and decides nothing itself,
 * so the caller has to act on the answer. The notices share one private method for their look.
 */
import { inject, Injectable } from '@angular/core';
import { StackedPage } from '@app/navigation/stacked-page';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalConfirmComponent } from '@app/shared/ui/dialog/confirm.modal';
import { escapeMarkup } from '@app/shared/ui/dialog/escape-markup';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { ModalCouplingPrivacyReceiveComponent } from './coupling-privacy-receive.modal';

/** What whoever opens an invitation is asked, or told when it can't be accepted. */
@Injectable()
export class InvitationDialogs {
  private readonly modals = inject(ModalService);
  /**
   * Null when no stacked page surrounds the injector. The class has no providedIn, so whoever uses
   * it must provide it, and that place decides which page is found.
   */
  private readonly page = inject(StackedPage, { optional: true });

  askForConsent(inviter: string): ModalRef {
    return this.modals.open(ModalCouplingPrivacyReceiveComponent, {
      data: { name: inviter },
      page: this.page,
    });
  }

  /**
   * Both names are escaped because the texts are shown as markup, and a nickname containing `<`
   * would otherwise be read as a tag. Confirming means losing the current partner, hence the
   * spelled-out buttons.
   */
  askToChangePartner(inviter: string, partner: string): ModalRef {
    return this.modals.open(ModalConfirmComponent, {
      data: {
        title: `${escapeMarkup(inviter)}さんからペアリングの申請が届いています。新しくペアリングをしますか？`,
        content: `「ペアリングする」を押すと、現在ペアリングしている${escapeMarkup(partner)}さんとペアリングが外れます。`,
        okText: 'ペアリングする',
        cancelText: 'ペアリングしない',
      },
      page: this.page,
      titleAlignLeft: true,
      titleFontSizeLarge: true,
      titleFontWeightNormal: true,
      contentAlignLeft: true,
      largerSize: true,
    });
  }

  tellOwnInvitation(partnerTitle: string): ModalRef {
    return this.tell(
      'ご自身からの招待は受け取れません。<br />' +
        `招待URLはあなたが作成されたものです。<br />${partnerTitle}を招待してください。`,
    );
  }

  tellPending(): ModalRef {
    return this.tell('ペアリング申請中のため、ペアリング<br />承認できません。');
  }

  tellUsed(): ModalRef {
    return this.tell('使用済みURLです。');
  }

  tellSystemError(): ModalRef {
    return this.tell('システムエラーが発生しました。');
  }

  /**
   * The content may hold markup such as line breaks. There is a single button, so callers have no
   * choice to evaluate.
   */
  private tell(content: string): ModalRef {
    return this.modals.open(ModalAlertComponent, {
      data: { content, okText: 'はい' },
      page: this.page,
      cancelable: true,
      largerSize: true,
    });
  }
}
