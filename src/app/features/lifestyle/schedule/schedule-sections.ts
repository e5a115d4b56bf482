/*
 * Holds the lead text and the folded sections from which both articles of the schedule are put
 * together. The blocks are shared constants, so a change to one shows in each article that uses
 * it. Cards for the ways to school are defined singly, because the two articles show different
 * sets of them.
 */
import type { ScheduleBlock, ScheduleSection } from './schedule';

export const scheduleLead =
  'はじめてのひとり暮らしは、何から始めればいいのでしょう？10月から3月までにすることを、順番にまとめました。進路が決まる時期に合わせて、準備を進めましょう。';

/**
 * Taken from the section's own type, so the two can't drift apart. `cards` is optional there, and
 * `NonNullable` removes the undefined that this brings.
 */
type Cards = NonNullable<ScheduleSection['cards']>;

const train: Cards[number] = {
  icon: 'icon_train_white.svg',
  heading: '電車で通う',
  text: '停まる電車の種類と本数、乗り換えの回数を確かめましょう。定期代も、家賃と合わせて考えておくと安心です。',
};
const bus: Cards[number] = {
  icon: 'icon_bus_white.svg',
  heading: 'バスで通う',
  text: '本数と、最終バスの時間を時刻表で確かめましょう。雨の日や朝は道が混んで、遅れることもあります。',
};
const walk: Cards[number] = {
  icon: 'icon_walk_white.svg',
  heading: '歩いて通う',
  text: '交通費がかからず、朝もゆっくりできます。坂道の多さや、夜の帰り道の明るさも確かめておきましょう。',
};
const car: Cards[number] = {
  icon: 'icon_car_white.svg',
  heading: '車・バイクで通う',
  text: '学校が車やバイクでの通学を認めているかを、先に確認しましょう。駐車場代、ガソリン代、保険料もかかります。',
};

/**
 * Gives each set of cards the same heading. The return type checks that `kind` and the members fit
 * a block.
 */
const waysToSchool = (cards: Cards): ScheduleBlock => ({
  kind: 'section',
  heading: 'お部屋から学校までの通い方',
  cards,
});

/**
 * Cards keep the order of the array: here train, walk and car, below with the bus in second place.
 */
export const waysWithoutBus = waysToSchool([train, walk, car]);
export const allWays = waysToSchool([train, bus, walk, car]);

export const basicConditions: ScheduleBlock = {
  kind: 'section',
  heading: '基本の条件はここを見よう',
  cards: [
    {
      icon: 'icon_roomplan.svg',
      heading: '間取り',
      text: 'ひとり暮らしなら、1Rや1Kが中心です。1Kはキッチンと部屋がドアで分かれていて、料理のにおいが広がりにくいのが特長です。',
    },
    {
      icon: 'icon_security.svg',
      heading: 'セキュリティ',
      text: 'オートロック、モニター付きインターホン、2階以上など、安心して暮らせる条件を選びましょう。',
    },
    {
      icon: 'icon_toilet.svg',
      heading: '水回り・日当たり',
      text: 'バスとトイレは別がいいか、洗濯機は室内に置けるかを決めておきましょう。日当たりと風通しがよいと、洗濯物も早く乾きます。',
    },
    {
      icon: 'icon_money.svg',
      heading: '費用',
      text: '毎月、家賃のほかに管理費などがかかります。契約のときは、敷金や礼金などで家賃の4〜6ヶ月分ほどが必要です。',
    },
    {
      icon: 'icon_shop.svg',
      heading: '周辺の便利な施設',
      text: 'スーパー、コンビニ、ドラッグストア、病院など。学校や駅からの帰り道にあると便利です。',
    },
  ],
};

/**
 * These are two blocks in an array, so an article has to spread them into its own with
 * `...checklists`, whereas the other sections go in as single blocks.
 */
export const checklists: readonly ScheduleBlock[] = [
  {
    kind: 'section',
    heading: '周辺環境のチェックリスト',
    checklist: [
      '駅やバス停から歩いて、かかる時間と道の様子を確かめる',
      '夜の明るさや人通り、まわりの音とにおいを確かめる',
    ],
  },
  {
    kind: 'section',
    heading: '建物とお部屋のチェックリスト',
    checklist: [
      '入口、廊下、ゴミ置き場はきれいに使われているか',
      '玄関や窓の鍵は、きちんと閉まるか',
      '日当たりと風通しはよいか',
      '壁、床、窓のまわりに、カビやしみはないか',
      '水の出方と、排水口のにおいに問題はないか',
      '上の階や隣、外の音は気にならないか',
      'コンセントの数と場所、スマートフォンの電波は十分か',
      'ベッド、冷蔵庫、洗濯機を置く場所の寸法は足りるか',
    ],
  },
];

/**
 * Has a single paragraph in `point` in place of cards or a checklist.
 */
export const contractPoint: ScheduleBlock = {
  kind: 'section',
  heading: '申し込みと契約で確認すること',
  point:
    '申し込みをすると、入居の審査があります。審査に通ったら、契約の前に重要事項の説明を受けます。家賃と管理費、契約の期間と更新料、退去を知らせる期限、修理や掃除の費用の決まりを確かめましょう。わからない言葉は、その場で質問して大丈夫です。',
};
