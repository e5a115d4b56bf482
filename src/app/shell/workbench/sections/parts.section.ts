/*
 * Shows the small shared parts with fixed sample data, among them the two sample cards. The fields
 * feed the template; the only step that runs on demand is guide(), which hands the elements it is
 * given to a popover as the steps of a guide.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { FavAnimationDirective } from '@app/shared/ui/favourite/fav-animation.directive';
import { FavAnimationSize } from '@app/shared/ui/favourite/fav-animocon.factory';
import { GoogleVrComponent } from '@app/shared/ui/parts/google-vr.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { PartMapDisclaimerComponent } from '@app/shared/ui/parts/map-disclaimer.component';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { MultiLinesDirective } from '@app/shared/ui/parts/multi-lines.directive';
import { PartReadMoreComponent } from '@app/shared/ui/parts/read-more.component';
import { PopoverService } from '@app/shared/ui/popover/popover.service';
import {
  type GuideStep,
  StepGuidePopoverComponent,
} from '@app/shared/ui/popover/step-guide.component';
import { PartBukkenComponent } from '../cards/part-bukken.component';
import { PartKaiinComponent } from '../cards/part-kaiin.component';

/** The small parts. */
@Component({
  selector: 'workbench-parts',
  imports: [
    FavAnimationDirective,
    GoogleVrComponent,
    IonApp,
    IonButton,
    IonContent,
    IonIcon,
    MarkupDirective,
    MultiLinesDirective,
    PartBukkenComponent,
    PartKaiinComponent,
    PartLoadingComponent,
    PartMapDisclaimerComponent,
    PartReadMoreComponent,
  ],
  templateUrl: './parts.section.html',
  styles: `
    .cards {
      display: flex;
      flex-wrap: wrap;
      gap: 12px;
    }

    .loading {
      position: relative;
      height: 140px;
      overflow: hidden;
      border-radius: var(--radius-m);
    }

    .panorama {
      height: 200px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartsSection {
  private readonly popoverService = inject(PopoverService);

  /**
   * Taken from FavAnimationSize itself, so a size added there turns up here too.
   */
  protected readonly favouriteSizes = Object.values(FavAnimationSize);
  protected isFavourite = false;
  /**
   * Made absolute against the document's base, since new URL throws for a relative path without
   * one.
   */
  protected readonly panorama = new URL(
    'assets/common/img/common-parts/part-bukken/img_sample.png',
    document.baseURI,
  ).href;
  protected readonly longText = 'お部屋探しのことなら、なんでもご相談ください。'.repeat(18);
  /**
   * Mixes a br tag, a Windows line end and stray spaces, so that one text shows how each of them
   * is treated.
   */
  protected readonly markup = '  一行目 <br />  二行目\r\n三行目  ';

  protected guide(...targets: HTMLElement[]): void {
    const contents = [
      '相手とトークできる物件は<br />ここに入ります。',
      'ひとりでも物件を探せます。',
    ];
    // Pairs the targets with the texts by position, so the order of the arguments is the order of
    // the steps. There are two texts, so a third target would get undefined as its content.
    const data: GuideStep[] = targets.map((target, index) => ({
      target,
      content: contents[index],
    }));
    this.popoverService.show(StepGuidePopoverComponent, { data });
  }
}
