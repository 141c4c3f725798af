import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import { Role } from '@/core/access/role';
import { HttpErrorCode } from '@/core/http-error';
import { IdPrefix } from '@/core/id';
import { getRandomString } from '@/core/random';

import { atStart } from './at-start';
import { demoId } from './demo-id';
import { sales } from './departments';
import { listPeople } from './people';
import { Refusal } from './router';
import { users } from './users';

export type Roles = Record<string, Role>;

export interface Space {
  id: string;
  name: string;
  /** By the id of the user or department; others don't reach the space. */
  roles: Roles;
}

export interface Base {
  id: string;
  name: string;
  icon: string | null;
  spaceId: string;
  /** The roles that were given in this base alone. Their owners may not reach the space. */
  roles: Roles;
  /** People of the space who may not reach this base. */
  closedTo: string[];
  createdBy: string;
  createdTime: string;
  lastModifiedTime: string;
}

/** A table, app, workflow, routine, dashboard or folder of a base. */
export type TreeNode = IBaseNodeVo & { baseId: string };

export const spaces: Space[] = [];
export const bases: Base[] = [];
export const nodes: TreeNode[] = [];

const HOUR_MS = 3_600_000;
const start = Date.now();
const [mira, jonas, noor] = users.map(({ me }) => me);

export const hoursAgo = (hours: number) => new Date(start - hours * HOUR_MS).toISOString();

const newId = (prefix: IdPrefix) => prefix + getRandomString(16);

export function addSpace(name: string, roles: Space['roles'], id = newId(IdPrefix.Space)): Space {
  const space = { id, name, roles };
  spaces.push(space);
  return space;
}

type NewBase = Pick<Base, 'name' | 'spaceId' | 'createdBy'> & Partial<Base>;

