/**
 * Answers as the real services do: through the callback, and through a promise that rejects when
 * nothing is found. Whoever passes only a callback meets that rejection here as well.
 */
export const ask = async <Reply>(
  reply: Promise<Reply | undefined>,
  callback: (reply: Reply | null, status: 'OK' | 'ZERO_RESULTS') => void,
): Promise<Reply> => {
  const found = await reply;
  callback(found ?? null, found ? 'OK' : 'ZERO_RESULTS');
  if (!found) throw Object.assign(new Error('ZERO_RESULTS'), { code: 'ZERO_RESULTS' });
  return found;
};
