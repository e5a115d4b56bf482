import { CommonConstants } from '@app/core/constants/common';

/** What a request asks with, in the order in which it travels. */
export type RequestParameters = Record<string, string | number | boolean | null | undefined>;

/** Goes with requests that users don't know of: their failure raises no alert. */
export const silently: RequestParameters = { [CommonConstants.IgnoreHttpErrorHeader]: true };

const only = (
  parameters: RequestParameters,
  keep: (value: RequestParameters[string]) => boolean,
): RequestParameters =>
  Object.fromEntries(Object.entries(parameters).filter(([, value]) => keep(value)));

/** Leaves out what is missing, empty or 0. */
export const whenSet = (parameters: RequestParameters) => only(parameters, Boolean);

/** Leaves out only what is missing. */
export const whenPresent = (parameters: RequestParameters) =>
  only(parameters, (value) => value != null);

/** A missing value travels as empty text. */
export const inTextForm = (parameters: RequestParameters): Record<string, string> =>
  Object.fromEntries(
    Object.entries(parameters).map(([name, value]) => [name, String(value ?? '')]),
  );
