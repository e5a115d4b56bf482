import { catchLine, phase, picture, type SchedulePanel, text } from './schedule';
import { basicConditions, checklists, contractPoint, waysWithoutBus } from './schedule-sections';

/** For students who know before the end of the year where they will go. */
export const beforeYear: readonly SchedulePanel[] = [
  {
    heading: '年内に進路が決まったら、余裕をもって準備しよう',
    icons: ['icon_calendar.png', 'icon_leaf.png'],
    blocks: [
      phase('icon_calendar10_11.png', '10月～11月', '家族と話そう'),
      picture('img_contents1.png', '家族と話す'),
      catchLine('「ひとり暮らしがしたい」と、早めに伝えよう'),
      phase('icon_calendar11_12.png', '11月～12月', 'お部屋探しを本格的に始めよう'),
      picture('img_contents2.png', 'スマートフォンでお部屋を探す'),
      catchLine('進路が決まったら、情報集めをスタート'),
    ],
  },
  {
    heading: 'エリアと物件を調べよう',
    blocks: [
      text(
        'まずは、学校への通いやすさからエリアを考えます。玄関を出てから教室に着くまで、何分なら無理なく通えそうですか？気になるエリアがいくつか見つかったら、家賃と物件の数を見比べてみましょう。',
      ),
      waysWithoutBus,
    ],
  },
  {
    heading: 'お部屋の条件を決めよう',
    blocks: [
      text(
        'すべての希望に合うお部屋は、なかなか見つかりません。「必要な条件」と「できればほしい条件」に分けておくと、迷ったときに決めやすくなります。',
      ),
      basicConditions,
      phase('icon_calendar12_1.png', '12月～1月', '不動産会社に連絡しよう'),
      picture('img_contents3.png', '不動産会社と電話で話す'),
      catchLine('気になるお部屋は、早めに問い合わせ'),
      text(
        'お部屋がまだ空いているか、いつ内見できるかを確認しましょう。入居したい時期と予算も伝えておくと、条件に近いほかのお部屋も紹介してもらえます。',
      ),
    ],
  },
  {
    heading: 'お部屋を決めよう',
    blocks: [
      text(
        '候補を2〜3件にしぼったら、実際に見てから決めましょう。同じ日に続けて内見すると、違いがよくわかります。',
      ),
      phase('icon_calendar1_2.png', '1月～2月', 'お部屋を内見しよう'),
      picture('img_contents4.png', '不動産会社の人とお部屋を内見する'),
      catchLine('写真ではわからないことを、自分の目で確かめよう'),
      text(
        'メジャーとスマートフォンを持っていき、寸法を測って写真を撮っておきましょう。あとで家族に相談するときにも役立ちます。撮影の前には、案内してくれる人にひとこと確認を。',
      ),
      ...checklists,
      picture('img_contents5.png', '契約書を読む'),
      catchLine('気に入ったら、早めに申し込みと契約を'),
      text(
        'よいお部屋は、ほかの人も探しています。すぐに申し込めるように、必要な書類を前もって聞いておきましょう。契約する人が18歳未満の場合は、保護者の同意が必要です。',
      ),
      contractPoint,
      phase('icon_calendar2_3.png', '2月～3月', '引っ越しを手配しよう'),
      picture('img_contents6.png', '引っ越しのトラックと荷物'),
      catchLine('引っ越しの予約は、できるだけ早く'),
      text(
        '3月は引っ越しが集中し、料金も高くなります。日にちが決まったら、いくつかの会社に見積もりを頼んで比べましょう。電気、ガス、水道、インターネットの申し込みも忘れずに。',
      ),
      picture('img_contents7.png', '新しいお部屋でくつろぐ'),
      catchLine('さあ、新しい暮らしのスタート！'),
      text(
        '荷物を入れる前に、お部屋の写真を撮っておきましょう。転出届は引っ越しの前に、転入届は引っ越してから14日以内に、それぞれの役所へ出します。これで、ひとり暮らしの準備は完了です。',
      ),
    ],
  },
];
