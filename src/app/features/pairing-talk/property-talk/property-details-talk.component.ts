/*
 * Connects the talk about one property with the store and leaves its display to child components.
 * The parent hands in the property, the room and the mode, and what is known of the pairing is
 * selected anew whenever the mode changes. New rooms and messages are dispatched as actions, while
 * inquiries and tapped photos go to the parent as outputs. The messages are loaded by a
 * `TalkReading` of its own, which follows the mode and the room from the constructor on and
 * supplies the history.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { type Selector, Store } from '@ngrx/store';
import { switchMap } from 'rxjs';
import { TalkMessageType } from '@app/core/constants/talk';
import type { AppMode, AppType } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import type { TalkMessage, TalkRoom } from '@app/core/model/talk';
import { BaseComponent } from '@app/navigation/base.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { TalkComponent } from '../conversation/talk.component';
import { getTalkProfiles } from '../conversation/talk-profiles';
import { AwaitedPairingComponent } from '../pairing/awaited-pairing.component';
import { OutgoingMessages } from '../talk/outgoing-messages.service';
import { CreateRoomAction, type MessageToSend, SendMessageAction } from '../talk/talk.actions';
import { TalkDrafts } from '../talk/talk-drafts.service';
import { TalkBeginningComponent } from './talk-beginning.component';
import { TalkInquiryBarComponent } from './talk-inquiry-bar.component';
import { TalkReading } from './talk-reading.service';

/** The photos of a talk, and which of them was tapped. */
export interface TalkPictures {
  urls: string[];
  idx: number;
  /** Whether there are no older ones. */
  allLoaded: boolean;
}

/** After so long without a talk, the user may ask for it again. */
const patience = 10_000;

/** The partners' talk about one property, or the way to it. */
@Component({
  selector: 'app-property-details-talk',
  imports: [
    AwaitedPairingComponent,
    NgTemplateOutlet,
    TalkBeginningComponent,
    TalkComponent,
    TalkInquiryBarComponent,
  ],
  templateUrl: './property-details-talk.component.html',
  styles: `
    :host {
      display: flex;
      flex-direction: column;
    }

    app-talk,
    awaited-pairing,
    talk-beginning {
      flex: 1;
      min-height: 0;
    }

    awaited-pairing {
      position: relative;
    }
  `,
  providers: [TalkReading],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PropertyDetailsTalkComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly outgoing = inject(OutgoingMessages);
  protected readonly drafts = inject(TalkDrafts);
  private readonly reading = inject(TalkReading);
  protected readonly statuses = CouplingStatus;

  readonly propertyId = input.required<string>();
  /** Null until it has come: nobody has to wait for it to talk. */
  readonly property = input<PropertyDetailModel | null>();
  readonly room = input<TalkRoom>();
  readonly appType = input.required<AppType>();
  /** Whether the hint about photos may show. */
  readonly showImagePopup = input(false);
  /** Whether the listing has ended. */
  readonly unavailable = input(false);

  readonly imagePopupClosed = output();
  readonly mailInquiry = output();
  readonly telInquiry = output();
  readonly clickImage = output<TalkPictures>();

  /**
   * May refer to `user` before that field is set, because a computed runs only when it is first
   * read.
   */
  protected readonly selfId = computed(() => this.user().UUID);
  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  /**
   * Must stand before the fields made by `ofMode`, which use it at once. It emits from an effect,
   * so those signals are undefined until that effect has run.
   */
  private readonly mode$ = toObservable(computed(() => ({ appType: this.appType() })));
  protected readonly partnerTitle = this.ofMode(AppSelectors.getCouplingPartnerTitle);
  protected readonly status = this.ofMode(CouplingSelectors.getCouplingStatus);
  protected readonly isAwaited = this.ofMode(CouplingSelectors.isAwaited);
  protected readonly profiles = this.ofMode(getTalkProfiles);

  protected readonly images = computed(() =>
    (this.property()?.imgAll ?? []).map(({ imgUrl, imgDescription }) => ({
      src: imgUrl,
      caption: imgDescription,
    })),
  );
  /**
   * Without a room there is no id to look messages up by, so the list is empty.
   */
  protected readonly onTheWay = computed(() => {
    const room = this.room();
    return room ? this.outgoing.of(this.mode, room.id).map(({ message }) => message) : [];
  });
  protected readonly history = this.reading.history;
  protected readonly isStarting = signal(false);

  constructor() {
    super();
    // The signals are passed on unread: a required input has no value yet in the constructor, and
    // reading it there would throw.
    this.reading.follow(this.appType, this.room);
  }

  protected goToPairing(): void {
    this.push('CouplingTopComponent');
  }

  protected createRoom(): void {
    const payload = { appType: this.mode, propertyId: this.propertyId() };
    this.store.dispatch(CreateRoomAction({ payload }));
    this.isStarting.set(true);
    // The answer isn't awaited here. The state ends after 10 seconds in any case, so a request
    // that failed can be repeated.
    setTimeout(() => this.isStarting.set(false), patience);
  }

  /**
   * Needs a room, as its id is read without a check. So it may be called only while a talk is
   * shown.
   */
  protected sendMessage(message: MessageToSend): void {
    const roomId = this.room()!.id;
    this.store.dispatch(SendMessageAction({ payload: { appType: this.mode, roomId, message } }));
  }

  protected loadOlderMessages(): void {
    this.reading.loadOlder();
  }

  protected imageClicked({ id }: TalkMessage): void {
    const pictures = this.room()!.messages.filter(
      ({ type }) => type === TalkMessageType.IMAGE_LINK,
    );
    // The index counts among the photos, not among all messages: with a text, photo A and photo B,
    // a tap on B gives the addresses of A and B and index 1. `allLoaded` is also false while the
    // history is loading or has failed.
    this.clickImage.emit({
      urls: pictures.map(({ data }) => data),
      idx: pictures.findIndex((picture) => picture.id === id),
      allLoaded: this.history() === 'complete',
    });
  }

  /**
   * `switchMap` drops the selection of the old mode, so no value of it can arrive after a change.
   * `toSignal` needs an injection context, so this may be called from field initialisers but not
   * from event handlers.
   */
  private ofMode<Value>(select: (mode: { appType: AppType }) => Selector<object, Value>) {
    return toSignal(this.mode$.pipe(switchMap((mode) => this.store.select(select(mode)))));
  }

  /**
   * The actions take the narrower type. The cast changes and checks nothing at run time.
   */
  protected get mode(): AppMode {
    return this.appType() as AppMode;
  }
}
