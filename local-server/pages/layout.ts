import { escapeMarkup } from '../../src/app/shared/ui/dialog/escape-markup';

/** One plain look for every page that the server shows; `body` is markup, `title` is text. */
export const page = (title: string, body: string): string => `<!doctype html>
<html lang="ja">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeMarkup(title)}</title>
<style>
  :root { color-scheme: light dark; --line: light-dark(#d8dee2, #3a4248); --brand: light-dark(#00727a, #6fd6dd); }
  body { margin: 0 auto; max-width: 720px; padding: 24px 16px 48px; font: 16px/1.7 system-ui, sans-serif; }
  h1 { font-size: 22px; margin: 0 0 16px; } h2 { font-size: 17px; margin: 32px 0 8px; }
  a { color: var(--brand); }
  dl { display: grid; grid-template-columns: auto 1fr; gap: 4px 16px; } dt { opacity: .7; } dd { margin: 0; overflow-wrap: anywhere; white-space: pre-line; }
  dl + dl { padding-top: 16px; border-top: 1px solid var(--line); }
  button, .button { display: inline-block; min-height: 44px; margin: 4px; padding: 8px 16px; box-sizing: border-box; border: 1px solid var(--brand);
    border-radius: 10px; background: none; color: var(--brand); font: inherit; text-decoration: none; }
  .main { background: var(--brand); color: light-dark(#fff, #00363a); }
  pre { overflow: auto; padding: 12px; border: 1px solid var(--line); border-radius: 10px; font-size: 12px; }
  img { max-width: 100%; border-radius: 12px; }
</style>
</head>
<body>
<h1>${escapeMarkup(title)}</h1>
${body}
</body>
</html>`;
