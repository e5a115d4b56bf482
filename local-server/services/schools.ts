/*
 * Finds schools by name and remembers the one a user picks. The search lists campuses, not
 * schools, each with the stations that lead to it; the choice is kept in the shared state under
 * the app's id.
 */
import { xmlReply } from '../replies';
import type { Services } from '../service';
import { placeOfStation } from '../world/area';
import { pageOf } from '../world/search';
import type { World } from '../world/world';
import { containsWord } from './places';

/** A station as a school's way there names it. */
export const traffic = (world: World, station: string) => {
  // A station code begins with the code of its line, so 130101 belongs to 1301. The station must
  // be known to the world, as neither lookup here has a fallback.
  const line = world.lines.find(({ code }) => station.startsWith(code))!;
  const place = placeOfStation(world, station)!;
  return {
    VALKEN_CD: place,
    KEN_ENSENEKI_CD: station,
    EKI_NM: world.places.find(({ code }) => code === place)!.name,
    ENSEN_CD: line.code,
    ENSEN_NM: line.name,
  };
};

export const schoolServices: Services = {
  searchSchoolService: (call, { world }) => {
    // Flattening comes before paging, so a school with two campuses adds two to `SCHOOL_COUNT` and
    // takes two places on a page of 20.
    const found = world.schools
      .filter(({ name }) => containsWord([name], call.get('INPUT_VALUE')))
      .flatMap((school) => school.campuses.map((campus) => ({ school, campus })));
    const page = pageOf(found, Number(call.get('PAGENO') || 1), Number(call.get('COUNT') || 20));
    return xmlReply({
      MENU: {
        SCHOOL_COUNT: found.length,
        SCHOOL_LIST: {
          SCHOOL: page.map(({ school, campus }) => ({
            AC_ID: school.id,
            CAMPUS_ID: campus.id,
            NAME: school.name,
            CAMPUS: campus.name,
            FULL_FACULTY: '文学部・理学部',
            ADDR: campus.address,
            KEN_CODE: '13',
            LAT: campus.lat,
            LON: campus.lon,
            TRAFFIC_LIST: {
              TRAFFIC: campus.stations.map((station) => traffic(world, station)),
            },
          })),
        },
      },
    });
  },

  storeUserSchoolService: (call, { state }) => {
    // A later choice under the same id replaces the earlier one.
    state.schools.set(call.get('APPID'), {
      school: call.get('ACADEMIC_ID_1'),
      campus: call.get('CAMPUS_ID_1'),
    });
    return { RESULT: {} };
  },
};
