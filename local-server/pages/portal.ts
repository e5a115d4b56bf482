/*
 * Answers addresses that lead out of the app with a simple page listing the path and the query it
 * was opened with. The title comes from the fixed path beginnings or, failing those, from the
 * world's campuses; without a title the request is left to the next handler.
 */
import { escapeMarkup } from '../../src/app/shared/ui/dialog/escape-markup';
import { parseQuery } from '../facade';
import { type Handler, html } from '../http';
import type { Context } from '../service';
import { page } from './layout';

/** Pages outside the app that it opens, by the beginning of their path. */
const titles: Record<string, string> = {
  '/smt/guide2/kr.html': '物件情報の見方',
  '/smt/kivora/kiyaku.html': '利用規約',
  '/smt/kivora/pdh.html': '個人情報の取り扱い',
  '/smt/kivora/customer.html': 'お客さま窓口',
  '/help/tax/': '消費税について',
  '/customer_toi/qa/input/': 'ご質問フォーム',
  '/app/contents/words/': '賃貸用語集',
  '/ag_interior/': 'インテリア実例',
  '/qa/inquire.php': '物件情報の訂正依頼',
  '/store/app': 'アプリストア：このアプリ',
  '/store/maker': 'アプリストア：そのほかのアプリ',
  '/install/b8qw3nt': 'アプリのインストール',
};

const campusTitle = ({ world }: Context, path: string): string | undefined => {
  // A path of any other shape leaves both ids undefined, so no school matches and the result is
  // undefined.
  const [, schoolId, campusId] = /^\/campus\/(\w+)\/(\w+)\/$/.exec(path) ?? [];
  const school = world.schools.find(({ id }) => id === schoolId);
  // A campus without a page counts as unknown, even when its id is right.
  const campus = school?.campuses.find(({ id, page }) => page && id === campusId);
  return school && campus && `${school.name} ${campus.name}`;
};

/** Plain stand-ins that show what they were opened with. */
export const portal =
  (context: Context): Handler =>
  ({ path, query }) => {
    // The first entry that fits wins, so a longer beginning has to stand before a shorter one that
    // it starts with. /ag_interior/room/ is found under /ag_interior/.
    const known = Object.keys(titles).find((start) => path.startsWith(start));
    const title = known ? titles[known] : campusTitle(context, path);
    if (!title) return undefined;
    const details = [['ページ', path], ...parseQuery(query)]
      .map(([name, value]) => `<dt>${escapeMarkup(name)}</dt><dd>${escapeMarkup(value)}</dd>`)
      .join('');
    return html(
      page(
        title,
        `<p>ここには、本番ではポータルサイトのページが表示されます。</p><dl>${details}</dl>`,
      ),
    );
  };
