import { ChangeDetectionStrategy, Component } from '@angular/core';
import { GuideBubbleComponent } from '@app/shared/ui/parts/guide-bubble.component';
import { HintLayerDirective } from '@app/shared/ui/popover/hint-layer.directive';
import { ListBarComponent } from './list-bar.component';

/** Points a first-time user at the button that changes the display. */
@Component({
  selector: 'display-guide',
  imports: [GuideBubbleComponent, ListBarComponent],
  template: `
    <list-bar open="display" />
    <guide-bubble>表示切替で好きな表示方法に<br />切り替えましょう！</guide-bubble>
  `,
  styleUrl: './display-guide.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  hostDirectives: [HintLayerDirective],
})
export class DisplayGuideComponent {}
