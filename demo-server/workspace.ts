import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import { Role } from '@/core/access/role';
import { HttpErrorCode } from '@/core/http-error';
import { IdPrefix } from '@/core/id';

import { Refusal } from './router';
import { users } from './users';

export interface ISpace {
  id: string;
  name: string;
  /** By the id of the user; others don't reach the space. */
  roles: Record<string, Role>;
}

export interface IBase {
  id: string;
  name: string;
  icon: string | null;
  spaceId: string;
  /** Given in this base alone, to people who may not reach its space. */
  roles: Record<string, Role>;
  createdBy: string;
  createdTime: string;
  lastModifiedTime: string;
  activeRowCount: number;
  trashRowCount: number;
}

/** A table, app, workflow, routine, dashboard or folder of a base. */
export type INode = IBaseNodeVo & { baseId: string };

export const spaces: ISpace[] = [];
export const bases: IBase[] = [];
export const nodes: INode[] = [];

const HOUR_MS = 3_600_000;
const start = Date.now();
const [mira, jonas] = users.map(({ me }) => me);

export const hoursAgo = (hours: number) => new Date(start - hours * HOUR_MS).toISOString();

/** The same ids at every start, so that links and tests can name them. */
export const demoId = (prefix: string, number: number) => `${prefix}Demo${String(number).padStart(12, '0')}`;

const counts = new Map<IdPrefix, number>();

function nextId(prefix: IdPrefix) {
  const count = (counts.get(prefix) ?? 0) + 1;
  counts.set(prefix, count);
  return demoId(prefix, count);
}

export function addSpace(name: string, roles: ISpace['roles']): ISpace {
  const space = { id: nextId(IdPrefix.Space), name, roles };
  spaces.push(space);
  return space;
}

type NewBase = Pick<IBase, 'name' | 'spaceId' | 'createdBy'> & Partial<IBase>;

export function addBase(base: NewBase): IBase {
  const createdTime = base.createdTime ?? new Date().toISOString();
  const empty = { icon: null, roles: {}, lastModifiedTime: createdTime, activeRowCount: 0, trashRowCount: 0 };
  const added = { id: nextId(IdPrefix.Base), createdTime, ...empty, ...base };
  bases.push(added);
  return added;
}

const resourcePrefix: Record<BaseNodeResourceType, IdPrefix> = {
  [BaseNodeResourceType.Table]: IdPrefix.Table,
  [BaseNodeResourceType.Dashboard]: IdPrefix.Dashboard,
  [BaseNodeResourceType.Workflow]: IdPrefix.Workflow,
  [BaseNodeResourceType.App]: IdPrefix.App,
  [BaseNodeResourceType.Folder]: IdPrefix.BaseNodeFolder,
  [BaseNodeResourceType.Routine]: IdPrefix.Routine,
};

interface INewNode {
  baseId: string;
  parentId?: string | null;
  resourceType: BaseNodeResourceType;
  resourceMeta: { name: string; [key: string]: unknown };
  createdBy: string;
}

/** Puts a new resource behind the others of its folder. */
export function addNode({ createdBy, parentId = null, ...node }: INewNode): INode {
  const siblings = nodes.filter((other) => other.baseId === node.baseId && other.parentId === parentId);
  const { id, name } = users.find(({ me }) => me.id === createdBy)!.me;
  const time = new Date().toISOString();
  const firstView = node.resourceType === BaseNodeResourceType.Table && { defaultViewId: nextId(IdPrefix.View) };
  const added = {
    id: nextId(IdPrefix.BaseNode),
    resourceId: nextId(resourcePrefix[node.resourceType]),
    parentId,
    order: Math.max(0, ...siblings.map(({ order }) => order)) + 1,
    ...node,
    resourceMeta: {
      createdByUser: { id, name },
      createdTime: time,
      lastModifiedTime: time,
      ...firstView,
      ...node.resourceMeta,
    },
  } as INode;
  nodes.push(added);
  return added;
}

export function findBase(baseId: string): IBase {
  const base = bases.find(({ id }) => id === baseId);
  if (!base) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Base not found');
  return base;
}

/** A role in the base itself goes before the one in its space. */
export const roleInBase = ({ roles, spaceId }: IBase, userId: string): Role | undefined =>
  roles[userId] ?? spaces.find(({ id }) => id === spaceId)?.roles[userId];

