import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';
import { MapRoutes } from './map-routes';

/**
 * The one map on which every map screen stands. Its operations are grouped in layers: the view
 * (map-view.ts), markers, areas, drawing with a finger, and routes on top.
 */
@Component({
  selector: 'app-google-map-base',
  templateUrl: './google-map-base.component.html',
  styleUrl: './google-map-base.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  // The map builds its clusters and popups outside the template.
  encapsulation: ViewEncapsulation.None,
})
export class GoogleMapBaseComponent extends MapRoutes {}
