import { afterNextRender, DestroyRef, Directive, ElementRef, inject, NgZone } from '@angular/core';

const events = ['scroll', 'touchstart', 'touchend', 'touchcancel'];
/** Without a scroll event for so long, the list has come to rest. */
const pause = 66;
/** A label that is so far below the head of its day floats above other messages. */
const tolerance = 20;

/**
 * Shows the floating day labels of a list only while it moves. Outside of Angular: a conversation may
 * be long, and nothing else depends on where it is.
 */
@Directive({ selector: '[dayLabels]' })
export class DayLabelsDirective {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private timer?: ReturnType<typeof setTimeout>;
  private isTouched = false;

  constructor() {
    inject(NgZone).runOutsideAngular(() => {
      events.forEach((name) => this.element.addEventListener(name, this.follow, { passive: true }));
    });
    // What comes or goes moves the labels as well.
    const observer = new ResizeObserver(() => this.rest());
    afterNextRender(() => observer.observe(this.element.firstElementChild!));
    inject(DestroyRef).onDestroy(() => {
      observer.disconnect();
      clearTimeout(this.timer);
    });
  }

  private readonly follow = ({ type }: Event): void => {
    if (type === 'scroll') this.element.classList.add('moving');
    else this.isTouched = type === 'touchstart';
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.rest(), pause);
  };

  private rest(): void {
    if (this.isTouched) return;
    this.element.querySelectorAll<HTMLElement>('.talk-group__date').forEach((label) => {
      const distance =
        label.getBoundingClientRect().top - label.parentElement!.getBoundingClientRect().top;
      label.classList.toggle('talk-group__date--hide', distance > tolerance);
    });
    this.element.classList.remove('moving');
  }
}
