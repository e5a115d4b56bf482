/*
 * Serves the page behind an invitation link and turns the id in its query into two addresses, one
 * with the mode's own scheme for a phone and one for the app in a browser.
 */
import { urlSchemes } from '../../src/app/core/constants/app-info';
import { appModes } from '../../src/app/core/model/app-type';
import { escapeMarkup } from '../../src/app/shared/ui/dialog/escape-markup';
import { parseQuery } from '../facade';
import { type Handler, html } from '../http';
import type { LocalServer } from '../local-server';
import { page } from './layout';

/**
 * Takes the address from the link in the page, so the script is the same for every invitation, and
 * that link must keep the id app.
 */
const openOnPhones =
  "if (/iphone|ipad|android/i.test(navigator.userAgent)) location.href = document.getElementById('app').href;";

/** Where an invitation leads: into the app on a phone, and to the running app in a browser. */
export const invitationPage =
  ({ appAddress }: LocalServer): Handler =>
  ({ path, query }) => {
    const mode = appModes.find((each) => path === `/pairing/${each}.html`);
    if (!mode) return undefined;
    const id = parseQuery(query).get(`${mode}Id`) ?? '';
    const link = `${urlSchemes[mode]}://coupling?coupleId=${encodeURIComponent(id)}`;
    // The app link travels as one query value, so its id is encoded a second time: a space is %20
    // in the link and %2520 here.
    const inBrowser = `${appAddress}?link=${encodeURIComponent(link)}`;
    return html(
      page(
        'ペアリングの招待',
        `<p>アプリを開いて、ペアリングをはじめましょう。</p>
<p><a class="button main" href="${escapeMarkup(inBrowser)}">ブラウザのアプリで開く</a>
<a class="button" id="app" href="${escapeMarkup(link)}">スマートフォンのアプリで開く</a></p>`,
      ),
      openOnPhones,
    );
  };
