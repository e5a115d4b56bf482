/**
 * Builds the style lists that Google Maps takes as its styles option, in light and dark pairs;
 * MapFrame uses the default pair unless a screen gives others. Where two rules of a list meet on
 * the same feature and element the later one wins, so broad rules stand first and exceptions after
 * them. The station lists rely on this too: they spread a default list and then append
 * withoutClutter. For instance, the station icons that defaultStyle simplifies are off in
 * stationMap.
 */
type Style = google.maps.MapTypeStyle;
type Styler = Record<string, string | number>;

/**
 * Collects the remaining arguments into the stylers array in the order given: the station icons of
 * defaultStyle get two stylers, saturation first and then visibility. Feature and element names
 * are plain strings here, so the compiler doesn't notice a misspelt one.
 */
const rule = (featureType: string, elementType: string, ...stylers: Styler[]): Style => ({
  featureType,
  elementType,
  stylers,
});

/**
 * These objects are shared by many rules, so changing one in place would change every list that
 * uses it.
 */
const off = { visibility: 'off' };
const on = { visibility: 'on' };
/**
 * Still drawn, but with less detail; after an earlier off it makes the element visible again.
 */
const simplified = { visibility: 'simplified' };
const color = (value: string): Styler => ({ color: value });

/**
 * Roads show why the order matters: the road rule paints fill and stroke #dedede, then arterial
 * and local roads change only the fill to white and keep the grey edge, while highways replace
 * both.
 */
const defaultStyle: Style[] = [
  rule('all', 'geometry', color('#f5f5f5')),
  rule('all', 'labels.text.fill', color('#5f6368')),
  rule('all', 'labels.text.stroke', color('#f5f5f5')),
  rule('administrative', 'geometry.stroke', color('#b8bfbf')),
  rule('landscape.natural', 'geometry', color('#e6f1e0'), simplified),
  rule('landscape.man_made', 'labels.icon', off),
  rule('landscape.man_made', 'geometry.stroke', color('#e6e6e4')),
  rule('poi', 'geometry', color('#eeeeee')),
  rule('poi.park', 'geometry', color('#c8e6c4')),
  rule('road', 'geometry', color('#dedede')),
  rule('road.arterial', 'geometry.fill', color('#ffffff')),
  rule('road.local', 'geometry.fill', color('#ffffff')),
  rule('road.highway', 'geometry', color('#ffe7b3')),
  rule('transit.line', 'geometry', color('#b5b5b5')),
  rule('transit.station', 'labels.icon', { saturation: 100 }, simplified),
  rule('transit.station', 'labels.text.stroke', color('#ffffff')),
  rule('water', 'geometry', color('#7dcdcd')),
  rule('water', 'labels.text.fill', color('#2f5a5a')),
];

/**
 * All icons go off first, and the later poi rule brings back those of places in simplified form.
 * Roads get lighter with their rank, from #303030 to #525252; controlled-access highways are
 * highways too, so their rule has to follow the general one.
 */
const defaultStyleDm: Style[] = [
  rule('all', 'geometry', color('#212121')),
  rule('all', 'labels.icon', off),
  rule('all', 'labels.text.fill', color('#a8a8a8')),
  rule('all', 'labels.text.stroke', color('#212121')),
  rule('administrative', 'geometry', color('#757575')),
  rule('administrative.land_parcel', 'all', off),
  rule('landscape.man_made', 'geometry.stroke', color('#292929')),
  rule('poi', 'labels.icon', simplified),
  rule('poi.park', 'geometry', color('#161a16')),
  rule('road', 'geometry', color('#303030')),
  rule('road.arterial', 'geometry', color('#3a3a3a')),
  rule('road.highway', 'geometry', color('#464646')),
  rule('road.highway.controlled_access', 'geometry', color('#525252')),
  rule('transit.line', 'geometry', color('#6b6b6b'), simplified),
  rule('water', 'geometry', color('#000000')),
  rule('water', 'labels.text.fill', color('#6f6f6f')),
];

