import { DirectionsRenderer, DirectionsService, travelModes } from './directions';
import { Geocoder } from './geocoder';
import {
  computeDistanceBetween,
  containsLocation,
  LatLng,
  LatLngBounds,
  Point,
  Size,
} from './geometry';
import { StandInMap } from './map';
import { Marker } from './marker';
import { event, MVCArray } from './mvc';
import { InfoWindow, OverlayView } from './overlays';
import { Circle, Polygon, Polyline } from './shapes';
import { controlPositions } from './window';

export { setNamesSource } from './places';

/**
 * The namespace as a value: its members are the constructors, from which Made derives the
 * instances.
 */
type Service = typeof google.maps;
type Events = 'addListener';

/** A class of the service, cut down to some of its members. */
type Made<
  C extends abstract new (...parameters: never[]) => unknown,
  Member extends keyof InstanceType<C>,
> = new (...parameters: ConstructorParameters<C>) => Pick<InstanceType<C>, Member>;

/**
 * Everything that the app may use of the map service. A new member is added here first, then to the
 * stand-in: the lint run refuses app code that uses any other.
 */
export interface MapApi {
  /**
   * Constructor parameters stay those of the service; only the instance is cut down. Picking data
   * leaves it typed as the service's whole Data class, and the members allowed on it stand in
   * MapParts.
   */
  Map: Made<
    Service['Map'],
    | Events
    | 'controls'
    | 'data'
    | 'fitBounds'
    | 'getBounds'
    | 'getCenter'
    | 'getDiv'
    | 'getZoom'
    | 'panTo'
    | 'setCenter'
    | 'setMapTypeId'
    | 'setOptions'
    | 'setZoom'
  >;
  Marker: Made<
    Service['Marker'],
    | Events
    | 'getClickable'
    | 'getIcon'
    | 'getLabel'
    | 'getMap'
    | 'getPosition'
    | 'getVisible'
    | 'getZIndex'
    | 'setIcon'
    | 'setLabel'
    | 'setMap'
    | 'setOptions'
    | 'setPosition'
    | 'setVisible'
    | 'setZIndex'
  >;
  Polygon: Made<
    Service['Polygon'],
    Events | 'getMap' | 'getPath' | 'getPaths' | 'setMap' | 'setOptions' | 'setPath'
  >;
  Polyline: Made<
    Service['Polyline'],
    Events | 'getMap' | 'getPath' | 'setMap' | 'setOptions' | 'setPath'
  >;
  Circle: Made<Service['Circle'], Events | 'getBounds' | 'getMap' | 'setMap' | 'setOptions'>;
  InfoWindow: Made<Service['InfoWindow'], Events | 'close' | 'open'>;
  /**
   * Made keeps a constructor and its instances but no static members, so preventMapHitsFrom, which
   * is called on the class itself, has to be added by hand.
   */
  OverlayView: Made<
    Service['OverlayView'],
    'draw' | 'getMap' | 'getPanes' | 'getProjection' | 'onAdd' | 'onRemove' | 'setMap'
  > &
    Pick<Service['OverlayView'], 'preventMapHitsFrom'>;
  LatLng: Made<Service['LatLng'], 'equals' | 'lat' | 'lng' | 'toJSON'>;
  LatLngBounds: Made<
    Service['LatLngBounds'],
    | 'contains'
    | 'extend'
    | 'getCenter'
    | 'getNorthEast'
    | 'getSouthWest'
    | 'isEmpty'
    | 'toJSON'
    | 'union'
  >;
  Point: Made<Service['Point'], 'x' | 'y'>;
  Size: Made<Service['Size'], 'height' | 'width'>;
  /**
   * Written out because Made would lose the type parameter: ConstructorParameters and InstanceType
   * cannot carry T from the call to the result.
   */
  MVCArray: new <T>(
    items?: T[] | null,
  ) => Pick<
    google.maps.MVCArray<T>,
    Events | 'forEach' | 'getArray' | 'getAt' | 'getLength' | 'push'
  >;
  DirectionsService: Made<Service['DirectionsService'], 'route'>;
  DirectionsRenderer: Made<
    Service['DirectionsRenderer'],
    'setDirections' | 'setMap' | 'setOptions'
  >;
  Geocoder: Made<Service['Geocoder'], 'geocode'>;
  /**
   * A set of functions that nobody constructs, so a plain Pick does here.
   */
  event: Pick<
    Service['event'],
    | 'addListener'
    | 'addListenerOnce'
    | 'clearInstanceListeners'
    | 'clearListeners'
    | 'removeListener'
    | 'trigger'
  >;
  geometry: {
    poly: Pick<Service['geometry']['poly'], 'containsLocation'>;
    spherical: Pick<Service['geometry']['spherical'], 'computeDistanceBetween'>;
  };
  /**
   * Only this corner is open to the app. Another one has to be named here and be present in
   * controlPositions.
   */
  ControlPosition: Pick<Service['ControlPosition'], 'RIGHT_TOP'>;
  /**
   * Goes with travelModes, which has to hold each mode named here.
   */
  TravelMode: Pick<Service['TravelMode'], 'DRIVING' | 'WALKING'>;
}

