/** What a style list says about one element of one feature. */
export interface Look {
  color?: string;
  visibility?: string;
  weight?: number;
}

/** The features of the background, by the service's names. */
export type FeatureType =
  | 'administrative.locality'
  | 'administrative.province'
  | 'landscape.man_made'
  | 'landscape.natural'
  | 'poi.park'
  | 'road.arterial'
  | 'road.highway'
  | 'road.local'
  | 'transit.line'
  | 'transit.station'
  | 'water';

type ElementType =
  'geometry.fill' | 'geometry.stroke' | 'labels.icon' | 'labels.text.fill' | 'labels.text.stroke';

/** "road" holds for "road.local", and a rule without a type for everything. */
const covers = (wide: string | null | undefined, narrow: string) =>
  !wide || wide === 'all' || narrow === wide || narrow.startsWith(`${wide}.`);

/** Reads a style list: every rule sets only what it names, and later rules win. */
export class Looks {
  private readonly known = new Map<string, Look>();

  constructor(
    private readonly styles: google.maps.MapTypeStyle[],
    private readonly defaults: Partial<Record<FeatureType, string>>,
  ) {}

  of(feature: FeatureType, element: ElementType): Look {
    const key = `${feature} ${element}`;
    let look = this.known.get(key);
    if (!look) {
      const rules = this.styles.filter(
        ({ featureType, elementType }) =>
          covers(featureType, feature) && covers(elementType, element),
      );
      look = Object.assign({}, ...rules.flatMap(({ stylers }) => stylers)) as Look;
      this.known.set(key, look);
    }
    return look;
  }

  /** The colour of an element, or nothing when it is hidden. */
  colour(feature: FeatureType, element: ElementType = 'geometry.fill'): string | undefined {
    const { color, visibility } = this.of(feature, element);
    return visibility === 'off' ? undefined : (color ?? this.defaults[feature]);
  }
}