export function addBase(base: NewBase): Base {
  const createdTime = base.createdTime ?? new Date().toISOString();
  const empty = { icon: null, roles: {}, closedTo: [], lastModifiedTime: createdTime };
  const added = { id: newId(IdPrefix.Base), createdTime, ...empty, ...base };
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

interface NewNode {
  id?: string;
  resourceId?: string;
  baseId: string;
  parentId?: string | null;
  resourceType: BaseNodeResourceType;
  resourceMeta: { name: string; [key: string]: unknown };
  createdBy: string;
}

/** Puts a new resource behind the others of its folder. */
export function addNode({ createdBy, parentId = null, ...node }: NewNode): TreeNode {
  const siblings = nodes.filter((other) => other.baseId === node.baseId && other.parentId === parentId);
  const { id, name } = users.find(({ me }) => me.id === createdBy)!.me;
  const time = new Date().toISOString();
  const firstView = node.resourceType === BaseNodeResourceType.Table && { defaultViewId: newId(IdPrefix.View) };
  const added = {
    id: newId(IdPrefix.BaseNode),
    resourceId: newId(resourcePrefix[node.resourceType]),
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
  } as TreeNode;
  nodes.push(added);
  return added;
}

export function findBase(baseId: string): Base {
  const base = bases.find(({ id }) => id === baseId);
  if (!base) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Base not found');
  return base;
}

interface Seed {
  /** The number of the seed among those of its type, in all bases. It makes the id. */
  number: number;
  name: string;
  type: BaseNodeResourceType;
  children?: Seed[];
  icon?: string;
  publicUrl?: string;
  publishedVersion?: number;
  isActive?: boolean;
  status?: 'draft' | 'active' | 'inactive';
}

const types = Object.values(BaseNodeResourceType);

function plant({ id: baseId, createdBy }: Base, seeds: Seed[], parentId: string | null = null) {
  for (const { number, type: resourceType, children = [], ...meta } of seeds) {
    const view = resourceType === BaseNodeResourceType.Table && { defaultViewId: demoId(IdPrefix.View, number) };
    const node = addNode({
      id: demoId(IdPrefix.BaseNode, types.indexOf(resourceType) * 1000 + number),
      resourceId: demoId(resourcePrefix[resourceType], number),
      baseId,
      createdBy,
      parentId,
      resourceType,
      resourceMeta: { ...meta, ...view, createdTime: hoursAgo(2000), lastModifiedTime: hoursAgo(20) },
    });
    plant(findBase(baseId), children, node.id);
  }
}

const { Table, Dashboard, Workflow, App, Folder, Routine } = BaseNodeResourceType;

const seedSpace = (number: number, name: string, roles: Space['roles']) =>
  addSpace(name, roles, demoId(IdPrefix.Space, number));

const seedBase = (number: number, base: NewBase, seeds: Seed[]) =>
  plant(
    addBase({
      id: demoId(IdPrefix.Base, number),
      createdTime: hoursAgo(4000),
      lastModifiedTime: hoursAgo(10),
      ...base,
    }),
    seeds,
  );

/** A thousand nodes, in folders that hold another folder each. */
const archive = Array.from({ length: 20 }, (_, year): Seed => {
  const some = (type: BaseNodeResourceType, name: string, count: number, from: number): Seed[] =>
    Array.from({ length: count }, (_one, index) => ({ type, name: `${name} ${index + 1}`, number: from + index }));
  return {
    type: Folder,
    name: `Year ${2007 + year}`,
    number: 100 + year,
    children: [
      ...some(Table, 'Orders', 20, 100 + 40 * year),
      ...some(Dashboard, 'Figures', 2, 100 + 2 * year),
      {
        type: Folder,
        name: 'Correspondence',
        number: 200 + year,
        children: [...some(Table, 'Letters', 20, 120 + 40 * year), ...some(Workflow, 'Reminder', 6, 100 + 6 * year)],
      },
    ],
  };
});

atStart(() => {
  for (const list of [spaces, bases, nodes]) list.splice(0);

  const colleagues = listPeople().slice(users.length);
  const company = seedSpace(1, 'Okafor & Lindqvist', {
    [mira.id]: Role.Owner,
    [jonas.id]: Role.Creator,
    [colleagues[0].id]: Role.Owner,
    [colleagues[2].id]: Role.Editor,
    [sales.id]: Role.Viewer,
  });
  const hiring = seedSpace(2, '人事部', { [jonas.id]: Role.Owner, [mira.id]: Role.Creator });
  const design = seedSpace(3, 'فريق التصميم', { [jonas.id]: Role.Owner, [mira.id]: Role.Viewer });
  const own = seedSpace(4, 'Mira’s space', { [mira.id]: Role.Owner });
  const foreign = seedSpace(5, 'Jonas’ space', { [jonas.id]: Role.Owner });
  const agency = seedSpace(6, 'Agency', { [mira.id]: Role.Owner });
  // More people than one answer lists.
  const support = seedSpace(7, 'Support', {
    [mira.id]: Role.Owner,
    ...Object.fromEntries(colleagues.map(({ id }) => [id, Role.Editor])),
  });

  seedSpace(8, 'Noor’s space', { [noor.id]: Role.Owner });

  seedBase(1, { name: 'Customer onboarding', icon: '🤝', spaceId: company.id, createdBy: mira.id }, [
    {
      number: 1,
      name: 'Customers',
      type: Folder,
      children: [
        { number: 1, name: 'Visits', type: Table, icon: '🚗' },
        { number: 2, name: 'Companies', type: Table, icon: '🏢' },
        { number: 3, name: 'جهات الاتصال', type: Table },
        {
          number: 2,
          name: 'Archive',
          type: Folder,
          children: [{ number: 4, name: 'Kündigungen 2024', type: Table }],
        },
      ],
    },
    {
      number: 1,
      name: 'Visit planner',
      type: App,
      publicUrl: 'https://visits.orvane.example',
      publishedVersion: 3,
    },
    { number: 1, name: 'Welcome mail', type: Workflow, isActive: true },
    { number: 1, name: 'Morning summary', type: Routine, status: 'active' },
    { number: 3, name: 'New issues', type: Routine, status: 'active' },
    { number: 4, name: 'Quarterly review', type: Routine, status: 'inactive' },
    { number: 1, name: 'Board figures', type: Dashboard },
  ]);
  seedBase(2, { name: 'Lagerbestand Süd', icon: '📦', spaceId: company.id, createdBy: mira.id }, [
    { number: 5, name: 'Artikel', type: Table, icon: '🔩' },
    { number: 6, name: 'Bestellungen', type: Table },
    { number: 2, name: 'Scanner für das Lager', type: App },
    { number: 2, name: 'Nachbestellen', type: Workflow, isActive: false },
  ]);
  seedBase(3, { name: '採用パイプライン', spaceId: hiring.id, createdBy: jonas.id }, [
    { number: 7, name: '候補者', type: Table, icon: '🧑‍💼' },
    { number: 8, name: '面接', type: Table },
    { number: 2, name: '今週の面接', type: Routine, status: 'draft' },
  ]);
  seedBase(4, { name: 'دليل العلامة التجارية', icon: '🎨', spaceId: design.id, createdBy: jonas.id }, [
    { number: 9, name: 'الألوان', type: Table },
    { number: 5, name: 'مراجعة الشعار', type: Routine, status: 'active' },
  ]);
  seedBase(5, { name: 'Reading list', icon: '📚', spaceId: own.id, createdBy: mira.id }, [
    { number: 10, name: 'Books', type: Table },
  ]);
  seedBase(
    6,
    { name: 'Trade fair 2027', spaceId: foreign.id, createdBy: jonas.id, roles: { [mira.id]: Role.Editor } },
    [
      { number: 11, name: 'Exhibitors', type: Table },
      {
        number: 3,
        name: 'Plan of the stand',
        type: App,
        publicUrl: 'https://stand.orvane.example',
        publishedVersion: 1,
      },
      { number: 4, name: 'Guest list', type: App },
    ],
  );

  // More bases than a page of the home holds, and one whose name fits nowhere.
  const longName = 'Zusammenarbeit mit allen Partnern, '.repeat(6).slice(0, 200);
  seedBase(7, { name: longName, spaceId: agency.id, createdBy: mira.id }, []);
  for (let client = 1; client <= 14; client += 1) {
    const base = { name: `Client ${client}`, spaceId: agency.id, createdBy: mira.id };
    seedBase(100 + client, base, client === 14 ? archive : []);
  }
  seedBase(8, { name: 'Tickets', icon: '🎧', spaceId: support.id, createdBy: mira.id }, []);
});
