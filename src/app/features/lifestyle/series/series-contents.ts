/*
 * Lays out the series page as data: sections with a heading and icon, and in them the tiles that
 * lead to the articles. A tile carries the name of a method in `open`, so a tap can be answered
 * without a function stored here. Those names have to stay equal to public methods of the series
 * page.
 */
import type { IconName } from '@app/shared/ui/icons/icons';

/** One of the articles' page: a picture, its title as lettering, and what it is about. */
export interface SeriesTile {
  picture: string;
  alt: string;
  /** Who wrote it with us. */
  partnerLogo?: string;
  logo: string;
  /**
   * Put into words because the title is a picture, which a screen reader cannot read.
   */
  logoAlt: string;
  caption: string;
  /** The page's operation that opens it. */
  open: 'interiorSend' | 'seniorSend' | 'lookingForRoomSend' | 'sendLifeSimulation';
}

export interface SeriesSection {
  icon: IconName;
  heading: string;
  tiles: readonly SeriesTile[];
}

/**
 * The glossary has no tile here; the page opens it with `webSend`, which the type of `open` does
 * not admit.
 */
export const seriesSections: readonly SeriesSection[] = [
  {
    icon: 'chair',
    heading: 'インテリア',
    tiles: [
      {
        picture: 'img_interior.png',
        alt: 'おしゃれなお部屋',
        partnerLogo: 'logo_kivora_and_partner.svg',
        logo: 'logo_interior.svg',
        logoAlt: 'interior',
        caption: 'おしゃれなお部屋、大公開！あなたの理想のインテリアを見つけよう',
        open: 'interiorSend',
      },
    ],
  },
  {
    icon: 'flash',
    heading: 'ノウハウ',
    tiles: [
      {
        picture: 'img_know_how1.png',
        alt: 'ひとり暮らしの先輩',
        logo: 'logo_senior.svg',
        logoAlt: 'senior',
        caption:
          '学生の賃貸選びの失敗、どうすれば防げる？ひとり暮らしの先輩の“ざんねん”から学ぶ処世術',
        open: 'seniorSend',
      },
      {
        picture: 'img_know_how2.png',
        alt: 'はじめてのお部屋探し',
        logo: 'logo_search.svg',
        logoAlt: 'search',
        caption:
          '〈学生版〉進路決定の年内派も年明け派もそれぞれのタイミングに応じてスマートに段取りを！',
        open: 'lookingForRoomSend',
      },
      {
        picture: 'img_know_how3.png',
        alt: '新生活シミュレーター',
        logo: 'logo_simulator.svg',
        logoAlt: 'simulator',
        caption:
          '〈学生版〉毎月、何にいくら使っている？仕送り、光熱費等を入れて収支をシミュレーション！',
        open: 'sendLifeSimulation',
      },
    ],
  },
];
