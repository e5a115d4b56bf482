import { map, type OperatorFunction } from 'rxjs';
import type { ApiFailure } from '@app/core/model/coupling';
import type { Reader } from './readers';
import type { XmlRecord } from './xml';

/** How a wrapper reads its reply. */
export interface Selectors<Reply, Value> {
  successSelector: (reply: Reply) => Value;
  /** Throws when the reply reports an error. Replaces the check that each reader makes otherwise. */
  errorSelector?: (reply: Reply) => unknown;
}

export interface ResultReply<Result> {
  RESULT: Result;
}
export interface DataReply<Main> {
  data: { ret: string | number; msg: string; main: Main };
}
export interface UpperDataReply<Main> {
  DATA: { RET?: string; MSG?: string; MAIN: Main };
}
export interface XmlReply {
  DATA: XmlRecord;
}

export const failure = (code: unknown, msg: unknown): ApiFailure => ({
  code: String(code ?? ''),
  msg: String(msg ?? ''),
});

export const checkJson = (reply: unknown): void => {
  const { RESULT } = reply as Partial<ResultReply<{ CODE?: string | number; MSG?: string }>>;
  if (RESULT?.CODE) throw failure(RESULT.CODE, RESULT.MSG);
};

export const checkXml = (reply: unknown): void => {
  const { DATA } = reply as XmlReply;
  if (DATA.RET) throw failure(DATA.RET[0], DATA.MAIN?.[0]);
};

/** Reads the payload of a reply; without one the reply is a refusal. */
export const dataMain =
  <Main>(read: Reader<Main>) =>
  ({ data }: Partial<DataReply<unknown>>): Main => {
    if (!data?.main) throw failure(data?.ret, data?.msg);
    return read(data.main);
  };

export const upperMain =
  <Main>(read: Reader<Main>) =>
  ({ DATA }: Partial<UpperDataReply<unknown>>): Main => {
    if (!DATA?.MAIN) throw failure(DATA?.RET, DATA?.MSG);
    return read(DATA.MAIN);
  };

/** For the services that tell success by their code. Their payload may be a list, and missing when empty. */
export const acceptedMain =
  <Main>(read: Reader<Main>) =>
  ({ data }: Partial<DataReply<unknown>>): Main => {
    if (String(data?.ret) !== '200') throw failure(data?.ret, data?.msg);
    return read(data?.main);
  };

export const xmlMain =
  <Main>(read: Reader<Main>) =>
  ({ DATA }: XmlReply): Main => {
    if (!DATA.MAIN) throw failure('', 'The reply has no payload.');
    return read(DATA.MAIN);
  };

/** For the services whose payload tells all: their replies may hold what passes for an error elsewhere. */
export const unchecked = (): void => undefined;

/** Checks a parsed reply, then reads it. */
export const select = <Reply, Value>(
  check: (reply: unknown) => void,
  { errorSelector = check, successSelector }: Selectors<Reply, Value>,
): OperatorFunction<unknown, Value> =>
  map((reply) => {
    errorSelector(reply as Reply);
    return successSelector(reply as Reply);
  });