interface ISeed {
  name: string;
  type: BaseNodeResourceType;
  children?: ISeed[];
  icon?: string;
  publicUrl?: string;
  publishedVersion?: number;
  isActive?: boolean;
  status?: 'draft' | 'active' | 'inactive';
}

function plant({ id: baseId, createdBy }: IBase, seeds: ISeed[], parentId: string | null = null) {
  for (const { type: resourceType, children = [], ...meta } of seeds) {
    const resourceMeta = { ...meta, createdTime: hoursAgo(2000), lastModifiedTime: hoursAgo(20) };
    const node = addNode({ baseId, createdBy, parentId, resourceType, resourceMeta });
    plant(findBase(baseId), children, node.id);
  }
}

const { Table, Dashboard, Workflow, App, Folder, Routine } = BaseNodeResourceType;

const company = addSpace('Okafor & Lindqvist', { [mira.id]: Role.Owner, [jonas.id]: Role.Creator });
const hiring = addSpace('人事部', { [jonas.id]: Role.Owner, [mira.id]: Role.Creator });
const design = addSpace('فريق التصميم', { [jonas.id]: Role.Owner, [mira.id]: Role.Viewer });
const own = addSpace('Mira’s space', { [mira.id]: Role.Owner });
const foreign = addSpace('Jonas’ space', { [jonas.id]: Role.Owner });
const agency = addSpace('Agency', { [mira.id]: Role.Owner });
const support = addSpace('Support', { [mira.id]: Role.Owner });

const seedBase = (base: NewBase, seeds: ISeed[]) =>
  plant(addBase({ createdTime: hoursAgo(4000), lastModifiedTime: hoursAgo(10), ...base }), seeds);

seedBase(
  {
    name: 'Customer onboarding',
    icon: '🤝',
    spaceId: company.id,
    createdBy: mira.id,
    activeRowCount: 1840,
    trashRowCount: 12,
  },
  [
    {
      name: 'Customers',
      type: Folder,
      children: [
        { name: 'Visits', type: Table, icon: '🚗' },
        { name: 'Companies', type: Table, icon: '🏢' },
        { name: 'جهات الاتصال', type: Table },
        { name: 'Archive', type: Folder, children: [{ name: 'Kündigungen 2024', type: Table }] },
      ],
    },
    {
      name: 'Visit planner',
      type: App,
      publicUrl: 'https://visits.orvane.example',
      publishedVersion: 3,
    },
    { name: 'Welcome mail', type: Workflow, isActive: true },
    { name: 'Morning summary', type: Routine, status: 'active' },
    { name: 'Board figures', type: Dashboard },
  ],
);
seedBase({ name: 'Lagerbestand Süd', icon: '📦', spaceId: company.id, createdBy: mira.id, activeRowCount: 620 }, [
  { name: 'Artikel', type: Table, icon: '🔩' },
  { name: 'Bestellungen', type: Table },
  { name: 'Scanner für das Lager', type: App },
  { name: 'Nachbestellen', type: Workflow, isActive: false },
]);
seedBase({ name: '採用パイプライン', spaceId: hiring.id, createdBy: jonas.id, activeRowCount: 75, trashRowCount: 3 }, [
  { name: '候補者', type: Table, icon: '🧑‍💼' },
  { name: '面接', type: Table },
  { name: '今週の面接', type: Routine, status: 'draft' },
]);
seedBase({ name: 'دليل العلامة التجارية', icon: '🎨', spaceId: design.id, createdBy: jonas.id }, [
  { name: 'الألوان', type: Table },
]);
seedBase({ name: 'Reading list', icon: '📚', spaceId: own.id, createdBy: mira.id }, [{ name: 'Books', type: Table }]);
seedBase({ name: 'Trade fair 2027', spaceId: foreign.id, createdBy: jonas.id, roles: { [mira.id]: Role.Editor } }, [
  { name: 'Exhibitors', type: Table },
]);

// More bases than a page of the home holds, and one whose name fits nowhere.
const longName = 'Zusammenarbeit mit allen Partnern, '.repeat(6).slice(0, 200);
for (const name of [longName, ...Array.from({ length: 14 }, (_, index) => `Client ${index + 1}`)]) {
  seedBase({ name, spaceId: agency.id, createdBy: mira.id }, []);
}
seedBase({ name: 'Tickets', icon: '🎧', spaceId: support.id, createdBy: mira.id }, []);
