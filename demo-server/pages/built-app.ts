/*
 * Serves the built apps in two ways: as a preview under a path with the app's id, and as a
 * published site on a host of its own, such as shop.localhost. Both routes find the app's node,
 * choose the versions that may be shown and hand them as a Site to answer, which picks an entry of
 * pages; draw then puts the content into the common frame. A preview also polls its own address
 * each second and swaps the changed parts. Requests to other hosts go on to the next handler.
 */
import { type Context, Hono } from 'hono';
import { html } from 'hono/html';

import { appNodes, builtApp, type AppNode, type BuiltApp } from '../app/built-apps';
import { previewPath } from '../app/preview-sandbox';
import { roleInBase } from '../rights';
import { findSession } from '../sessions';
import { bases } from '../workspace';

/**
 * What a page is drawn from. The versions are those that this visitor may see, which can be fewer
 * than app.versions, so pages read them from here and not from the app.
 */
interface Site {
  node: AppNode;
  app: BuiltApp;
  /** The newest first. */
  versions: BuiltApp['versions'];
  /** Whether the agent may change the app while its page is open. */
  isPreview?: boolean;
}

/**
 * Day, name and time of each visit. The visits page and the CSV file both read these rows, so the
 * two lists agree.
 */
const VISITS = [
  ['Monday', 'Ada Okonkwo', '9:30'],
  ['Tuesday', '佐藤 美咲', '11:00'],
  ['Thursday', 'Jürgen Weiß', '14:15'],
];

const style = html`<style>
  :root {
    color-scheme: light dark;
  }
  body {
    background: light-dark(#fbfaf6, #14171a);
    color: light-dark(#20242a, #e6e8ea);
    font:
      17px/1.5 system-ui,
      sans-serif;
    margin: 0;
  }
  header {
    background: light-dark(#1f5f4a, #17483a);
    color: #fff;
    padding: 1.25rem;
  }
  h1 {
    font-size: 1.4rem;
    margin: 0 0 0.5rem;
  }
  nav a {
    color: #fff;
    display: inline-block;
    margin-right: 1rem;
    padding: 0.25rem 0;
  }
  main {
    max-width: 40rem;
    padding: 1.25rem;
  }
  main a {
    color: light-dark(#1f5f4a, #7fd0b2);
  }
  li {
    margin: 0.5rem 0;
  }
  footer {
    color: light-dark(#6a7078, #9aa1a9);
    font-size: 0.85rem;
    padding: 1.25rem;
  }
</style>`;

/** The page makes the file itself, and forgets it as soon as it has given it. */
const makeFile = html`<script>
  document.querySelector('button').onclick = () => {
    const href = URL.createObjectURL(new Blob([document.querySelector('ul').textContent], { type: 'text/plain' }));
    Object.assign(document.createElement('a'), { href, download: 'Visits.txt' }).click();
    URL.revokeObjectURL(href);
  };
</script>`;

/** The page takes in each change without loading anew, so what was typed there stays. */
const takeChanges = html`<script>
  const parts = (page) => [...page.querySelectorAll('title, h1, ul, footer')];
  setInterval(async () => {
    const answer = await fetch('').catch(() => undefined);
    if (!answer?.ok) return;
    const now = parts(new DOMParser().parseFromString(await answer.text(), 'text/html'));
    parts(document).forEach((part, index) => part.isEqualNode(now[index]) || part.replaceWith(now[index]));
  }, 1000);
</script>`;

/**
 * Needs at least one version, because the footer reads the first. The links are relative, so the
 * same markup works below the preview path and at the root of an app's own host. In a preview,
 * takeChanges pairs title, h1, ul and footer by their position, and an input outside these
 * elements keeps what was typed.
 */
