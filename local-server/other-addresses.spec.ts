/*
 * Asks a running test server over plain HTTP for what it serves beside its services: the version
 * file, the school information and the pages. The whole file shares one server, which is restarted
 * before each test and stopped at the end. Switches are set through server.control first, and the
 * address is then fetched to see their effect.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { startTestServer } from './testing';

let server: Awaited<ReturnType<typeof startTestServer>>;
beforeAll(async () => (server = await startTestServer()));
beforeEach(() => server.restart());
afterAll(() => server.stop());

/**
 * Gives the status along with the text because fetch doesn't reject on a 401 or 404, which several
 * tests expect. JSON is left to the caller to parse.
 */
const get = async (path: string) => {
  const response = await fetch(server.address + path);
  return { status: response.status, text: await response.text() };
};

describe('the version file', () => {
  const path = '/news/apppush_version.xml?rand=1';

  it('names the versions that a switch sets, or leaves out the Android ones', async () => {
    await server.control({ version: { min: '1.0.0', recommend: '9.0.0' } });
    expect((await get(path)).text).toMatch(
      /<PELORIN_ANDROID><MIN_VERSION>1.0.0<\/MIN_VERSION><RECOMMEND_VERSION>9.0.0</,
    );
    await server.control({ version: null });
    expect((await get(path)).text).not.toContain('ANDROID');
  });

  it('wants a signature', async () => {
    await server.control({ signature: true });
    expect((await get(path)).status).toBe(401);
  });
});

describe('the school information', () => {
  it('knows the schools that have pages', async () => {
    const { text } = await get('/school_info/list');
    expect(JSON.parse(text).schoolList).toEqual([
      { code: '1001', campusList: [{ code: '01' }, { code: '02' }] },
      { code: '1002', campusList: [{ code: '01' }] },
    ]);
    const school = JSON.parse((await get('/school_info/school?academicId=1001')).text);
    // School 1001 has three campuses here, though the list above named only 01 and 02. The third
    // carries '0', and campusId=03 has to answer 404 below.
    expect(
      school.campusList.map((campus: { campusUrlEnabled: string }) => campus.campusUrlEnabled),
    ).toEqual(['1', '1', '0']);
    // One station served by three lines gives three rows, parted by line breaks within a single
    // string.
    expect(school.campusList[0].nearestStations).toBe(
      '青葉線 青葉台駅\n一号線 青葉台駅\n空港線 青葉台駅',
    );
    const campus = await get('/school_info/campus?academicId=1001&campusId=01');
    expect(JSON.parse(campus.text).campusAroundImageList).toHaveLength(12);
  });

  it.each(['school?academicId=1003', 'campus?academicId=1001&campusId=03', 'other'])(
    'has nothing under %s',
    async (path) => expect((await get(`/school_info/${path}`)).status).toBe(404),
  );
});

describe('pages', () => {
  // The expected texts are pieces of markup, so they carry its escaping. The closing quotes matter
  // too: they prove that the address ends there, as with the panorama picture, which keeps b=1 and
  // c=2 from its own query but loses is_stereo.
  it.each([
    ['/smt/guide2/kr.html?SITECD=00630', '00630'],
    ['/ag_interior/room/?type=app', 'インテリア実例'],
    ['/campus/1001/01/', '見本大学 青葉キャンパス'],
    ['/help/tax/?a=<script>', '&lt;script&gt;'],
    [
      '/pairing/couple.html?coupleId=t-9f3a',
      '?link=kivoracouple%3A%2F%2Fcoupling%3FcoupleId%3Dt-9f3a"',
    ],
    [
      '/town-library/default/00000/scripts/std/vrview-gh-pages/index.html?image=http://localhost:8780/a?b=1&c=2&is_stereo=false',
      'src="http://localhost:8780/a?b=1&amp;c=2"',
    ],
  ])('%s shows %s', async (path, content) => {
    expect((await get(path)).text).toContain(content);
  });
});
