import { html } from 'hono/html';

/** The frame of the few web pages that the client opens on its server. */
export const page = (title: string, content: ReturnType<typeof html>) =>
  html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <meta name="color-scheme" content="light dark" />
        <title>${title}</title>
        <style>
          body {
            font:
              16px/1.5 system-ui,
              sans-serif;
            margin: 0 auto;
            max-width: 22rem;
            padding: 12vh 1.5rem;
          }
          h1 {
            font-size: 1.5rem;
          }
          label,
          input,
          button {
            box-sizing: border-box;
            display: block;
            font: inherit;
            width: 100%;
          }
          input {
            margin: 0.25rem 0 1rem;
            padding: 0.75rem;
          }
          button {
            padding: 0.75rem;
          }
        </style>
      </head>
      <body>
        <h1>${title}</h1>
        ${content}
      </body>
    </html>`;
