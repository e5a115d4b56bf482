import {
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injectable,
  Injector,
  type Signal,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { EMPTY, filter, map, merge, skip, switchMap, tap, timer } from 'rxjs';
import { ChatService } from '@app/core/api/chat.service';
import type { AppMode, AppType } from '@app/core/model/app-type';
import type { TalkRoom } from '@app/core/model/talk';
import { AppSelectors } from '@app/state/app/app.selectors';
import type { TalkHistory } from '../conversation/talk.component';
import * as TalkActions from '../talk/talk.actions';
import { TalkSelectors } from '../talk/talk.selectors';
import { TalkState } from '../talk/talk-state.service';

/** After so long the messages that could not be loaded are asked for again. */
const pause = 5000;

/** Loads the messages of the talk in front of the user, and tells the partner that they are read. */
@Injectable()
export class TalkReading {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly chat = inject(ChatService);
  private readonly state = inject(TalkState);
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly user = this.store.selectSignal(AppSelectors.getUser);

  private appType!: Signal<AppType>;
  private readonly room = signal<Signal<TalkRoom | undefined>>(signal(undefined));
  private readonly answer = signal<'loading' | 'loaded' | 'failed'>('loading');
  /** The partner's message of which the server was told last that it's read. */
  private lastRead?: string;
  /** Other pages may cover the talk, which goes on below them unread. */
  private readonly isSeen = signal(false);

  /** Until the messages have been read once, their number isn't known. */
  readonly history = computed<TalkHistory>(() => {
    const answer = this.answer();
    if (answer !== 'loaded') return answer;
    // From the store: the page hands its room over only when it is drawn next.
    const target = this.target();
    const room = target && this.state.room(target.appType, target.roomId);
    return room && room.count > room.messages.length ? 'more' : 'complete';
  });

  follow(appType: Signal<AppType>, room: Signal<TalkRoom | undefined>): void {
    this.appType = appType;
    this.room.set(room);
    const { injector } = this;
    const roomId = computed(() => room()?.id);
    effect(() => void (roomId() && untracked(() => this.loadNewest())), { injector });
    this.markRead(room);
    this.followAnswers();
    this.followConnection();
    const observer = new IntersectionObserver((entries) =>
      this.isSeen.set(entries.at(-1)!.isIntersecting),
    );
    observer.observe(this.element);
    this.destroyRef.onDestroy(() => observer.disconnect());
  }

  loadOlder(): void {
    const room = this.target();
    if (!room) return;
    if (this.answer() === 'failed') {
      // Perhaps the newest ones are missing. Once they have come, the user is still near the top.
      this.answer.set('loading');
      this.loadNewest();
    } else {
      this.store.dispatch(TalkActions.GetPreviousMessagesAction({ payload: room }));
    }
  }

  private loadNewest(): void {
    const room = this.target();
    if (room) this.store.dispatch(TalkActions.GetMessagesAction({ payload: room }));
  }

  private target(): TalkActions.OfRoom | undefined {
    const roomId = this.room()()?.id;
    return roomId ? { appType: this.appType() as AppMode, roomId } : undefined;
  }

  private markRead(room: Signal<TalkRoom | undefined>): void {
    const newest = computed(() =>
      room()
        ?.messages.filter(({ sender }) => sender !== this.user().UUID)
        .at(-1),
    );
    effect(
      () => {
        const message = newest();
        if (!message || message.read || message.id === this.lastRead || !this.isSeen()) return;
        this.lastRead = message.id;
        const payload = { ...untracked(() => this.target())!, message };
        this.store.dispatch(TalkActions.SetMessagesReadAction({ payload }));
      },
      { injector: this.injector },
    );
  }

  private followAnswers(): void {
    this.actions$
      .pipe(
        ofType(TalkActions.GetMessagesSuccessAction, TalkActions.GetMessagesErrorAction),
        filter(({ payload }) => payload.roomId === this.target()?.roomId),
        map(({ type }) => type === TalkActions.GetMessagesErrorAction.type),
        tap((hasFailed) => this.answer.set(hasFailed ? 'failed' : 'loaded')),
        // Later messages come all the same, and nobody would see that some are missing before them.
        switchMap((hasFailed) => (hasFailed ? timer(pause) : EMPTY)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.loadNewest());
  }

  /**
   * What was said before the connection was there comes only when asked for. What the old one took
   * along may be a read mark, too.
   */
  private followConnection(): void {
    merge(
      this.store.select(TalkSelectors.isOnline).pipe(skip(1), filter(Boolean)),
      this.chat.opened$.pipe(filter(({ appType }) => appType === this.appType())),
    )
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.lastRead = undefined;
        this.loadNewest();
      });
  }
}
