import {
  type AfterViewInit,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  NgZone,
  type OnChanges,
  type OnDestroy,
  output,
  type SimpleChanges,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import {
  createAnimation,
  createGesture,
  type Gesture,
  type GestureDetail,
} from '@ionic/core/components';
import { focusedElement, isFocusedByKey } from '@app/navigation/focused-element';
import { restAfterRelease, type SheetState } from './sheet-rest';

type Direction = 'top' | 'bottom';

export interface SheetTransition {
  direction: Direction;
  state: SheetState;
}

/** A finger that rests this long before it lets go doesn't pull any more. */
const restingTime = 100;
const panBarReach = 18;

/** A change of one of these puts the sheet back to its start. */
const resettingInputs = ['containerHeight', 'maxHeight', 'initHeight', 'minHeight', 'initState'];

/**
 * A panel over the lower part of a map, which the user drags between its rests. The map gets the
 * room that the sheet leaves free. Place it in a positioned element that both share.
 */
@Component({
  selector: 'part-swipeable-bottom-sheet',
  imports: [IonIcon],
  templateUrl: './swipeable-bottom-sheet.component.html',
  styleUrl: './swipeable-bottom-sheet.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartsSwipeableButtomSheetComponent implements OnChanges, AfterViewInit, OnDestroy {
  private readonly zone = inject(NgZone);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly sheet = viewChild<ElementRef<HTMLElement>>('sheet');
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  /** All heights in px. The sheet and the map share this one. */
  readonly containerHeight = input(window.innerHeight);
  readonly maxHeight = input(window.innerHeight - 5);
  readonly initHeight = input(Math.floor(0.5 * (window.innerHeight - 5)));
  readonly minHeight = input(155);
  readonly initState = input<SheetState>('half');
  /** Whether it rests only in "quarter" and "full". */
  readonly onlyTwoState = input(false, { transform: booleanAttribute });
  readonly disableScrolling = input(false, { transform: booleanAttribute });
  readonly mapElement = input<HTMLElement | null>();
  readonly showCloseButton = input(false, { transform: booleanAttribute });

  readonly transitionStart = output<SheetTransition>();
  readonly transitionEnd = output<SheetTransition>();
  readonly closeButtonClick = output();

  currentState: SheetState = this.initState();
  /** Holds the sheet lower than its own height, while a screen has less to show. */
  limit = Infinity;
  protected hidePanBar = false;

  /** Whether the finger moves the sheet, and not its content. */
  private isDragged = false;
  private visibleHeight = this.initHeight();
  /** The height at the last rest, from which drags are measured. */
  private restHeight = this.initHeight();
  private animationRunning = false;
  private gesture?: Gesture;
  private lastMove = { direction: 0, time: 0 };

  /** How much of the sheet is visible, in px. */
  get currentTranslateY(): number {
    return this.visibleHeight;
  }

  set currentTranslateY(height: number) {
    this.visibleHeight = height;
    // The first inputs come before the view.
    this.sheet()?.nativeElement.style.setProperty('transform', translation(height));
    const mapElement = this.mapElement();
    if (mapElement) {
      mapElement.style.height = `${this.containerHeight() - height}px`;
    }
  }

  private get fullHeight(): number {
    return Math.min(this.maxHeight(), this.limit);
  }

  ngOnChanges(changes: SimpleChanges<PartsSwipeableButtomSheetComponent>): void {
    if (resettingInputs.some((name) => name in changes)) {
      this.restHeight = this.initHeight();
      this.currentTranslateY = this.initHeight();
      this.currentState = this.initState();
    }
    const mapElement = this.mapElement();
    if (mapElement) {
      // The map keeps this height when the sheet rises above its first one.
      mapElement.style.minHeight = `${this.containerHeight() - this.initHeight()}px`;
      mapElement.style.height = `${this.containerHeight() - this.visibleHeight}px`;
    }
  }

  ngAfterViewInit(): void {
    this.currentTranslateY = this.visibleHeight;
    // Moves come far more often than anything on the screen must be checked.
    this.zone.runOutsideAngular(() => {
      this.gesture = createGesture({
        el: this.sheet()!.nativeElement,
        gestureName: 'bottom-sheet',
        direction: 'y',
        threshold: 5,
        onStart: () => this.onDragStart(),
        onMove: (detail) => this.onDrag(detail),
        onEnd: (detail) => this.zone.run(() => this.onDragEnd(detail)),
      });
      this.gesture.enable(true);
    });
  }

  ngOnDestroy(): void {
    this.gesture?.destroy();
  }

  /** Settles the sheet at a visible height. */
  async scrollTo(direction: Direction, height: number, onArrival?: () => void): Promise<void> {
    this.animationRunning = true;
    this.transitionStart.emit({ direction, state: this.currentState });
    await this.animateTo(height);
    this.currentTranslateY = height;
    this.restHeight = height;
    this.animationRunning = false;
    onArrival?.();
    this.transitionEnd.emit({ direction, state: this.currentState });
  }

  protected onScroll(): void {
    this.hidePanBar = this.content().nativeElement.scrollTop > panBarReach;
  }

  /** Opens the sheet when a key has come to a row that lies below the screen's edge. */
  protected onFocus(): void {
    if (!isFocusedByKey()) return;
    const { bottom } = focusedElement()!.getBoundingClientRect();
    if (bottom > this.host.getBoundingClientRect().bottom) this.openFully();
  }

  /** A mouse wheel looks for more rows too: until the sheet is full, none can be scrolled. */
  protected onWheel({ deltaY }: WheelEvent): void {
    if (deltaY > 0 && this.currentState !== 'full' && !this.disableScrolling()) this.openFully();
  }

  private openFully(): void {
    if (this.animationRunning) return;
    void this.scrollTo('top', this.fullHeight, () => (this.currentState = 'full'));
  }

  private onDragStart(): void {
    this.isDragged = true;
  }

  private onDrag({ deltaY, velocityY }: GestureDetail): void {
    if (this.currentState === 'full' && this.content().nativeElement.scrollTop > 0) {
      // The finger scrolls the content, and goes on doing so until it lets go.
      this.isDragged = false;
    }
    // A finger that comes while the sheet settles takes it on as soon as it rests.
    if (!this.isDragged || this.animationRunning) {
      return;
    }
    this.lastMove = { direction: Math.sign(velocityY), time: Date.now() };
    const height = Math.floor(this.restHeight - deltaY);
    this.currentTranslateY = Math.min(this.fullHeight, Math.max(this.minHeight(), height));
    this.content().nativeElement.style.overflow = height < this.fullHeight ? 'hidden' : '';
  }

  private onDragEnd({ deltaY, velocityY }: GestureDetail): void {
    this.content().nativeElement.style.overflow = '';
    const wasDragged = this.isDragged;
    this.isDragged = false;
    if (!wasDragged || this.animationRunning) {
      return;
    }
    const height = this.currentTranslateY;
    const { direction, time } = this.lastMove;
    const heights = { full: this.fullHeight, half: this.initHeight(), quarter: this.minHeight() };
    const state = restAfterRelease(
      this.currentState,
      {
        height,
        up: deltaY < 0 || direction < 0,
        down: deltaY > 0 || direction > 0,
        speed: Date.now() - time > restingTime ? 0 : Math.abs(velocityY),
      },
      heights,
      this.onlyTwoState(),
    );
    if (state) {
      const rises = heights[state] > height || (heights[state] === height && state !== 'quarter');
      void this.scrollTo(
        rises ? 'top' : 'bottom',
        heights[state],
        () => (this.currentState = state),
      );
    } else {
      this.restHeight = height;
    }
  }

  private async animateTo(height: number): Promise<void> {
    if (document.hidden) {
      return;
    }
    const from = this.currentTranslateY;
    const moves = [
      createAnimation()
        .addElement(this.sheet()!.nativeElement)
        .fromTo('transform', translation(from), translation(height)),
    ];
    const mapElement = this.mapElement();
    if (mapElement) {
      const free = (visible: number) => `${this.containerHeight() - visible}px`;
      moves.push(
        createAnimation().addElement(mapElement).fromTo('height', free(from), free(height)),
      );
    }
    const animation = createAnimation().duration(250).easing('ease-out').addAnimation(moves);
    await animation.play();
    animation.destroy();
  }
}

const translation = (height: number) => `translateY(${-height}px)`;
