/** What the comparison table can do; each has a picture with what that shows. */
export const tableFeatures = [
  {
    title: '表の移動',
    picture: 'howtouse_image02.svg',
    shows: '比較表の横スクロール',
    text: '移動ボタンで表の列が移動できます。',
  },
  {
    title: '項目の非表示',
    picture: 'howtouse_image03.svg',
    shows: '項目の近くにある「×」ボタン',
    text: '× ボタンで項目を非表示にカスタマイズすることができます。',
  },
  {
    title: '編集結果を保存',
    picture: 'howtouse_image04.svg',
    shows: '比較表の上と下にある「編集結果を保存」ボタン',
    text: '表の移動、項目の非表示でカスタマイズした編集を保存することができます。',
  },
  {
    title: '編集結果をリセット',
    picture: 'howtouse_image05.svg',
    shows: '比較表の上と下にある「編集結果をリセット」ボタン',
    text: '非表示にした編集をリセットすることができます。',
  },
  {
    title: '物件をまとめて問い合わせ',
    picture: 'howtouse_image06.svg',
    shows: '比較表の列ごとの上部にあるチェックボックス',
    text: '物件を複数選択して、お問い合わせすることができます。',
  },
  {
    title: '物件の詳細',
    picture: 'howtouse_image07.svg',
    shows: '比較表の列ごとの下部にある「詳細」ボタン',
    text: '物件をより詳細に見ることができます。',
  },
  {
    title: 'ルミナ！の削除',
    picture: 'howtouse_image08.svg',
    shows: '比較表の列ごとの下部にある「削除」ボタン',
    text: 'ルミナ！物件から削除することができます。',
  },
] as const;
