import { XMLBuilder } from 'fast-xml-parser';

/** The envelope of most newer services; `ret` "200" is what the pairing and talk services call success. */
export const dataReply = (main: unknown, ret: '' | '200' = '') => ({
  data: { ret, msg: '', main },
});
/** A refusal in the same envelope, without a payload. */
export const dataError = (ret: string, msg: string) => ({ data: { ret, msg } });

const builder = new XMLBuilder({ ignoreAttributes: false, suppressEmptyNode: true });

/**
 * `<DATA><MAIN>…</MAIN></DATA>` from nested records: a list repeats its element, a name that
 * begins with "@_" is an attribute beside the text in "#text".
 */
export const xmlReply = (main: object | string): string => builder.build({ DATA: { MAIN: main } });
export const xmlError = (code: string, message: string): string =>
  builder.build({ DATA: { RET: code, MAIN: message } });

/** Thrown by a service that refuses; goes out in the error form of the service's envelope. */
export class Refusal extends Error {
  constructor(
    readonly code: string,
    message: string,
  ) {
    super(message);
  }
}
