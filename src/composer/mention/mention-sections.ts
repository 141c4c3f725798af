import { foldCase } from '@/shell/fold-case';

import type { MentionItem, useMentionNodes } from './mention-items';

type MentionNodes = Pick<ReturnType<typeof useMentionNodes>, 'tables' | 'apps' | 'workflows' | 'folders'>;

/** The resources of each kind, and the user's variables, whose names contain what is searched for. */
export function mentionSections({ tables, apps, workflows, folders }: MentionNodes, envKeys: string[], search: string) {
  const query = foldCase(search.trim());
  const matching = (items: MentionItem[]) => items.filter(({ name }) => foldCase(name).includes(query));
  const sections = [
    { kind: 'table', caption: 'composer.mentionTables', data: matching(tables) },
    { kind: 'app', caption: 'composer.mentionApps', data: matching(apps) },
    { kind: 'workflow', caption: 'composer.mentionWorkflows', data: matching(workflows) },
    { kind: 'folder', caption: 'composer.mentionFolders', data: matching(folders) },
    {
      kind: 'env',
      caption: 'composer.mentionEnvs',
      data: matching(envKeys.map((key) => ({ id: key, name: key }))),
    },
  ] as const;
  return sections.filter(({ data }) => data.length > 0);
}
