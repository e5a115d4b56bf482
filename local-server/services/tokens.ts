/*
 * Issues random tokens and accepts each at most once, within ten minutes of its making. Both
 * halves meet in state.tokens, which maps a token to its time of issue.
 */
import { randomUUID } from 'node:crypto';
import { dataReply, Refusal } from '../replies';
import type { Call, Context, Services } from '../service';

const validForMs = 10 * 60 * 1000;

/** Whether a request may go on with this token; it never may again. */
export const useToken = ({ state }: Pick<Context, 'state'>, token: string): boolean => {
  const madeAt = state.tokens.get(token);
  // Removed before its age is judged, so a token that came too late is spent as well.
  state.tokens.delete(token);
  return madeAt !== undefined && Date.now() - madeAt <= validForMs;
};

export const checkToken = (call: Call, context: Context): void => {
  if (!useToken(context, call.get('TOKEN'))) {
    throw new Refusal('TK_0002E', 'トークンが正しくありません。');
  }
};

export const tokenServices: Services = {
  getCsrfTokenService: (_call, { state }) => {
    const token = randomUUID();
    state.tokens.set(token, Date.now());
    return dataReply({ token }, '200');
  },
};
