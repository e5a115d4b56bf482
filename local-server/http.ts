import { createHash } from 'node:crypto';
import { createServer, type IncomingMessage, type Server } from 'node:http';
import { text } from 'node:stream/consumers';

export interface HttpRequest {
  method: string;
  /** The decoded path, without the query. */
  path: string;
  /** The query as it travelled, without its question mark. */
  query: string;
  headers: IncomingMessage['headers'];
  body: string;
}

export interface HttpAnswer {
  status?: number;
  type?: string;
  body: string | Uint8Array;
  headers?: Record<string, string>;
}

/** Answers a request, or leaves it to the next handler by answering nothing. */
export type Handler = (
  request: HttpRequest,
) => HttpAnswer | undefined | Promise<HttpAnswer | undefined>;

/** Of a page's scripts only the given one runs, whatever its texts may hold. */
export const html = (body: string, script = ''): HttpAnswer => ({
  type: 'text/html; charset=utf-8',
  body: script ? `${body}<script>${script}</script>` : body,
  headers: {
    'Content-Security-Policy': [
      "default-src 'none'",
      `script-src 'sha256-${createHash('sha256').update(script).digest('base64')}'`,
      "style-src 'unsafe-inline'",
      'img-src http: https:',
      "connect-src 'self'",
      "base-uri 'none'",
      "form-action 'none'",
    ].join(';'),
  },
});
export const json = (value: unknown, status = 200): HttpAnswer => ({
  status,
  type: 'application/json; charset=utf-8',
  body: JSON.stringify(value),
});
export const problem = (status: number, body: string): HttpAnswer => ({ status, body });

/** The app runs on another origin, and signs with headers that a browser asks about first. */
const crossOrigin = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Methods': 'GET, POST',
  'Access-Control-Allow-Headers':
    'Content-Type, SignatureMethod, SignatureVersion, X-KVR-Timestamp, X-KVR-AccessKeyId, X-KVR-Signature',
  'Access-Control-Max-Age': '600',
};

const answer = async (message: IncomingMessage, handlers: Handler[]): Promise<HttpAnswer> => {
  const method = message.method ?? 'GET';
  const [address, query = ''] = (message.url ?? '/').split(/\?(.*)/s);
  const path = decodeURIComponent(address);
  if (method === 'OPTIONS') return { status: 204, body: '' };
  if (method !== 'GET' && method !== 'POST') {
    return problem(405, `${method} is not answered here, only GET and POST.`);
  }
  const request = { method, path, query, headers: message.headers, body: await text(message) };
  for (const handler of handlers) {
    const answered = await handler(request);
    if (answered) return answered;
  }
  return problem(404, `Nothing is served under ${path}.`);
};

/** A server that asks its handlers in turn and answers every failure in words. */
export const serve = (...handlers: Handler[]): Server =>
  createServer((message, response) => {
    void answer(message, handlers)
      .catch((error: unknown) => {
        if (error instanceof URIError) {
          return problem(400, `The address is not percent-encoded properly: ${message.url}`);
        }
        console.error(error);
        return problem(500, `The local server failed: ${String(error)}`);
      })
      .then(({ status = 200, type = 'text/plain; charset=utf-8', body, headers }) => {
        response.writeHead(status, { 'Content-Type': type, ...crossOrigin, ...headers });
        response.end(body);
      });
  });

/** Starts listening on this machine only; a taken port is told in a sentence. */
export const listen = (server: Server, port: number): Promise<void> =>
  new Promise((resolve, reject) => {
    server.once('error', (error: NodeJS.ErrnoException) => {
      const taken = `Port ${port} is taken: another local server is running, or another program uses it.`;
      reject(error.code === 'EADDRINUSE' ? new Error(taken) : error);
    });
    server.listen(port, '127.0.0.1', resolve);
  });
