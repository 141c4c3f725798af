import type { IAppVersionVo } from '@/api/app/code/get-app-version-history';
import type { IAppDeployProgressStep } from '@/api/app/deploy/deploy-progress-event';
import type { IDeployStatusVo } from '@/api/app/deploy/get-deploy-status';
import type { ICustomDomainVo } from '@/api/app/domain/custom-domain';
import type { ILoginConfig } from '@/api/app/login-config';
import type { IAppSiteInfoVo } from '@/api/app/site-info/get-app-site-info';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import type { Action } from '@/core/access/action';
import { HttpErrorCode } from '@/core/http-error';

import { atStart } from '../at-start';
import { demoId } from '../demo-id';
import { findPermittedBase } from '../rights';
import { Refusal } from '../router';
import type { Session } from '../sessions';
import { hoursAgo, type TreeNode, nodes } from '../workspace';

export type AppNode = Extract<TreeNode, { resourceType: BaseNodeResourceType.App }>;

/** What the server knows of an app beside its place in the tree. */
export interface BuiltApp {
  /** The versions of the code, the newest first. Empty as long as there is no code. */
  versions: IAppVersionVo[];
  showBadge: boolean;
  loginConfig: ILoginConfig | null;
  /** The settings that the published app runs with. */
  publishedConfig: string;
  siteInfo: IAppSiteInfoVo;
  /** The first label of its address. */
  prefix: string;
  customDomain?: ICustomDomainVo;
  /** The address that the app was given lately is not in force yet. */
  isLinkStale: boolean;
  deploy: IDeployStatusVo;
  /** What goes wrong with it, each time once. */
  troubles: (IAppDeployProgressStep | 'unpublish' | 'preview')[];
}

const seeds: Record<string, { versions: string[]; troubles?: BuiltApp['troubles'] }> = {
  [demoId('app', 1)]: {
    versions: ['First version', 'A map of the visits', 'Visits can be moved to another day', 'Notes in larger letters'],
  },
  // This app belongs to a base where the demo user does not build apps.
  [demoId('app', 3)]: { versions: ['First version'] },
  [demoId('app', 2)]: { versions: ['First version'], troubles: ['preview', 'artifact-build', 'unpublish'] },
};

const builtApps = new Map<string, BuiltApp>();
atStart(() => builtApps.clear());

const isApp = (node: TreeNode): node is AppNode => node.resourceType === BaseNodeResourceType.App;

export const appNodes = (baseId: string) => nodes.filter(isApp).filter((node) => node.baseId === baseId);

export const configOf = ({ loginConfig }: Pick<BuiltApp, 'loginConfig'>) => JSON.stringify(loginConfig);

export function builtApp({ resourceId, resourceMeta }: AppNode): BuiltApp {
  const known = builtApps.get(resourceId);
  if (known) return known;
  const { versions = [], troubles = [] } = seeds[resourceId] ?? {};
  const app: BuiltApp = {
    versions: [],
    showBadge: true,
    loginConfig: null,
    publishedConfig: configOf({ loginConfig: null }),
    siteInfo: { title: resourceMeta.name, isDefaultIcon: true },
    prefix: /\/\/([\w-]+)\./.exec(resourceMeta.publicUrl ?? '')?.[1] ?? resourceId.slice(3).toLowerCase(),
    isLinkStale: false,
    deploy: { status: 'idle' },
    troubles: [...troubles],
  };
  versions.forEach((description, index) =>
    addVersion(app, description, resourceMeta.createdByUser!.id, hoursAgo(20 * (versions.length - index))),
  );
  builtApps.set(resourceId, app);
  return app;
}

/** Gives a new app the code and the settings of another one, but not its address. */
export function copyApp(node: AppNode, copy: AppNode) {
  const { versions, showBadge, loginConfig, siteInfo } = builtApp(node);
  Object.assign(builtApp(copy), { versions: [...versions], showBadge, loginConfig, siteInfo: { ...siteInfo } });
}

/** Adds a version, since the code has changed. */
export function addVersion(
  { versions }: BuiltApp,
  description: string | null,
  createdBy: string,
  createdTime = new Date().toISOString(),
): number {
  const version = (versions[0]?.version ?? 0) + 1;
  versions.unshift({ version, description, createdTime, createdBy, token: `version-${version}` });
  return version;
}

interface AppCall {
  params: { baseId: string; appId: string };
  session: Session;
}

/** The app that a call names in its path, if the caller may do this with it. */
export function findApp(call: AppCall, action: Action): { node: AppNode; app: BuiltApp } {
  const { id } = findPermittedBase(call, action);
  const node = appNodes(id).find(({ resourceId }) => resourceId === call.params.appId);
  if (!node) throw new Refusal(HttpErrorCode.NOT_FOUND, 'App not found');
  return { node, app: builtApp(node) };
}

/** Whether this step has to fail now. The next time it works. */
export function takeTrouble({ troubles }: BuiltApp, trouble: BuiltApp['troubles'][number]): boolean {
  const index = troubles.indexOf(trouble);
  if (index >= 0) troubles.splice(index, 1);
  return index >= 0;
}
