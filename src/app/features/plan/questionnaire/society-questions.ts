/*
 * Supplies the eleven questions for the society mode, in the order of the slides: the page reads
 * questions[slide - 1], so moving an entry moves its slide. Whether an entry has events decides
 * how it behaves. Without them, a tap on a choice stores the answer, reports it and moves on; with
 * them, taps on marks only store, and leaving the question reports the events that hold. The
 * number given to a mark and the index read by its event have to agree, whatever the order on
 * screen: the fourth life style answer passes 2, and its event reads lifeStyle[2].
 */
import * as PlanCheck from '../plan-check/plan-check.actions';
import { choice, mark, type Question } from './question';

/**
 * Shared by the last two questions; the other two that take several answers word their notes
 * differently. Such questions may be left with nothing ticked, and the note says so because no
 * answer stands for having no preference. On slide 10, for example, with both madori flags false,
 * no event holds, so setAnswers reports 未選択 once and the page goes on to slide 11. There the slide
 * number equals the number of questions, so leaving it finishes the questionnaire, ticked or not.
 */
const skipNote = '※特にこだわらない場合は選択せず次へお進みください。';

/** What working adults are asked. */
export const societyQuestions: readonly Question[] = [
  {
    subject: 'ライフスタイル',
    text: ['あなたのライフスタイルを教えてください。（複数選択可）'],
    picture: 1,
    answers: [
      mark(PlanCheck.UpdateLifeStyle, 0, '友達が家によく遊びに来る'),
      mark(PlanCheck.UpdateLifeStyle, 1, '休日は家でのんびり過ごす'),
      mark(PlanCheck.UpdateLifeStyle, 3, '家で仕事をすることが多い'),
      mark(PlanCheck.UpdateLifeStyle, 2, '勤務時間が不規則だ'),
    ],
    events: [
      ['よく遊びに来る', ({ lifeStyle }) => lifeStyle[0]],
      ['家でのんびり', ({ lifeStyle }) => lifeStyle[1]],
      ['勤務時間が不規則', ({ lifeStyle }) => lifeStyle[2]],
    ],
    notes: ['※どれも当てはまらない場合は、次へお進みください。'],
  },
  {
    subject: '荷物',
    text: ['荷物は多いですか？'],
    picture: 2,
    answers: [
      choice(PlanCheck.UpdateBuget, 0, '多めだと思う', '多め'),
      choice(PlanCheck.UpdateBuget, 1, '少なめだと思う', '少なめ'),
      choice(PlanCheck.UpdateBuget, 2, 'わからない', 'わからない'),
    ],
  },
  {
    subject: 'ペット',
    text: ['犬や猫は飼っていますか？'],
    picture: 3,
    answers: [
      choice(PlanCheck.UpdatePet, 0, '飼っている or 飼う予定', '飼っている'),
      choice(PlanCheck.UpdatePet, 1, '飼っていない', '飼っていない'),
    ],
  },
  {
    subject: '居間',
    text: ['居間は何畳ぐらい欲しいですか？'],
    picture: 4,
    answers: [
      choice(PlanCheck.UpdateImaSize, 0, '6畳くらい欲しい', '6畳'),
      choice(PlanCheck.UpdateImaSize, 1, '8畳以上欲しい', '8畳'),
      choice(PlanCheck.UpdateImaSize, 2, '特にこだわらない', 'こだわらない'),
    ],
    notes: [
      '※畳数は目安です。',
      '※地域や間取りによって実際の畳の大きさや畳数が異なる場合がございます。',
    ],
  },
  {
    subject: '通販',
    text: ['通販やネットオークション、フリマアプリ', 'などで物を売り買いすることは多いですか？'],
    picture: 5,
    answers: [
      choice(PlanCheck.UpdateUseSales, 0, '多いと思う', '多い'),
      choice(PlanCheck.UpdateUseSales, 1, 'あまりしない', 'あまりしない'),
    ],
  },
  {
    subject: '洗濯物',
    text: ['洗濯物は主にどこに干しますか？'],
    picture: 6,
    answers: [
      choice(PlanCheck.UpdateWash, 0, '部屋の中', '部屋の中'),
      choice(PlanCheck.UpdateWash, 1, '部屋の外', '部屋の外'),
      choice(PlanCheck.UpdateWash, 2, '特にこだわらない', 'こだわらない'),
    ],
  },
  {
    subject: 'セキュリティ',
    text: ['お部屋のセキュリティはどのくらい気にしますか？'],
    picture: 7,
    answers: [
      choice(PlanCheck.UpdateSequrity, 0, 'とても気にする', 'とても気にする'),
      choice(PlanCheck.UpdateSequrity, 1, 'そこそこ気にする', 'そこそこ気にする'),
      choice(PlanCheck.UpdateSequrity, 2, 'そんなに気にしない', 'そんなに気にしない'),
    ],
  },
  {
    subject: '築年数',
    text: ['お部屋の築年数にご希望はありますか？'],
    picture: 8,
    answers: [
      choice(PlanCheck.UpdateChikunen, 0, '新築がいい', '新築'),
      choice(PlanCheck.UpdateChikunen, 1, '築浅がいい', '築浅'),
      choice(PlanCheck.UpdateChikunen, 2, '古めは嫌だ', '古めは嫌'),
      choice(PlanCheck.UpdateChikunen, 3, '古くてもいい', '古くてもいい'),
    ],
  },
  {
    subject: '移動',
    text: ['自転車、バイク、車を持っていますか？', '（予定含む）（複数選択可）'],
    picture: 9,
    answers: [
      mark(PlanCheck.UpdateBike, 0, '自転車を持っている'),
      mark(PlanCheck.UpdateBike, 1, 'バイクを持っている'),
      mark(PlanCheck.UpdateBike, 2, '車を持っている'),
    ],
    events: [
      ['自転車', ({ bike }) => bike[0]],
      ['バイク', ({ bike }) => bike[1]],
      ['車', ({ bike }) => bike[2]],
    ],
    notes: ['※持っていない場合は選択せず次へお進みください。'],
  },
  {
    subject: '間取り',
    text: ['お部屋の間取りにこだわりはありますか？', '（複数選択可）'],
    picture: 10,
    answers: [
      mark(PlanCheck.UpdateMadori, 0, 'キッチンとお部屋が', '分かれている方がいい'),
      mark(PlanCheck.UpdateMadori, 1, 'お風呂とトイレが', '分かれている方がいい'),
    ],
    events: [
      ['キッチンと部屋が別', ({ madori }) => madori[0]],
      ['お風呂とトイレが別', ({ madori }) => madori[1]],
    ],
    notes: [skipNote],
  },
  {
    subject: 'その他',
    text: ['その他、こだわりたいポイントはありますか？（複数選択可）'],
    picture: 11,
    answers: [
      mark(PlanCheck.UpdateOther, 0, '室内に洗濯機置場が欲しい'),
      mark(PlanCheck.UpdateOther, 1, '洗面所は独立していた方がいい'),
      mark(PlanCheck.UpdateOther, 2, 'トイレは', '温水洗浄付き便座がいい'),
      mark(PlanCheck.UpdateOther, 3, '床はフローリングがいい'),
    ],
    events: [
      ['室内洗濯機', ({ other }) => other[0]],
      ['洗面所独立', ({ other }) => other[1]],
      ['温水洗浄付き便座', ({ other }) => other[2]],
      ['フローリング', ({ other }) => other[3]],
    ],
    notes: [skipNote],
  },
];
