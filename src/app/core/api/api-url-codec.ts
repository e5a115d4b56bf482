import type { HttpParameterCodec } from '@angular/common/http';

const plain = /%(40|3A|24|2C|3B|3D|3F|2F)/gi;

/** The remote side reads `@ : $ , ; = ? /` only as they are; all else is percent-encoded. */
const encode = (text: string) => encodeURIComponent(text).replace(plain, decodeURIComponent);

/** Unlike the platform's own codec it encodes a plus, which would otherwise arrive as a blank. */
export const ApiUrlCodec: HttpParameterCodec = {
  encodeKey: encode,
  encodeValue: encode,
  decodeKey: decodeURIComponent,
  decodeValue: decodeURIComponent,
};