/** What would lie between the tick boxes of stations and their reader. */
const withoutClutter: Style[] = [
  rule('all', 'labels.icon', off),
  rule('administrative.land_parcel', 'all', off),
  rule('administrative.neighborhood', 'all', off),
  rule('poi', 'labels.text', off),
  rule('poi.park', 'labels.text', off),
  rule('poi.business', 'all', off),
  rule('road', 'labels', off),
  rule('road.highway', 'all', off),
  rule('transit.station', 'labels.icon', off),
  rule('transit.station', 'geometry', off),
  rule('water', 'labels.text', off),
];

/** Cities are areas here, to be told apart by their colour; their boxes carry the names. */
const shikuMapStyle: Style[] = [
  rule('all', 'geometry', color('#f5f5f5')),
  rule('all', 'labels.icon', off),
  rule('all', 'labels.text.fill', color('#999999')),
  rule('all', 'labels.text.stroke', color('#f5f5f5')),
  rule('administrative.locality', 'geometry.fill', color('#f44336'), { weight: 1 }),
  rule('administrative.locality', 'geometry.stroke', off),
  rule('administrative.locality', 'labels', off),
  rule('administrative.province', 'geometry.fill', off),
  rule('administrative.province', 'geometry.stroke', on, color('#1f54d1'), { weight: 1.5 }),
  rule('landscape.man_made', 'geometry.stroke', color('#ededed')),
  rule('poi', 'geometry', color('#eeeeee')),
  rule('poi.park', 'geometry', color('#e5e5e5')),
  rule('road', 'geometry', color('#ffffff')),
  rule('road.highway', 'geometry', color('#dadada')),
  rule('transit.line', 'geometry', color('#e5e5e5')),
  rule('transit.station', 'geometry', color('#eeeeee')),
  rule('water', 'geometry', color('#c9c9c9')),
];

/**
 * Hides labels and administrative shapes wholesale, then brings back chosen ones: city areas and
 * borders, province borders, and the text on arterial roads, local roads and highways. A colour
 * alone doesn't undo off, which is why those rules also carry simplified or on. Moved above the
 * hiding rules, they would lose to them.
 */
const shikuMapStyleDm: Style[] = [
  rule('all', 'geometry', color('#212121')),
  rule('all', 'labels', off),
  rule('all', 'labels.text.fill', color('#a8a8a8')),
  rule('all', 'labels.text.stroke', color('#212121')),
  rule('administrative', 'geometry', off),
  rule('administrative.locality', 'geometry.fill', simplified, color('#ffeb14')),
  rule('administrative.locality', 'geometry.stroke', simplified, { weight: 1.5 }),
  rule('administrative.province', 'geometry.stroke', on, color('#29f1ff'), { weight: 1.5 }),
  rule('administrative.land_parcel', 'all', off),
  rule('administrative.neighborhood', 'all', off),
  rule('landscape.man_made', 'geometry.stroke', color('#292929')),
  rule('poi', 'all', off),
  rule('road', 'geometry', color('#303030')),
  rule('road.arterial', 'geometry', color('#3a3a3a')),
  rule('road.arterial', 'labels.text', simplified),
  rule('road.local', 'labels.text', simplified),
  rule('road.highway', 'geometry', color('#464646')),
  rule('road.highway', 'labels.text', on),
  rule('road.highway.controlled_access', 'geometry', color('#525252')),
  rule('transit', 'all', off),
  rule('water', 'geometry', color('#000000')),
];

/** The looks of the app's maps; "Dm" stands for dark mode. */
export const MapStyleConstants = {
  defaultStyle,
  defaultStyleDm,
  stationMap: [...defaultStyle, ...withoutClutter],
  stationMapDm: [
    ...defaultStyleDm,
    ...withoutClutter,
    rule('road', 'all', off),
    rule('transit.station', 'labels.text', off),
    rule('transit.line', 'geometry.stroke', color('#8a8a8a'), simplified),
  ],
  shikuMapStyle,
  shikuMapStyleDm,
};
