import { randomUUID } from 'node:crypto';
import type { Context, Services } from '../service';
import { dataReply } from '../replies';

const validForMs = 10 * 60 * 1000;

/** Whether a request may go on with this token; it never may again. */
export const useToken = ({ state }: Pick<Context, 'state'>, token: string): boolean => {
  const madeAt = state.tokens.get(token);
  state.tokens.delete(token);
  return madeAt !== undefined && Date.now() - madeAt <= validForMs;
};

export const tokenServices: Services = {
  getCsrfTokenService: (_call, { state }) => {
    const token = randomUUID();
    state.tokens.set(token, Date.now());
    return dataReply({ token }, '200');
  },
};
