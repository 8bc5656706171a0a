import type { Context } from 'hono';
import { html } from 'hono/html';

export type Content = ReturnType<typeof html>;

/** A page that somebody opens in their own browser, without a sign-in, or inside the application. */
export const page = (context: Context, title: string, content: Content, status: 200 | 400 | 404 = 200) =>
  context.html(
    html`<!doctype html>
      <html lang="zh-CN">
        <head>
          <meta charset="utf-8" />
          <meta name="viewport" content="width=device-width, initial-scale=1" />
          <title>${title}</title>
          <link rel="stylesheet" href="/sandbox/pages/page.css" />
          <script src="/bridge.js"></script>
        </head>
        <body>
          <h1>${title}</h1>
          ${content}
        </body>
      </html>`,
    status,
  );
