import { Directive, inject, Input, TemplateRef } from '@angular/core';
import { RoomCarouselComponent } from './room-carousel.component';

/** Gives a carousel its list, and says how the card of one item looks. */
@Directive({ selector: '[card]' })
export class CardDirective<Item> {
  private readonly carousel = inject(RoomCarouselComponent);
  private readonly template = inject(TemplateRef);

  /** Without a list the carousel keeps what it has. */
  @Input() set cardOf(items: readonly Item[] | null | undefined) {
    if (items) this.carousel.setItems(items, this.template);
  }

  static ngTemplateContextGuard<Item>(
    _: CardDirective<Item>,
    _context: unknown,
  ): _context is { $implicit: Item } {
    return true;
  }
}
