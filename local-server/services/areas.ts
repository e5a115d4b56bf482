import { xmlReply } from '../replies';
import type { Call, Context, Services } from '../service';
import { placeOfStation, readBox, splitCodes } from '../world/area';
import { isListed, readWishes, suits } from '../world/search';
import { stationCode } from '../world/trains';
import type { Line, Place, Property } from '../world/world';

/** How many rooms suit the plan's conditions, by the code of their station place or city. */
const countsBy = (
  call: Call,
  context: Context,
  codeOf: (property: Property) => string,
): Map<string, number> => {
  const wishes = readWishes(call);
  const counts = new Map<string, number>();
  for (const property of context.world.properties) {
    if (!isListed(context, property) || !suits(property, wishes)) continue;
    counts.set(codeOf(property), (counts.get(codeOf(property)) ?? 0) + 1);
  }
  return counts;
};

export const countsByPlace = (call: Call, context: Context) =>
  countsBy(call, context, ({ place }) => place.code);

const lineRecord = ({ code, name, colour }: Line) => ({ CD: code, NAME: name, COLOR_CD: colour });

/** The remote side writes a lone line as a record or as a list of one; the app reads both. */
const lineGroup = (lines: Line[]) => ({
  ENSEN: lines.length === 1 && lines[0].stops.length ? lineRecord(lines[0]) : lines.map(lineRecord),
});

/** Which lines and which of their stations a request asks for. */
const asked = (call: Call): { line: (line: Line) => boolean; place: (place: Place) => boolean } => {
  if (call.get('ENSEN')) {
    return { line: ({ code }) => code === call.get('ENSEN'), place: () => true };
  }
  const place = call.has('VALKEN_CD')
    ? ({ code }: Place) => splitCodes(call.get('VALKEN_CD')).includes(code)
    : call.has('LATMIN')
      ? readBox(call)
      : undefined;
  return place
    ? { line: () => true, place }
    : { line: ({ code }) => code.startsWith(call.get('KEN')), place: () => true };
};

export const areaServices: Services = {
  getEnsenService: (call, { world }) => {
    const lines = world.lines.filter(({ code }) => code.startsWith(call.get('KEN')));
    const groups = Map.groupBy(lines, ({ code, group }) => code.slice(0, 2) + group);
    return { DATA: { MAIN: { ENSEN_GROUP: [...groups.values()].map(lineGroup) } } };
  },

  stationListService: (call, context) => {
    const { places, lines } = context.world;
    const wanted = asked(call);
    const counts = countsByPlace(call, context);
    const found = lines.filter(wanted.line).map((line) => ({
      line,
      stations: line.stops
        .map((stop) => places.find(({ code }) => code === stop)!)
        .filter(wanted.place),
    }));
    // A line that was asked for by its code is answered even when it has no stations.
    const shown = found.filter(({ stations }) => stations.length || call.get('ENSEN'));
    if (!shown.length) return xmlReply('');
    return xmlReply({
      KEN: {
        ENSEN_LIST: {
          ENSEN: shown.map(({ line, stations }) => ({
            CODE: line.code,
            NAME: line.name,
            EKI_LIST: {
              EKI: stations.map((place) => ({
                CODE: stationCode(line, place.code),
                NAME: place.name,
                ROOM_COUNT: counts.get(place.code) ?? 0,
                VALKEN_CD: place.code,
                LAT: place.lat,
                LON: place.lon,
              })),
            },
          })),
        },
      },
    });
  },

  searchCityListFormJsonService: (call, context) => {
    const { prefectures, cities } = context.world;
    const counts = countsBy(call, context, ({ city }) => city.code);
    const areas = prefectures
      .filter(({ code }) => code.startsWith(call.get('KEN')))
      .flatMap((prefecture) => prefecture.areas);
    const CHUUBUNRUI = areas.map((area) => ({
      CD: area.code,
      NAME: area.name,
      SHIKU_LIST: {
        SHIKU: cities
          .filter(({ code }) => area.cities.includes(code))
          .map(({ code, name, lat, lon }) => ({
            CD: code,
            NAME: name,
            LAT: lat,
            LON: lon,
            ROOM_COUNT: counts.get(code) ?? 0,
          })),
      },
    }));
    return { DATA: { MAIN: { MENU: { CHUUBUNRUI_LIST: { CHUUBUNRUI } } } } };
  },

  getStationCoordinatesService: (call, { world }) => {
    const code = placeOfStation(world, call.get('kenEnsenekiCd'));
    const place = world.places.find((each) => each.code === code);
    return { DATA: { MAIN: { LAT: String(place?.lat ?? ''), LON: String(place?.lon ?? '') } } };
  },
};
