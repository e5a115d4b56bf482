import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';
import { MapRoutes } from './map-routes';

/**
 * The one map on which every map screen stands. Its operations are grouped in layers, each on top of
 * the one before: frame, view, markers, clusters, areas, tracing and routes, in files named so.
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
