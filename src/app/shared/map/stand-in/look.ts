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

/** What a feature looks like when no rule says so. */
export type Palette = Record<FeatureType | 'text' | 'halo', string>;

/** "road" holds for "road.local", and a rule without a type for everything. */
const covers = (wide: string | null | undefined, narrow: string) =>
  !wide || wide === 'all' || narrow === wide || narrow.startsWith(`${wide}.`);

/** Reads a style list: every rule sets only what it names, and later rules win. */
export class Looks {
  private readonly known = new Map<string, Look>();

  constructor(
    private readonly styles: google.maps.MapTypeStyle[],
    private readonly palette: Palette,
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
    if (visibility === 'off') return undefined;
    const texts = { 'labels.text.fill': 'text', 'labels.text.stroke': 'halo' } as const;
    const key = element in texts ? texts[element as keyof typeof texts] : feature;
    return color ?? this.palette[key];
  }
}
