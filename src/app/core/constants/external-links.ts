/*
 * Joins page paths to the portal host when the module loads and takes both store links as they
 * stand from the environment, so another environment moves them all without an edit here.
 */
import { environment } from '@environments/environment';

const { marvoHost } = environment;
/**
 * Ends in an open `CD=`, so a site code must follow directly; further parameters come after it
 * with `&`, as in `noneUrl`. The codes repeat the `siteCd` values of `facadeConstant`.
 */
const questionForm = `${marvoHost}/customer_toi/qa/input/?CD=`;

/** Pages outside the app: the portal's, and the two app stores'. */
export const ExternalLinkConstants = {
  HowToReadInformation: { url: `${marvoHost}/smt/guide2/kr.html?SITECD=00630` },
  userPolicy: { url: `${marvoHost}/smt/kivora/kiyaku.html` },
  aboutTax: { url: `${marvoHost}/help/tax/` },
  kivoraAppStore: environment.makerStore,
  appStore: environment.appStore,
  qaInquiry: {
    noneUrl: `${questionForm}00630&NOPLAN=1`,
    studentUrl: `${questionForm}00630`,
    societyUrl: `${questionForm}00632`,
    coupleUrl: `${questionForm}00634`,
  },
  rentGlossary: { url: `${marvoHost}/app/contents/words/` },
  personalInfo: { url: `${marvoHost}/smt/kivora/pdh.html` },
  interiorCase: { url: `${marvoHost}/ag_interior/` },
  inquire: { url: `${marvoHost}/qa/inquire.php` },
  customer: { url: `${marvoHost}/smt/kivora/customer.html` },
  /** The panorama viewer: `url`, the picture's address, `option`. */
  vrview: {
    url: `${marvoHost}/town-library/default/00000/scripts/std/vrview-gh-pages/index.html?image=`,
    option: '&is_stereo=false&is_vr_off=true&hide_fullscreen_button=true',
  },
} as const;
