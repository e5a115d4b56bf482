/*
 * Serves the school list, a school and a campus as JSON from the sample world. Schools are first
 * reduced to those with at least one campus page, then the ids in the query choose among them. One
 * builder makes both detailed replies, so shared parts such as the header and the campus summary
 * stay alike.
 */
import { parseQuery } from './facade';
import { type Handler, json, problem } from './http';
import type { Context } from './service';
import { traffic } from './services/schools';
import type { Campus, School, World } from './world/world';

/**
 * The captions repeat when there are more images than names: 12 images use each twice, 3 use the
 * first three.
 */
const surroundings = ['駅前', '学生食堂', '図書館', '中庭', '商店街', '川べりの道'];

/**
 * Gives one line per station, the line's name before the station's.
 */
const stationsOf = (world: World, { stations }: Campus): string =>
  stations
    .map((station) => traffic(world, station))
    .map(({ ENSEN_NM, EKI_NM }) => `${ENSEN_NM} ${EKI_NM}駅`)
    .join('\n');

const hasPage = ({ page }: Campus) => page;

/**
 * Campuses without a page are left out here, whereas the reply about a school keeps them and marks
 * them with "0".
 */
const listOf = (schools: School[]) => ({
  schoolList: schools.map(({ id, campuses }) => ({
    code: id,
    campusList: campuses.filter(hasPage).map((campus) => ({ code: campus.id })),
  })),
});

/** The replies about one school and about one of its campuses, which share much. */
const describe = ({ world, origin }: Context, school: School) => {
  // The numbers keep the uses apart: 1 for the header, 3 and 4 for the footer, from 10 for
  // campuses and from 20 for surroundings.
  const image = (number: number) => `${origin}/images/school/${school.id}/${number}`;
  const page = (campus: Campus) => `${origin}/campus/${school.id}/${campus.id}/`;
  const header = {
    schoolName: school.name,
    schoolHeaderMainImageSrcOriginal: image(1),
    schoolHeaderMainImageAlt: '正門',
  };
  // A campus id is read as a number, so "01" gets image 11.
  const summary = (campus: Campus) => ({
    name: campus.name,
    address: campus.address,
    campusImageSrcOriginal: image(10 + Number(campus.id)),
  });
  // Both replies are functions, so only the one that was asked for is built.
  return {
    school: () => ({
      ...header,
      schoolFooterImage1SrcOriginal: image(3),
      schoolFooterImage2SrcOriginal: image(4),
      campusList: school.campuses.map((campus) => ({
        ...summary(campus),
        nearestStations: stationsOf(world, campus),
        campusImageAlt: campus.name,
        campusUrl: page(campus),
        campusUrlEnabled: campus.page ? '1' : '0',
      })),
    }),
    campus: (campus: Campus) => ({
      ...header,
      campusName: campus.name,
      address: campus.address,
      nearestStations: stationsOf(world, campus),
      campusAroundImageList: Array.from({ length: campus.id === '01' ? 12 : 3 }, (_, index) => ({
        imageSrcOriginal: image(20 + index),
        imageAlt: surroundings[index % surroundings.length],
      })),
      campusOtherList: school.campuses
        .filter((other) => other.page && other !== campus)
        .map((other) => ({ ...summary(other), campusUrlOriginal: page(other) })),
    }),
  };
};

/** What the portal tells about schools. Ids come in the query, since they may stem from a link. */
export const schoolInfo =
  (context: Context): Handler =>
  ({ path, query: text }) => {
    // Undefined leaves any other path to the other handlers.
    if (!path.startsWith('/school_info/')) return undefined;
    const schools = context.world.schools.filter(({ campuses }) => campuses.some(hasPage));
    if (path === '/school_info/list') return json(listOf(schools));

    const query = parseQuery(text);
    const school = schools.find(({ id }) => id === query.get('academicId'));
    // A campus that exists but has no page counts as unknown and ends in the 404 below.
    const campus = school?.campuses.find((each) => each.page && each.id === query.get('campusId'));
    if (school && path === '/school_info/school') return json(describe(context, school).school());
    if (school && campus && path === '/school_info/campus') {
      return json(describe(context, school).campus(campus));
    }
    // An unknown path under /school_info/ also ends here, even with valid ids.
    return problem(404, 'The school information does not know this school or campus.');
  };
