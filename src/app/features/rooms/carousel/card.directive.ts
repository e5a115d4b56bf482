import { Directive, effect, inject, input, TemplateRef, untracked } from '@angular/core';
import { RoomCarouselComponent } from './room-carousel.component';

/** Gives a carousel its list, and says how the card of one item looks. */
@Directive({ selector: '[card]' })
export class CardDirective<Item> {
  private readonly carousel = inject(RoomCarouselComponent);
  private readonly template = inject(TemplateRef);

  /** Without a list the carousel keeps what it has. */
  readonly cardOf = input<readonly Item[] | null>();

  constructor() {
    effect(() => {
      const items = this.cardOf();
      if (items) untracked(() => this.carousel.setItems(items, this.template));
    });
  }

  static ngTemplateContextGuard<Item>(
    _: CardDirective<Item>,
    _context: unknown,
  ): _context is { $implicit: Item } {
    return true;
  }
}
