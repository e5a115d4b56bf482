/*
 * Holds the questions and answers about inquiries as plain data for the FAQ. A line break inside a
 * text appears on the screen, and a link object among the strings becomes a button in the
 * sentence.
 */
import { type FaqSection, text } from '../answer';

/**
 * The usage guides link here by the topic 'inquiry'. The two words have to match, as a topic that
 * isn't found leaves the FAQ where it is.
 */
export const inquiryQuestions: FaqSection = {
  heading: 'お問い合わせについて',
  topic: 'inquiry',
  questions: [
    {
      question: '問い合わせの返事は、いつ届きますか？',
      answer: [
        text(
          '送信するとすぐに不動産会社へ通知され、不動産会社からご連絡します。3日ほどお待ちください。お急ぎの場合は、不動産会社に直接ご連絡ください。',
        ),
      ],
    },
    {
      question: '問い合わせをしたのに、返事がありません。',
      answer: [
        text(
          '不動産会社の定休日や大型連休の前後は、返事に時間がかかることがあります。営業時間と定休日は、「物件詳細」の不動産会社の情報で確認できます。\nお急ぎの場合は、不動産会社に直接ご連絡ください。\n返信のメールが迷惑メールフォルダに入っていないかも、確認してみてください。',
        ),
      ],
    },
    {
      question: '送った問い合わせを、変更・キャンセルできますか？',
      answer: [text('アプリからはできません。不動産会社に直接ご連絡ください。')],
    },
    {
      question: '個人情報は、どのように扱われますか？',
      answer: [
        text(
          '個人情報の取り扱いについては、',
          { text: 'こちら', target: 'personalData' },
          'をご覧ください。',
        ),
      ],
    },
  ],
};
