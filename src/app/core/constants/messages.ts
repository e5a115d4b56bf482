import { CommonConstants, EnsenMaxMessages } from './common';

/** Texts that several screens share, or that errors carry. Some break lines with "<br />". */
export const MessageConstants = {
  MSG_COMMON_0002: '通信エラーです。<br />通信状況を確認してください。',
  storageFull:
    '空き容量が足りないため、変更を端末に保存できませんでした。<br />端末の空き容量を増やしてください。',
  resetFailed: 'リセットできませんでした。<br />時間をおいて、もう一度お試しください。',
  mapComponent: {
    noBukkenMessage:
      '申し訳ございません。お探しの条件に該当する物件は、現在のところ登録がありません。',
    scaleExpansionMessage: '表示範囲が広いため駅を表示できません。地図をズームインしてください。',
  },
  EkiRosenComponent: { ekiOverMessage: EnsenMaxMessages.ensenMapMaxError },
  ShikuComponent: {
    shikuOverMessage: `選択できる市区郡は最大${CommonConstants.shikuMax}個までです。`,
  },
  NewLifeSimulationComponent: {
    inputErrorMessage: '半角数字(最大7桁)で入力してください。',
    inputAlertMessage:
      '不正な値が入力されています。<br />金額は半角数字(最大7桁)で入力してください。',
    shuunyuAlertMessage: 'あなたの1ヶ月の収入を入力してください。',
    shishutuAlertMessage: 'あなたの1ヶ月の支出を入力してください。',
  },
} as const;
