/*
 * Wraps a title and some content in a complete HTML document that needs no other files, with the
 * title as heading, too. The colours follow the light or dark scheme through light-dark, which
 * relies on the color-scheme meta tag. Inputs and buttons fill the whole width as blocks, so a
 * checkbox has to override this with a style of its own.
 */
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
            background: light-dark(#ffffff, #0e0e10);
            color: light-dark(#111114, #ededf0);
            font:
              17px/1.5 system-ui,
              sans-serif;
            margin: 0 auto;
            max-width: 22rem;
            padding: 12vh 1.5rem;
          }
          h1 {
            font-size: 1.5rem;
          }
          input,
          button {
            border: 1px solid light-dark(#d4d4dc, #3d3d46);
            border-radius: 1rem;
            box-sizing: border-box;
            display: block;
            font: inherit;
            padding: 0.75rem 1rem;
            width: 100%;
          }
          input {
            background: light-dark(#f4f4f5, #19191d);
            margin: 0.25rem 0 1rem;
          }
          button {
            background: light-dark(#111114, #ededf0);
            color: light-dark(#ffffff, #0e0e10);
            font-weight: 600;
          }
          [role='alert'] {
            color: light-dark(#dc2626, #ff5f57);
          }
        </style>
      </head>
      <body>
        <h1>${title}</h1>
        ${content}
      </body>
    </html>`;

/**
 * Gives only the markup; the caller chooses the status, such as 400 or 404.
 */
export const brokenLink = (reason: string) => page('This link does not work', html`<p>${reason}</p>`);
