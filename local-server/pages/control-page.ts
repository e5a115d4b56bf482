/*
 * Builds the page from which the server's switches are worked by hand. Each order is a JSON object
 * written into a button; the page's script posts the clicked one, or the text of the free form, to
 * /__control and shows the reply. The script also reads the log and the inquiries back from
 * addresses under /__control/, after every order and every three seconds.
 */
import { escapeMarkup } from '../../src/app/shared/ui/dialog/escape-markup';
import { html, type HttpAnswer } from '../http';
import { page } from './layout';

/** An inquiry as an agent would read it; what isn't named here is for machines. */
const inquiryNames = {
  at: '日時',
  BUKKEN_NO: '物件',
  cp_kai_linkno: '会社',
  NAME_SEI: '姓',
  NAME_MEI: '名',
  sei: '姓',
  mei: '名',
  EMAIL: 'メール',
  email: 'メール',
  telephone: '電話',
  CONTENTS: '内容',
  contents: '内容',
  naiyo: '詳しい内容',
  HOPE_INTO: '入居予定',
  contact_time: '連絡できる時間',
};

/**
 * Heading, then label, then the order exactly as it is posted, so a new button needs only an entry
 * here that the control address understands. Units differ between orders: shiftInvitation counts
 * seconds (-36000 is ten hours back), while delay and away count milliseconds (3000 is three
 * seconds).
 */
const groups: Record<string, Record<string, object>> = {
  全体: {
    最初の状態に戻す: { reset: true },
    署名を確認しない: { signature: false },
    署名を確認する: { signature: true },
  },
  障害: {
    物件一覧を1回失敗: { service: 'getRoomAggregateListService', fail: 'http500', times: 1 },
    問い合わせの返事を1回なくす: { service: 'bukkenApiToiService', fail: 'lost', times: 1 },
    物件一覧を1回3秒遅らせる: { service: 'getRoomAggregateListService', delay: 3000, times: 1 },
    お気に入りを1回拒否: { refuse: 'favourite', times: 1 },
    プランの保存を1回拒否: { refuse: 'plan', times: 1 },
    物件1301000010の公開を終了: { end: '1301000010' },
  },
  ペアリングとトーク: {
    メンテナンス開始: { maintenance: true },
    メンテナンス終了: { maintenance: false },
    招待を10時間古くする: { shiftInvitation: -36000 },
    ソケットを切る: { dropSockets: true },
    サーバーを3秒止める: { away: 3000 },
  },
  'はな（カップル）': {
    招待を受ける: { partner: 'accept', mode: 'couple' },
    招待する: { partner: 'invite', mode: 'couple' },
    発言する: {
      partner: 'say',
      mode: 'couple',
      propertyNo: '1301000010',
      text: 'この部屋、いいね！',
    },
    既読にする: { partner: 'read', mode: 'couple' },
    問い合わせる: { partner: 'inquire', mode: 'couple' },
    ペアリングを解除: { partner: 'end', mode: 'couple' },
  },
  'はな（学生）': {
    招待を受ける: { partner: 'accept', mode: 'student' },
    招待する: { partner: 'invite', mode: 'student' },
    ペアリングを解除: { partner: 'end', mode: 'student' },
  },
  アプリの更新: {
    更新なし: { version: { min: '1.0.0', recommend: '1.0.0' } },
    更新をすすめる: { version: { min: '1.0.0', recommend: '9.0.0' } },
    更新を求める: { version: { min: '9.0.0', recommend: '9.0.0' } },
  },
};

/**
 * The JSON is full of double quotes, which would end the attribute early if they weren't escaped.
 * The browser undoes the escaping when the script reads dataset.order, so the order is posted as
 * it stands in the groups.
 */
const buttons = (orders: Record<string, object>) =>
  Object.entries(orders)
    .map(
      ([label, order]) =>
        `<button data-order="${escapeMarkup(JSON.stringify(order))}">${escapeMarkup(label)}</button>`,
    )
    .join('');

/**
 * Sits in a template literal, so the line break in join is written with two backslashes; with one,
 * the served script would hold a raw break inside a quoted string and fail to parse. Lists show
 * their last fifty entries in reverse. A telephone number is put together from its filled parts,
 * in either spelling: 03, 1234 and 5678 become 03-1234-5678. Fields that are empty or have no
 * entry in names are passed over. Values go in through textContent, so markup in an inquiry or a
 * logged request is shown as text.
 */
const script = `
  const load = async (id) => (await (await fetch('/__control/' + id)).json()).slice(-50).reverse();
  const showLog = async () => {
    const lines = (await load('log')).map((entry) => JSON.stringify(entry));
    document.getElementById('log').textContent = lines.join('\\n') || 'なし';
  };
  const names = ${JSON.stringify(inquiryNames)};
  const letter = (inquiry) => {
    const part = (number) => inquiry['TEL' + number] || inquiry['tel' + number];
    const telephone = [1, 2, 3].map(part).filter(Boolean).join('-');
    const list = document.createElement('dl');
    for (const [name, value] of Object.entries({ ...inquiry, telephone })) {
      if (!value || !names[name]) continue;
      list.append(document.createElement('dt'), document.createElement('dd'));
      list.lastChild.previousSibling.textContent = names[name];
      list.lastChild.textContent = value;
    }
    return list;
  };
  const showInquiries = async () => {
    const letters = (await load('inquiries')).map(letter);
    document.getElementById('inquiries').replaceChildren(...(letters.length ? letters : ['なし']));
  };
  const refresh = () => { showLog(); showInquiries(); };
  const send = async (body) => {
    const answer = await fetch('/__control', { method: 'POST', body });
    document.getElementById('answer').textContent = await answer.text();
    refresh();
  };
  document.addEventListener('click', ({ target }) => {
    if (target.dataset.order) send(target.dataset.order);
  });
  document.querySelector('form').addEventListener('submit', (event) => {
    event.preventDefault();
    send(new FormData(event.target).get('order'));
  });
  refresh();
  setInterval(refresh, 3000);`;

/** All switches as buttons, with what the app has asked and sent. */
export const controlPage = (): HttpAnswer =>
  html(
    page(
      'テスト用スイッチ',
      `${Object.entries(groups)
        .map(([title, orders]) => `<h2>${escapeMarkup(title)}</h2>${buttons(orders)}`)
        .join('')}
<h2>自由入力</h2>
<form><textarea name="order" rows="3" style="width:100%;font:13px monospace">{"service":"","fail":"http500","times":1}</textarea><button>送る</button></form>
<pre id="answer">-</pre>
<h2>不動産会社に届いた問い合わせ</h2><div id="inquiries"></div>
<h2>リクエスト（新しい順）</h2><pre id="log"></pre>`,
    ),
    script,
  );
