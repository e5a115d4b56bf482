/*
 * Completes a pairing and brings about what follows from it: a notice for each device and, when
 * the partner device is one of the two, three talk rooms for the new couple. The talks are dated
 * backwards from the current second, so they look recent whenever the pairing happens.
 */
import { InfoClass } from '../src/app/core/constants/notices';
import { TalkMessageType } from '../src/app/core/constants/talk';
import type { AppMode } from '../src/app/core/model/app-type';
import { notify } from './notices';
import { accept, partnerOf } from './pairings';
import { hana } from './partner-device';
import type { Context } from './service';
import type { PairingRecord } from './state';
import { makeMessage, makeRoom } from './talks';
import { currentSecond } from './time';

const hourMs = 60 * 60 * 1000;

/** Said in turn, the partner device first. */
const smallTalk = [
  'この部屋、どう思う？',
  '駅から近くていいね！',
  '日当たりもよさそう',
  '家賃がもう少し安いとうれしいな',
  '管理費込みならちょうど予算内だよ',
  'スーパーも近いみたい',
  '今度の週末に見学できるかな',
  '土曜日なら空いてるよ！',
  '問い合わせてみるね',
  'ありがとう、お願いします',
];

/** A long talk, one about an ended listing, and one that nobody has written in. */
const seedTalks = ({ state, origin }: Context, coupleId: string, uid: string): void => {
  const now = currentSecond();
  const long = makeRoom(state, coupleId, '1301000010', hana.uid, now - 119 * hourMs);
  // Index 1 lies 118 hours back and index 119 falls on now, an hour apart, all later than the room
  // itself. Odd ones come from the partner device and even ones from the user. 25, 50, 75 and 100
  // are pictures; the others go round the ten sentences, so 11 says the first one again.
  for (let index = 1; index < 120; index += 1) {
    const sender = index % 2 ? hana.uid : uid;
    const at = now - (119 - index) * hourMs;
    const message =
      index % 25 === 0
        ? makeMessage(
            state,
            sender,
            TalkMessageType.IMAGE_LINK,
            `${origin}/images/1301000010/2`,
            at,
          )
        : makeMessage(
            state,
            sender,
            TalkMessageType.MESSAGE,
            smallTalk[(index - 1) % smallTalk.length],
            at,
          );
    long.messages.push(message);
  }
  // Leaves the partner's last two messages, 117 and 119, unread and marks all others read, the
  // user's 118 between them included.
  const unread = long.messages.filter(({ sender }) => sender === hana.uid).slice(-2);
  long.messages.forEach((message) => (message.read = !unread.includes(message)));

  const ended = makeRoom(state, coupleId, '1309000410', uid, now - 200 * hourMs);
  // Replaces what makeRoom put into the room, so that only the user's sentence remains, dated like
  // the room.
  ended.messages = [
    {
      ...makeMessage(state, uid, TalkMessageType.MESSAGE, 'ここも気になる！', ended.at),
      read: true,
    },
  ];
  const silent = makeRoom(state, coupleId, '1301000020', hana.uid, now - 150 * hourMs);
  // Keeps only the message that makeRoom itself put in, already read.
  silent.messages[0].read = true;
};

/** Pairs two devices and tells both. Whoever pairs with the partner device finds talks at once. */
export const pairDevices = (
  context: Context,
  mode: AppMode,
  link: string,
  uid: string,
  name: string,
): PairingRecord => {
  const { state } = context;
  // Comes first because the notices and talks need the ids of its record; if it throws, neither
  // are made.
  const record = accept(state, mode, link, uid, name);
  const { COUPLE_ID, FROM_UUID, TO_UUID } = record;
  notify(state, FROM_UUID, InfoClass.PairingCompleted);
  notify(state, TO_UUID, InfoClass.PairingCompleted);
  // The partner device may stand on either side: it invited, or it accepted.
  if (FROM_UUID === hana.uid || TO_UUID === hana.uid) {
    seedTalks(context, COUPLE_ID, partnerOf(record, hana.uid));
  }
  return record;
};
