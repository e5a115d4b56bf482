import { inject, Injectable } from '@angular/core';
import { BukkenListConstants } from '@app/core/constants/property-list';
import { PageStack } from '@app/navigation/page-stack.component';
import { StackedPage } from '@app/navigation/stacked-page';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';

/** Says that so many pins take a while, and offers the way back. It goes when they are there. */
@Injectable()
export class ManyRoomsWarning {
  private readonly modals = inject(ModalService);
  private readonly navigator = inject(PageStack);
  private readonly page = inject(StackedPage);
  private modal?: ModalRef;

  open(roomCount: number, goBack: () => unknown): void {
    if (this.modal || roomCount < BukkenListConstants.bukkenMax) return;
    const isOnlyPage = this.navigator.pages.length === 1;
    this.modal = this.modals.open(ModalAlertComponent, {
      data: {
        content: '物件数が多い場合、表示に時間がかかる可能性がございます。',
        showLoadingIcon: true,
        okText: isOnlyPage ? 'マイページへ戻る' : '前画面へ',
      },
      contentAlignLeft: true,
      largerSize: true,
      page: this.page,
      // Else it would wait for an answer when the pins are there.
      cancelable: true,
    });
    this.modal.afterConfirmed.subscribe(goBack);
  }

  close(): void {
    this.modal?.dismiss();
  }
}
