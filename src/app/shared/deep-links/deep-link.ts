import { urlSchemes } from '@app/core/constants/app-info';
import { type AppMode, appModes } from '@app/core/model/app-type';

/** A link into the app, such as `kivoracouple://detail?id=1300000010`. */
export interface DeepLink {
  /** The mode whose scheme the link has. */
  app?: AppMode;
  action: string;
  parameters: ReadonlyMap<string, string>;
}

const separator = '://';

export function parseDeepLink(text: string): DeepLink {
  // An address among the parameters must not be taken for the link's own.
  const [scheme, ...rest] = text.split(separator);
  const url = new URL(scheme + separator + rest.join(''));
  const protocol = url.protocol.slice(0, -1);
  return {
    app: appModes.find((mode) => urlSchemes[mode] === protocol),
    // Web views differ in whether they read the action as a host or as a path.
    action: (url.pathname || url.host).replace('//', ''),
    // Senders encode the values twice.
    parameters: new Map(
      Array.from(url.searchParams, ([key, value]) => [key, decodeURIComponent(value)]),
    ),
  };
}
