import { HttpContext, HttpContextToken } from '@angular/common/http';
import { CommonConstants } from '@app/core/constants/common';

/** The app's own note on a request. It is no text, so it never becomes a part of the query or the body. */
const silence = Symbol('silence');

/** What a request asks with, in the order in which it travels. */
export type RequestParameters = Record<string, string | number | boolean | null | undefined> & {
  readonly [silence]?: true;
};

/** Goes with requests that users don't know of: their failure raises no alert. */
export const silently: RequestParameters = { [silence]: true };

/** The same for the three services that are told, too, that the app doesn't mind their failure. */
export const unminded: RequestParameters = {
  [CommonConstants.IgnoreHttpErrorHeader]: true,
  ...silently,
};

/** Hands the note on to whoever requests come with. */
export const silenceOf = (parameters: RequestParameters): RequestParameters =>
  parameters[silence] ? silently : {};

/** Whether nobody is told when the request fails. */
export const IS_SILENT = new HttpContextToken(() => false);

export const contextOf = (parameters: RequestParameters): HttpContext =>
  new HttpContext().set(IS_SILENT, !!parameters[silence]);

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
