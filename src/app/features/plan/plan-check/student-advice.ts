import type { Advice } from './advice';

/** Tells students what the questionnaire did, or what a change to "必要" would do. */
export const StudentAdviceTextConstants: readonly Advice[] = [
  {
    cds: ['P02'],
    question: 'securityType',
    select: [1, 2],
    text: '防犯のことを考えて、2階以上のお部屋に絞りました。',
  },
  {
    cds: ['S01'],
    question: 'securityType',
    select: [1],
    text: 'オートロック付きのお部屋に絞りました。',
  },
  {
    cds: ['S01'],
    question: 'securityType',
    select: [2],
    text: 'セキュリティを重視するなら、「必要」に変えてみましょう。',
  },
  {
    cds: ['S02'],
    question: 'securityType',
    select: [1, 2],
    text: 'セキュリティをもっと高めたいときは、「必要」がおすすめです。',
  },
  {
    cds: ['O39'],
    question: 'cookType',
    select: [1],
    text: '自炊に便利な、スーパーが近いお部屋に絞りました。',
  },
  {
    cds: ['K18'],
    question: 'cookType',
    select: [1],
    text: '自炊がはかどるように、「必要」に設定しました。',
  },
  {
    cds: ['K18'],
    question: 'cookType',
    select: [2],
    text: 'コンロが2口以上欲しいときは、「必要」に変えてみましょう。',
  },
  {
    cds: ['MENSEKIFROM', 'MENSEKITO'],
    question: 'roomSizeType',
    select: [1],
    text: '平均より小さめの広さに設定しました。',
  },
  {
    cds: ['MENSEKIFROM', 'MENSEKITO'],
    question: 'roomSizeType',
    select: [2],
    text: '平均くらいの広さに設定しました。',
  },
  {
    cds: ['MENSEKIFROM', 'MENSEKITO'],
    question: 'roomSizeType',
    select: [3],
    text: '平均より大きめの広さに設定しました。',
  },
  {
    cds: ['TATEKOUZOU'],
    question: 'soundproofType',
    select: [1],
    text: '音が伝わりにくい、鉄筋コンクリートの建物に絞りました。',
  },
  {
    cds: ['B01'],
    question: 'unitBusType',
    select: [1],
    text: 'お風呂とトイレが別のお部屋に絞りました。',
  },
  {
    cds: ['B01'],
    question: 'unitBusType',
    select: [2],
    text: '「必要」に変えると、お風呂とトイレが別のお部屋に絞れます。',
  },
  {
    cds: ['E23'],
    question: 'roomWashingType',
    text: '洗濯機を室内に置けるお部屋に絞りました。',
  },
  {
    cds: ['I14'],
    question: 'spaceType',
    text: '収納スペースのあるお部屋に絞りました。',
  },
  {
    cds: ['B15'],
    question: 'washRoomType',
    text: '洗面所が独立しているお部屋に絞りました。',
  },
  {
    cds: ['O40'],
    question: 'convenienceStoreType',
    text: 'ご希望どおり、コンビニが近い物件に絞りました。',
  },
  {
    cds: ['T11'],
    question: 'internetType',
    text: 'インターネットを無料で使えるお部屋に絞りました。',
  },
  {
    cds: ['S03'],
    question: 'deliveryBoxType',
    text: '宅配ボックスのあるお部屋に絞りました。',
  },
];
