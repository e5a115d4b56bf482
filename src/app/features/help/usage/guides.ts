/*
 * Assembles the usage guides from small builders, one for each step or pair of steps, so that
 * modes share wording and differ in names, pictures and a few texts. The builders run while the
 * module loads, and the finished guides are constant data. Picture names are derived from the
 * mode, so a new mode needs files that follow the same pattern as well as an entry in
 * AppTypeDisplayInfo.
 */
import { AppInfo } from '@app/core/constants/app-info';
import { AppTypeDisplayInfo } from '@app/core/constants/app-types';
import { type AppMode, AppType } from '@app/core/model/app-type';
import type { UsageGuide, UsageSection } from './guide';

export const usageIntro =
  'ひとり暮らしをする学生さんと社会人の方、ふたりで暮らすカップルのための、無料で使える賃貸のお部屋探しアプリです。気になるお部屋が見つかったら、その場で無料でかんたんに問い合わせができます。';

/** `search`: how the mode finds its area. */
const makePlan = (
  appType: AppMode,
  search: string,
  more: Pick<UsageSection, 'notes' | 'link'>,
): UsageSection => ({
  title: '物件探しのプランを作る',
  picture: `img_${appType}_search.png`,
  ...more,
  text: [
    `マイページの「物件探しをスタート」をタップし、「${AppTypeDisplayInfo[appType]!.displayName}」を選ぶと、プラン作りが始まります。`,
    `◇物件の探し方\n${search}`,
  ],
});

/**
 * Shared by the guides of Society and Couple. In each note the part before the first line break is
 * the label, and the rest is its explanation.
 */
const pinpointSearch = [
  '※ピンポイント検索とは\n希望の場所をフリーワードで地図に表示したり、希望のエリアを地図の上で指でなぞったりして探す方法です。',
  '◇使い方\nエリアをピンポイントで探すときは、「エリアを設定」ページの「ピンポイント検索」に、駅や建物の名前を入力してください。',
];

/**
 * Takes a file name instead of a mode, because Student and Society share one picture.
 */
const findRooms = (picture: string): UsageSection => ({
  title: '物件を探す',
  picture,
  text: [
    'プランができたら、「プランの物件」へ進みましょう。間取りを中心に並べたり、周辺の地図に表示したりと、見やすい方法で探せます。',
  ],
});

/**
 * The link names a topic of the FAQ. The compiler checks that the topic is a permitted one, but
 * not that a question carries it.
 */
const lookAtRoom = (appType: AppMode): UsageSection => ({
  title: '物件情報を見る',
  picture: `img_${appType}_detail.png`,
  text: [
    '気になる物件は、詳細ページで確かめましょう。\n設備や入居可能日といっしょに、あなたのお部屋の条件と、物件の「こだわり合致度」を見ることができます。',
  ],
  link: { text: '「こだわり合致度」とは', item: 'gattido' },
});

/**
 * Depends on the mode for its picture alone; the text is the same for all.
 */
const keepRoom = (appType: AppMode): UsageSection => ({
  title: 'ルミナ！物件を見る',
  picture: `img_${appType}_lumina.png`,
  text: [
    '気に入った物件は、「ルミナ！」で「ルミナ！物件」に保存しておきましょう。あとからすぐに見つけられます。',
  ],
});

/** `partner`: what the mode calls the other person. */
const pairAndTalk = (appType: AppMode, partner: string): readonly UsageSection[] => [
  {
    title: `${partner}とペアリングをする`,
    picture: `img_${appType}_pairing.png`,
    text: [
      `${partner}とスマートフォンをつなぐと、お互いのプランを見たり、アプリの中で物件の相談をしたりできます。\nペアリングをして、いっしょに探してみませんか？`,
    ],
    link: { text: '「ペアリング」とは', item: 'pairing' },
  },
  {
    title: `${partner}と物件のことをトークする`,
    picture: `img_${appType}_talk.svg`,
    text: [
      `ペアリングした${partner}とは、「${AppInfo.appName}」の中で物件の話ができます。ほかのトークアプリやメールに、話が散らばることもありません。`,
    ],
    notes: ['※トークとは\n物件についてリアルタイムで話せるチャットです。物件の写真も送れます。'],
  },
];

/**
 * One picture serves all modes. Without an argument alt is present but undefined, so readers have
 * to test its value and not whether the key exists; the step's title then names the picture.
 */
const inquire = (alt?: string): UsageSection => ({
  title: '物件を問い合わせする',
  picture: 'img_contact.png',
  alt,
  text: [
    'お部屋を内見したいときなどは、その物件を取り扱う不動産会社に、無料で問い合わせができます。',
  ],
  link: { text: 'お問い合わせについて', item: 'inquiry' },
});

/**
 * The order of the sections is the order of the steps. pairAndTalk gives two steps and is spread
 * into the list, so Student and Couple come to seven steps: plan, search, details, keeping,
 * pairing, talk and inquiry. Society leaves out the pairing and has five.
 */
export const usageGuides: readonly UsageGuide[] = [
  {
    appType: AppType.Student,
    caption: ['学生', 'ひとり暮らし'],
    sections: [
      makePlan(
        AppType.Student,
        '大学（キャンパス）・短大・専門学校の名前を入力し、「住みたいお部屋診断」のかんたんな質問に答えてください。あなたの希望に合うプランができあがります。',
        { link: { text: '「住みたいお部屋診断」とは', item: 'shindan' } },
      ),
      findRooms('img_student_society_list.png'),
      lookAtRoom(AppType.Student),
      keepRoom(AppType.Student),
      ...pairAndTalk(AppType.Student, '相手'),
      inquire(),
    ],
  },
  {
    appType: AppType.Society,
    caption: ['社会人', 'ひとり暮らし'],
    sections: [
      makePlan(
        AppType.Society,
        '勤務先やよく行く場所などの目的地を入力し、所要時間と乗り換えの回数を選んでください。通いやすい駅やエリア、物件が見つかります。',
        { notes: pinpointSearch },
      ),
      findRooms('img_student_society_list.png'),
      lookAtRoom(AppType.Society),
      keepRoom(AppType.Society),
      inquire(),
    ],
  },
  {
    appType: AppType.Couple,
    caption: ['カップル', 'ふたり暮らし'],
    sections: [
      makePlan(
        AppType.Couple,
        'ふたりの勤務先やよく行く場所から、エリアを見つけられます。住みたいエリアが決まっている場合は、ピンポイント検索で設定できます。',
        { notes: pinpointSearch },
      ),
      findRooms('img_couple_list.png'),
      lookAtRoom(AppType.Couple),
      keepRoom(AppType.Couple),
      ...pairAndTalk(AppType.Couple, 'パートナー'),
      inquire('問い合わせをする'),
    ],
  },
];