const draw = ({ node, app, versions, isPreview }: Site, content: ReturnType<typeof html>) =>
  html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${app.siteInfo.title || node.resourceMeta.name}</title>
        ${style}
      </head>
      <body>
        <header>
          <h1>${node.resourceMeta.name}</h1>
          <nav><a href="./">Start</a><a href="visits">Visits</a><a href="about">About</a></nav>
        </header>
        <main>${content}</main>
        <footer>Version ${versions[0].version}${app.showBadge ? ' · Built with Orvane' : ''}</footer>
        ${isPreview ? takeChanges : ''}
      </body>
    </html>`;

/**
 * The keys are page names as they stand in the address, with the empty one for the start page.
 * Each entry sets its own status and headers, so the CSV file can do without the frame.
 */
const pages: Record<string, (site: Site, context: Context) => Response | Promise<Response>> = {
  '': (site, context) =>
    context.html(
      draw(
        site,
        html`<h2>What it can do</h2>
          <ul>
            ${site.versions.map(({ description }) => html`<li>${description}</li>`)}
          </ul>
          <p>
            <label>Notes <input /></label>
          </p>`,
      ),
    ),
  // The script in makeFile looks for the button as soon as it is parsed, so it has to come after
  // it. The list is read only on a click, and thus includes what a preview has swapped in since.
  visits: (site, context) =>
    context.html(
      draw(
        site,
        html`<h2>This week</h2>
          <ul>
            ${VISITS.map(([day, name, time]) => html`<li>${day}, ${time}: <strong>${name}</strong></li>`)}
          </ul>
          <p><a href="visits.csv" download>Download the list</a></p>
          <p><button>Make a file of the list</button></p>
          ${makeFile}
          <p><a href="map">Show the map</a></p>`,
      ),
    ),
  about: (site, context) =>
    context.html(
      draw(
        site,
        html`<h2>Who to ask</h2>
          <ul>
            <li><a href="https://example.com/help">Help of another site</a></li>
            <li><a href="https://example.com/news" target="_blank">News in a new window</a></li>
            <li><a href="visits" target="_blank">Visits in a new window</a></li>
            <li><a href="mailto:visits@orvane.example">Write a mail</a></li>
            <li><a href="tel:+4930123456">Call the office</a></li>
          </ul>`,
      ),
    ),
  'visits.csv': (_site, context) =>
    context.body(VISITS.map((row) => row.join()).join('\n'), 200, {
      'Content-Type': 'text/csv; charset=utf-8',
      'Content-Disposition': 'attachment; filename="visits.csv"',
    }),
  // With status 500 the answer is not ok, so a preview of this page polls on but changes nothing.
  map: (site, context) => context.html(draw(site, html`<h2>The map can’t be drawn</h2>`), 500),
};

/**
 * An unknown name still gets the app's frame, so the visitor can move on from the 404 by its
 * links.
 */
const answer = (context: Context, site: Site, page: string) =>
  (pages[page] ?? (() => context.html(draw(site, html`<h2>There is no such page</h2>`), 404)))(site, context);

/**
 * Passing the parameter's name instead of an id turns the preview address into a route pattern, so
 * both come from one function.
 */
const PREVIEW = previewPath(':appId');
/**
 * A function, not a list, so that each request sees the apps and bases as they are by then.
 */
const allApps = () => bases.flatMap(({ id }) => appNodes(id));

/** The apps that the agent builds: the preview of each for those who may see its base, and what is published for everybody. */
export const builtAppPages = new Hono()
  .on('GET', [PREVIEW, `${PREVIEW}:page`], (context) => {
    const node = allApps().find(({ resourceId }) => resourceId === context.req.param('appId'));
    const userId = findSession(context)?.user.me.id;
    const base = bases.find(({ id }) => id === node?.baseId);
    // An unknown app, a missing session and a missing role get the same answer, so it doesn't tell
    // which of them applied.
    if (!node || !base || !userId || !roleInBase(base, userId)) return context.text('No such preview', 404);
    const app = builtApp(node);
    // Has to come before the drawing, which reads the first version.
    if (!app.versions.length) return context.text('This app has no code yet', 404);
    return answer(context, { node, app, versions: app.versions, isPreview: true }, context.req.param('page') ?? '');
  })
  .get('*', async (context, next) => {
    const { hostname, pathname } = new URL(context.req.url);
    // The prefix is a single label: shop.localhost gives shop, while localhost and a.b.localhost
    // don't match and go on to the next handler.
    const [, prefix] = /^([^.]+)\.localhost$/.exec(hostname) ?? [];
    if (!prefix) return next();
    const node = allApps().find((one) => builtApp(one).prefix === prefix && one.resourceMeta.publishedVersion);
    if (!node) return context.text('There is no app here', 404);
    const app = builtApp(node);
    // Later versions stay hidden until they are published: of 5, 4, 3, 2, 1 with 3 published, 3,
    // 2, 1 remain. The order is kept, so the first is the published one.
    const versions = app.versions.filter(({ version }) => version <= node.resourceMeta.publishedVersion!);
    return answer(context, { node, app, versions }, pathname.slice(1));
  });