/** What the app gets from the service and never makes itself, again with the members it may use. */
export interface MapParts {
  /**
   * The app reaches this through the data member of a map.
   */
  Data: Pick<google.maps.Data, 'addGeoJson' | 'remove' | 'revertStyle' | 'setStyle'>;
  Feature: Pick<google.maps.Data.Feature, 'getGeometry' | 'getProperty' | 'setProperty'>;
  Geometry: Pick<google.maps.Data.Geometry, 'forEachLatLng'>;
  MapPanes: Pick<google.maps.MapPanes, 'floatPane' | 'overlayMouseTarget'>;
  MapCanvasProjection: Pick<
    google.maps.MapCanvasProjection,
    'fromContainerPixelToLatLng' | 'fromLatLngToDivPixel'
  >;
  MapsEventListener: google.maps.MapsEventListener;
  /**
   * The same three members that Gestures puts into its pointer events; one added here has to be
   * filled in there too.
   */
  MapMouseEvent: Pick<google.maps.MapMouseEvent, 'domEvent' | 'latLng' | 'stop'>;
  DirectionsResult: Pick<google.maps.DirectionsResult, 'routes'>;
  /**
   * findRoute fills in just these members and casts its result, so the compiler will not notice if
   * one is added here and forgotten there.
   */
  DirectionsRoute: Pick<google.maps.DirectionsRoute, 'bounds' | 'legs' | 'overview_path'>;
  DirectionsLeg: Pick<google.maps.DirectionsLeg, 'distance' | 'duration'>;
  Distance: google.maps.Distance;
  Duration: google.maps.Duration;
  GeocoderResponse: Pick<google.maps.GeocoderResponse, 'results'>;
  /**
   * Geocoder annotates its results with this type and the next, so a required member added to
   * either stops it from compiling until it is filled in.
   */
  GeocoderResult: Pick<google.maps.GeocoderResult, 'formatted_address' | 'geometry'>;
  GeocoderGeometry: Pick<google.maps.GeocoderGeometry, 'location'>;
}

/**
 * Annotated, not cast: the compiler refuses the object if a class lacks a listed member or its
 * signature does not fit. A key that MapApi does not list is refused as well.
 */
export const standIn: MapApi = {
  Map: StandInMap,
  Marker,
  Polygon,
  Polyline,
  Circle,
  InfoWindow,
  OverlayView,
  LatLng,
  LatLngBounds,
  Point,
  Size,
  MVCArray,
  DirectionsService,
  DirectionsRenderer,
  Geocoder,
  event,
  geometry: { poly: { containsLocation }, spherical: { computeDistanceBetween } },
  ControlPosition: controlPositions,
  TravelMode: travelModes,
};
