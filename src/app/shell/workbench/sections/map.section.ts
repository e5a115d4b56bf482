import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The map and everything that lies on it. */
@Component({
  selector: 'workbench-map',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MapSection {}
