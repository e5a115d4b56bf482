import { readFile } from 'node:fs/promises';
import { extname, join, relative, resolve, sep } from 'node:path';
import type { Handler } from './http';

const types: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/** Beside the start page the build puts a hash of the content into names: these files never change. */
const hashed = /^[a-z]+-[\w-]{8}\.(js|css)$/;

/** Serves a built app. Its pages have no addresses of their own: all paths open the start page. */
export const staticApp = (folder: string): Handler => {
  const root = resolve(folder);
  return async ({ path }) => {
    const file = extname(path) ? join(root, path) : join(root, 'index.html');
    if (!file.startsWith(root + sep) || path.includes('\0')) return undefined;
    const body = await readFile(file).catch(() => undefined);
    return (
      body && {
        type: types[extname(file)] ?? 'application/octet-stream',
        body,
        headers: {
          'Cache-Control': hashed.test(relative(root, file))
            ? 'public, max-age=31536000, immutable'
            : 'no-cache',
        },
      }
    );
  };
};
