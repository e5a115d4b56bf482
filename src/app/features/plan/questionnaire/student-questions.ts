import * as PlanCheck from '../plan-check/plan-check.actions';
import { box, choice, type Question } from './question';

/** What students are asked. */
export const studentQuestions: readonly Question[] = [
  {
    subject: 'セキュリティ',
    text: ['お部屋のセキュリティは', 'どのくらい重視しますか？'],
    picture: 7,
    answers: [
      choice(PlanCheck.UpdateSecurityType, 1, 'とても重視する', '重視'),
      choice(PlanCheck.UpdateSecurityType, 2, 'そこそこ重視する', 'そこそこ'),
      choice(PlanCheck.UpdateSecurityType, 3, 'こだわらない', 'こだわらない'),
    ],
  },
  {
    subject: '自炊',
    text: ['自炊する予定ですか？'],
    picture: 12,
    answers: [
      choice(PlanCheck.UpdateCookType, 1, '頻繁に自炊する予定', '頻繁'),
      choice(PlanCheck.UpdateCookType, 2, 'たまに自炊する予定', 'たまに'),
      choice(PlanCheck.UpdateCookType, 3, '自炊はしない予定', '自炊しない'),
    ],
  },
  {
    subject: '部屋の大きさ',
    text: ['お部屋の大きさについて、', 'ご希望はありますか？'],
    picture: 4,
    answers: [
      choice(PlanCheck.UpdateRoomSizeType, 1, '小さめでOK（23㎡以下）', '小さめ'),
      choice(PlanCheck.UpdateRoomSizeType, 2, '平均くらい（20㎡〜25㎡）', '平均'),
      choice(PlanCheck.UpdateRoomSizeType, 3, '広め希望（23㎡以上）', '広め'),
      choice(PlanCheck.UpdateRoomSizeType, 4, '希望なし', '希望なし'),
    ],
  },
  {
    subject: '防音性',
    text: ['お部屋の防音性は重視しますか？'],
    picture: 13,
    answers: [
      choice(PlanCheck.UpdateSoundproofType, 1, '重視する', '重視'),
      choice(PlanCheck.UpdateSoundproofType, 2, 'こだわらない', 'こだわらない'),
    ],
  },
  {
    subject: '風呂、トイレ別',
    text: ['「お風呂とトイレ」は', '分かれていた方がいいですか？'],
    picture: 14,
    answers: [
      choice(PlanCheck.UpdateUnitBusType, 1, '絶対に別がいい', '絶対に別'),
      choice(PlanCheck.UpdateUnitBusType, 2, 'できれば別がいい', 'できれば別'),
      choice(PlanCheck.UpdateUnitBusType, 3, 'こだわらない', 'こだわらない'),
    ],
  },
  {
    subject: 'その他',
    text: ['学生に人気の条件！', '気になる条件はありますか？'],
    picture: 15,
    answers: [
      box(PlanCheck.UpdateInternetType, 'インターネット無料'),
      box(PlanCheck.UpdateDeliveryBoxType, '宅配ボックス'),
      box(PlanCheck.UpdateWashRoomType, '洗面所独立'),
      box(PlanCheck.UpdateSpaceType, '収納スペース'),
      box(PlanCheck.UpdateConvenienceStoreType, 'コンビニからの近さ'),
      box(PlanCheck.UpdateRoomWashingType, '室内洗濯機置き場'),
    ],
    events: [
      ['室内洗濯機置場', ({ roomWashingType }) => roomWashingType],
      ['収納スペース', ({ spaceType }) => spaceType],
      ['宅配ボックス', ({ deliveryBoxType }) => deliveryBoxType],
      ['洗面所独立', ({ washRoomType }) => washRoomType],
      ['コンビニ', ({ convenienceStoreType }) => convenienceStoreType],
      ['インターネット', ({ internetType }) => internetType],
    ],
  },
];
