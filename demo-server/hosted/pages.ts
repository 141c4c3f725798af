import { html } from 'hono/html';

import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';

import { listChats } from '../chat/chats';
import type { Session } from '../sessions';
import type { TableNode } from '../table/table-content';
import { bases, type Base, type TreeNode, nodes } from '../workspace';
import { recordsOf } from './records';
import { roleInBase } from '../rights';

type Content = ReturnType<typeof html>;

/** A page of the hosted application, as its script puts it on screen. */
export interface HostedPage {
  /** The address of the page, also when it was reached by a redirect. */
  path: string;
  title?: string;
  content: Content;
  grid?: ReturnType<typeof recordsOf>;
  /** The server fails to make this page. */
  isDead?: boolean;
  /** How long the server takes for this page. */
  delayMs?: number;
}

const { Table, Dashboard, Workflow, App } = BaseNodeResourceType;

/** What stands in the path of a page about such a resource. */
const KINDS: Partial<Record<BaseNodeResourceType, string>> = {
  [Table]: 'table',
  [Dashboard]: 'dashboard',
  [Workflow]: 'automation',
  [App]: 'app',
};

const basePath = (base: Base) => `/base/${base.id}`;

const heading = (text: string) => html`<h1>${text}</h1>`;

/** A link that opens on a screen of its own, as the application asks the client for one. */
const ownScreen = (url: string, text: string) =>
  html`<a href="${url}" data-message="${JSON.stringify({ type: 'navigate', url })}">${text}</a>`;

const list = (rows: Content[]) =>
  html`<ul>
    ${rows.map((row) => html`<li>${row}</li>`)}
  </ul>`;

function showBase(base: Base): HostedPage {
  const shown = nodes.filter(({ baseId, resourceType }) => baseId === base.id && KINDS[resourceType]);
  const links = shown.map(({ resourceType, resourceId, resourceMeta }) =>
    ownScreen(`${basePath(base)}/${KINDS[resourceType]}/${resourceId}`, resourceMeta!.name!),
  );
  return { path: basePath(base), title: base.name, content: html`${heading(base.name)}${list(links)}` };
}

function showTable(base: Base, table: TableNode, view = table.resourceMeta.defaultViewId!): HostedPage {
  return {
    path: `${basePath(base)}/table/${table.resourceId}/${view}`,
    title: `${table.resourceMeta.name}: ${base.name}`,
    content: html`<div class="grid" data-screenshot-target="base-view" data-t-grid-stage><div></div></div>`,
    grid: recordsOf(table),
  };
}

/** All that a page may do with the client, good and bad, to be tried out. */
function showDashboard(base: Base, name: string, path: string): HostedPage {
  const table = nodes.find(({ baseId, resourceType }) => baseId === base.id && resourceType === Table);
  const chat = listChats().find(({ baseId }) => baseId === base.id);
  const openChat = { type: 'openChat', baseId: base.id, chatId: chat?.id };
  const links = [
    html`<a href="${path}/figures">Figures of last month, in this place</a>`,
    ownScreen(`${path}/figures`, 'Figures of last month, on a screen of their own'),
    html`<button data-message="${JSON.stringify(openChat)}">Talk to Nuvik about it</button>`,
    table && html`<a href="/api/export/${table.resourceId}">Download ${table.resourceMeta!.name} as a file</a>`,
    html`<a href="${basePath(base)}" target="_blank">The whole project, in a new window</a>`,
    html`<a href="https://help.orvane.example/">Help, on another site</a>`,
    ownScreen(`${path}/slow`, 'A page that takes its time'),
    ownScreen(`${path}/dead`, 'A page that the server fails to make'),
    ownScreen(`${basePath(base)}/table/blank/viwBlank`, 'A table that is never drawn'),
    html`<button data-expire>Let the sign-in of this page run out</button>`,
  ];
  const content = html`${heading(name)}${list(links.filter((link) => link !== undefined))}`;
  return { path, title: `${name}: ${base.name}`, content };
}

const PARTS: Record<string, string> = { figures: 'Figures of last month', slow: 'Figures of the last ten years' };

function showPart(base: Base, path: string, [kind, id, part]: string[]): HostedPage | undefined {
  if (id === 'blank') return { path, content: html`` };
  const node = nodes.find(({ baseId, resourceId }) => baseId === base.id && resourceId === id);
  if (!node || KINDS[node.resourceType] !== kind) return undefined;
  const { name } = node.resourceMeta as { name: string };
  if (kind === 'table') return showTable(base, node as TableNode & TreeNode, part);
  if (kind === 'dashboard' && !part) return showDashboard(base, name, path);
  const title = part ? (PARTS[part] ?? part) : name;
  return {
    path,
    title: `${title}: ${base.name}`,
    content: html`${heading(title)}
      <p>The demo has nothing else to show here.</p>`,
    isDead: part === 'dead',
    delayMs: part === 'slow' ? 4000 : 0,
  };
}

/** The page at a path without its query, if the application has one for this user there. */
export function findPage(path: string, { user }: Session): HostedPage | undefined {
  const [area, baseId, ...rest] = path.split('/').filter(Boolean);
  const own = bases.filter((base) => roleInBase(base, user.me.id));
  if (area === 'base') {
    const base = own.find(({ id }) => id === baseId);
    if (!base) return undefined;
    return rest.length ? showPart(base, path, rest) : showBase(base);
  }
  if (area !== 'space' || baseId) return undefined;
  const links = own.map((base) => ownScreen(basePath(base), base.name));
  return { path, title: 'All projects', content: html`${heading('All projects')}${list(links)}` };
}
