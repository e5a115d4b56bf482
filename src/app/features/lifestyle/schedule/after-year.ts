import { catchLine, phase, picture, type SchedulePanel, text } from './schedule';
import { allWays, basicConditions, checklists, contractPoint } from './schedule-sections';

/** For students who learn only after New Year where they will go. */
export const afterYear: readonly SchedulePanel[] = [
  {
    heading: '年明けに進路が決まるなら、今のうちに下調べを',
    icons: ['icon_snow.png', 'icon_calendar.png'],
    blocks: [
      phase('icon_calendar10_1.png', '10月～1月', '家族と話しておこう'),
      picture('img_contents1-2.png', '家族と話す'),
      catchLine('受験勉強の合間に、家族と相談'),
      text(
        'ひとり暮らしをしてもよいか、家賃と仕送りはいくらまでか。受験の前に話しておくと、合格のあとすぐに動けます。情報集めを家族に手伝ってもらうのもよい方法です。',
      ),
      allWays,
    ],
  },
  {
    heading: 'お部屋の条件を決めよう',
    blocks: [
      text(
        '合格してからお部屋を決めるまでは、あまり時間がありません。志望校ごとに住みたいエリアを考え、ゆずれない条件を3つまでにしぼっておきましょう。',
      ),
      basicConditions,
    ],
  },
  {
    heading: '進路が決まったら、すぐに動こう',
    blocks: [
      picture('img_contents2-2.png', '合格通知を受け取って喜ぶ'),
      catchLine('合格がわかった日が、お部屋探しのスタート'),
      text(
        '上の「お部屋から学校までの通い方」と「基本の条件はここを見よう」をもう一度読んで、エリアと条件を決めましょう。',
      ),
    ],
  },
  {
    heading: 'お部屋をしぼり込もう',
    blocks: [
      text(
        'この時期は、お部屋が次々に決まっていきます。第1希望だけでなく、候補をいくつか選んで順番をつけておくと、先に決まってしまってもあわてません。',
      ),
      phase('icon_calendar2_3.png', '2月～3月', '不動産会社に連絡しよう'),
      picture('img_contents3-2.png', '不動産会社と電話で話す'),
      catchLine('見つけたら、その日のうちに問い合わせ'),
      text(
        'お部屋がまだ空いているか、いつ内見できるかを確認しましょう。遠くて行けないときは、ビデオ通話で内見できることもあります。不動産会社に相談してみてください。',
      ),
      picture('img_contents4-2.png', '不動産会社の人とお部屋を内見する'),
      catchLine('内見は、1日にまとめて'),
      text(
        '気に入ったらその日に申し込めるように、必要な書類を前もって聞いておきましょう。家族といっしょに行くか、すぐに電話で相談できるようにしておくと安心です。',
      ),
      ...checklists,
    ],
  },
  {
    heading: 'お部屋を決めよう',
    blocks: [
      picture('img_contents5-2.png', '契約書を読む'),
      catchLine('急いでいても、契約の内容はしっかり確認'),
      text(
        '申し込みから契約までは、1週間ほどかかります。書類がそろわないと入居が遅れることもあるので、連帯保証人をお願いする家族にも、早めに準備してもらいましょう。契約する人が18歳未満の場合は、保護者の同意が必要です。',
      ),
      contractPoint,
      phase('icon_calendar3.png', '3月', '契約が終わったら'),
      picture('img_contents6-2.png', '引っ越しの荷物を運ぶ'),
      catchLine('引っ越しは、混み合う日を避けるのがコツ'),
      text(
        '3月下旬の土日は、特に混み合います。平日を選ぶと予約が取りやすく、料金も抑えられます。ベッドや冷蔵庫は、新しいお部屋に直接届けてもらうと荷物が減ります。電気、ガス、水道、インターネットの申し込みも忘れずに。',
      ),
      picture('img_contents7-2.png', '新しい街で暮らし始める'),
      catchLine('ようこそ、新しい街へ！'),
      text(
        '荷物を入れる前に、お部屋の写真を撮っておきましょう。転出届は引っ越しの前に、転入届は引っ越してから14日以内に、それぞれの役所へ出します。落ち着いたら、学校までの道や近くのお店を歩いてみてください。',
      ),
    ],
  },
];
