/** What a user can ask about a property; `value` goes out with the inquiry. */
export const BukkenInquiryConstants = {
  inquiryContents: [
    {
      mainLabel: '物件の詳細を知りたい',
      subLabel: '（周辺環境や条件など）',
      value: '01:物件の詳細を知りたい（周辺環境や条件など）',
      selected: false,
    },
    {
      mainLabel: '実際に物件を見たい',
      subLabel: '',
      value: '02:実際に物件を見たい',
      selected: false,
    },
    {
      mainLabel: '最新の空室状況を知りたい',
      subLabel: '',
      value: '03:最新の空室状況を知りたい',
      selected: false,
    },
  ],
} as const;

/** What a user can ask an agent's shop. */
export const MemberInquiryConstants = {
  memberinquiryContents: [
    { label: '物件を紹介してほしい', value: '1:物件を紹介してほしい', selected: false },
    { label: 'お店に訪問したい', value: '2:お店に訪問したい', selected: false },
    { label: 'その他のご相談', value: '3:その他のご相談', selected: false },
  ],
} as const;

/**
 * When the user wants to move. The entry with `0` asks the user to choose and is no answer in
 * itself, yet its value is a string like the others: `'0'` is truthy, so a plain truth test takes
 * it for an answer and only a comparison with `'0'` tells it apart. Unlike the inquiry contents
 * above, `value` holds the bare number without the label, and no entry has a `selected` flag. `as
 * const` makes the list read-only for the type checker alone; at run time every importer shares
 * the same objects.
 */
export const MoveScheduleConstants = {
  moveSchedules: [
    { value: '0', label: 'お選びください' },
    { value: '1', label: 'すぐに' },
    { value: '2', label: '希望物件があり次第' },
    { value: '3', label: '3ヵ月以内に' },
    { value: '4', label: '検討中' },
  ],
} as const;

/** Messages of the inquiry forms, and what a refused inquiry says. */
export const ValidationMessages = {
  firstNameNoneError: 'お名前(姓)は空白以外の文字を入力してください。',
  lastNameNoneError: 'お名前(名)は空白以外の文字を入力してください。',
  fullNameMaxError: 'お名前(姓)とお名前(名)は合計19文字以内で入力してください。',
  mailLengthError: '半角63文字以内で入力してください。',
  mailFormatError: 'メールアドレスを正確に入力してください。',
  mailCharacterWidthError: '半角英数字で入力してください。',
  telLengthError: '10桁または11桁で入力してください。',
  telCharacterWidthError: '半角数字で入力してください。',
  requestLengthError: '1000文字以内で入力してください。',
  requestFormatError: '半角の連続入力は出来ません。',
  characterTypeError: '使用できない機種依存文字が入力されています。',
  dmAlertMsg: 'キヴォラからからのお知らせを受け取る場合、メールアドレスは必須となります。',
  ichibuKoukaiOchi:
    '一部物件は、成約・中止等の理由による公開終了、または情報提供元である不動産会社の都合によりお問い合わせいただけませんでした。',
  koukaiOchi:
    '成約・中止等の理由による公開終了、または情報提供元である不動産会社の都合によりお問い合わせいただけませんでした。',
  doubleInquiryError: '社内問い合わせチェックAPIによりブロックされました。',
} as const;
