/*
 * Opens a dialog or toast from a list row and writes what came back above the list. A row holds a
 * label and a function; open() runs the function and listens to the three streams of the reference
 * it returns. Toast rows return nothing, so they leave the answer as it was. The constants above
 * the class are sample data for those rows.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { helpContents } from '@app/core/constants/plan-help';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalConfirmComponent } from '@app/shared/ui/dialog/confirm.modal';
import {
  type ImageSwiperData,
  ModalImageSwiperComponent,
} from '@app/shared/ui/dialog/image-swiper.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { ModalPickerComponent, type PickerData } from '@app/shared/ui/dialog/picker.modal';
import type { PickerRow } from '@app/shared/ui/dialog/picker-order';
import { ModalPlanHelpComponent, type PlanHelpData } from '@app/shared/ui/dialog/plan-help.modal';
import { ToastService } from '@app/shared/ui/toast/toast.service';

const limit =
  'ルミナ！の登録件数が上限50件に達しているので、ルミナ！一覧から登録を確認してください。';

/**
 * Twenty rents in steps of a half: index 0 gives 2万円, index 1 gives 2.5万円 and index 19 gives
 * 11.5万円.
 */
const rents = Array.from({ length: 20 }, (_, index) => `${2 + index / 2}万円`);
/**
 * Passed straight to map in places, where the second argument is the index, so 5分以内 in the walking
 * time list gets the value 1.
 */
const toRow = (name: string, value: number): PickerRow => ({ name, value });

const photo = 'assets/common/img/common-parts/part-bukken/img_sample.png';
/**
 * The same picture three times, with a short caption, a long one and null. The viewer row's
 * initialIdx of 1 points at the long one.
 */
const photos = ['外観', '南向きのリビング。日当たりがよく、冬も暖かく過ごせます。', null].map(
  (caption) => ({ url: photo, caption }),
);

/**
 * Narrowed to the streams that open() uses, so that dialogs with different result types fit in one
 * list.
 */
type OpenedDialog = Pick<ModalRef<unknown>, 'afterConfirmed' | 'afterCanceled' | 'afterClosed'>;

/** The dialogs and toasts, each opened by a row. The last answer stands above them. */
@Component({
  selector: 'workbench-dialogs',
  imports: [IonApp, IonContent, IonItem, IonLabel, IonList],
  template: `
    <ion-app>
      <ion-content>
        <p class="section">{{ answer }}</p>
        <ion-list>
          @for (row of rows; track row[0]) {
            <ion-item button (click)="open(row)">
              <ion-label>{{ row[0] }}</ion-label>
            </ion-item>
          }
        </ion-list>
      </ion-content>
    </ion-app>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DialogsSection {
  private readonly modalService = inject(ModalService);
  private readonly toastService = inject(ToastService);
  protected answer = '-';

  /**
   * The label is also the track key of the list, so it must be unique. In the picker with two
   * wheels, the second list's values start at 1 to match the first, where 下限なし takes 0: 2万円 is 1
   * in both, and 上限なし is 21. Position 6 of the first list is 4.5万円 and position 12 of the second
   * is 8万円.
   */
  protected readonly rows: [string, () => OpenedDialog | void][] = [
    [
      'alert',
      () => this.modalService.open(ModalAlertComponent, { data: { content: 'コピーしました' } }),
    ],
    [
      'alert, all of it',
      () =>
        this.modalService.open(ModalAlertComponent, {
          data: {
            title: 'ルミナ！に登録できませんでした。',
            content: limit,
            okText: 'ルミナ！一覧を確認する',
            showLoadingIcon: true,
          },
          cancelable: true,
          contentAlignLeft: true,
          largerSize: true,
          doNotShowAgainCheck: true,
        }),
    ],
    [
      'confirm',
      () =>
        this.modalService.open(ModalConfirmComponent, {
          data: { title: 'この物件をルミナ！から<br />削除してもよろしいですか？' },
        }),
    ],
    [
      'confirm, long labels',
      () =>
        this.modalService.open(ModalConfirmComponent, {
          data: {
            title: 'はなこさんからペアリングの申請が届いています。新しくペアリングをしますか？',
            content: '「ペアリングする」を押すと、いまのペアリングは解除されます。',
            okText: 'ペアリングする',
            cancelText: '今はやめておく',
          },
          cancelable: true,
          largerSize: true,
          titleAlignLeft: true,
          titleFontSizeLarge: true,
          titleFontWeightNormal: true,
        }),
    ],
    [
      'picker, one wheel',
      () =>
        this.modalService.open(ModalPickerComponent, {
          data: {
            title: '駅徒歩',
            picker1Data: ['指定なし', '5分以内', '10分以内', '15分以内'].map(toRow),
            picker1ActiveIndex: 2,
          } satisfies PickerData,
        }),
    ],
    [
      'picker, two wheels',
      () =>
        this.modalService.open(ModalPickerComponent, {
          data: {
            title: '家賃',
            titleIconClass: 'yen',
            picker1Data: ['下限なし', ...rents].map(toRow),
            picker2Data: [...rents, '上限なし'].map((name, index) => toRow(name, index + 1)),
            picker1ActiveIndex: 6,
            picker2ActiveIndex: 12,
          } satisfies PickerData,
        }),
    ],
    [
      'plan help',
      () =>
        this.modalService.open(ModalPlanHelpComponent, {
          data: {
            title: '「駅徒歩」について',
            content: `${limit}<br /><br />`.repeat(8),
            imgSrc: helpContents.EKITOHO.data.imgSrc,
          } satisfies PlanHelpData,
        }),
    ],
    [
      'image viewer',
      () =>
        this.modalService.open(ModalImageSwiperComponent, {
          data: { images: photos, initialIdx: 1 } satisfies ImageSwiperData,
        }),
    ],
    [
      'toast',
      () =>
        void this.toastService.show({
          message: 'ルミナ！に入れました',
          duration: 2000,
          animation: 'liftInFadeOut',
          cssClass: 'fav-toast',
        }),
    ],
    [
      'toast from above',
      () =>
        void this.toastService.show({
          message: '目的地から近い順に10駅選択しています。',
          duration: 2000,
          animation: 'fallDownFadeOut',
          cssClass: 'fav-toast fav-toast--large-top',
        }),
    ],
  ];

  /**
   * Takes only the function out of the pair. The listeners are added once the dialog has been
   * opened, and ?. skips them when the row was a toast.
   */
  protected open([, show]: (typeof this.rows)[number]): void {
    const ref = show();
    // A confirmation without a value reads 'confirmed undefined', since JSON.stringify returns
    // undefined for it.
    ref?.afterConfirmed.subscribe((value) => (this.answer = `confirmed ${JSON.stringify(value)}`));
    ref?.afterCanceled.subscribe(() => (this.answer = 'canceled'));
    // Appends instead of replacing, so the answer that came before it stays readable, as in
    // 'canceled, closed'.
    ref?.afterClosed.subscribe(() => (this.answer += ', closed'));
  }
}
