/*
 * Lets the user search the phone book and hands the tapped number to the page that opened it. The
 * search text goes through filter$ to ContactsService, whose answers come back as a signal. The
 * result leaves by the `pick` callback in the page parameters, not through the store.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  inject,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { BehaviorSubject } from 'rxjs';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { EmptyStateComponent } from '@app/shared/ui/parts/empty-state.component';
import { ContactsService, type PickedNumber } from './contacts.service';

/** The phone book, to take one number from it. */
@Component({
  selector: '[app-coupling-tel-select]',
  imports: [EmptyStateComponent, IonContent, IonHeader, IonIcon, IonSearchbar, PartHeaderComponent],
  templateUrl: './coupling-tel-select.page.html',
  styleUrl: './coupling-tel-select.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CouplingTelSelectComponent extends BaseComponent {
  /** `pick`: takes the number that was tapped. */
  readonly params: PageParams<{ pick: (picked: PickedNumber) => void }> = inject(PageParams);

  private readonly search = viewChild.required(IonSearchbar);
  protected readonly filter$ = new BehaviorSubject('');
  /**
   * Undefined until the first answer. Field initializers run in order, so filter$ has to stand
   * above this line.
   */
  protected readonly contacts = toSignal(inject(ContactsService).findContacts(this.filter$));

  constructor() {
    super();
    this.countViews('電話帳');
    // The required view child can't be read in the constructor, as the view doesn't exist yet.
    afterNextRender(async () => {
      // The UI kit has a name of its own for it, in English.
      (await this.search().getInputElement()).ariaLabel = '電話帳を検索';
    });
  }

  protected goToSms(picked: PickedNumber): void {
    // Called before closing, so the page below already has the number when it shows again. That
    // page also converts it to the national form.
    this.params.data.pick(picked);
    void this.pop();
  }
}
