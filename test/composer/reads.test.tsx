import { act, renderHook, waitFor } from '@testing-library/react-native';

import { apiClient } from '@/api/api-client';
import { useEnvVariables } from '@/composer/env/use-env-variables';
import { useMentionNodes, useMentionViews } from '@/composer/mention/mention-items';
import { useModelOptions } from '@/composer/model/agent-config';
import { queryClient } from '@/shell/queries/query-client';

import { withCache } from '../with-cache';

const node = (resourceType: string, icon?: string) => ({
  resourceType,
  resourceId: `${resourceType}1`,
  resourceMeta: { name: resourceType, icon },
});
const answers: Record<string, unknown> = {
  '/base/bse1/node/tree': { nodes: ['table', 'dashboard', 'app', 'routine', 'folder'].map((type) => node(type)) },
  '/env-variable': [],
  '/sandbox-agent/config': { enabled: true, defaultEffort: 'high', newSessionAgent: 'pi', models: {} },
};

let requests: string[];
/** Calls with this method reach the server, but their answers get lost. */
let lost: string | undefined;
apiClient.defaults.adapter = async (config) => {
  requests.push(`${config.method} ${config.url}`);
  if (config.method === lost) throw new Error('Network Error');
  return { status: 200, statusText: '', data: answers[config.url!], headers: {}, config };
};

const read = <Result,>(hook: () => Result) => renderHook(hook, withCache(queryClient)).result;

beforeEach(() => {
  queryClient.clear();
  requests = [];
  lost = undefined;
});

test('a message in a base can refer to some kinds of its resources, and one without a base to none', async () => {
  read(() => [useMentionNodes(), useMentionViews()]);
  const nodes = read(() => useMentionNodes('bse1'));
  await waitFor(() => expect(nodes.current.loading).toBe(false));
  expect(nodes.current).toMatchObject({
    tables: [{ id: 'table1', name: 'table' }],
    apps: [{ id: 'app1' }],
    workflows: [],
    folders: [{ id: 'folder1' }],
  });
  expect(requests).toEqual(['get /base/bse1/node/tree']);
});

test('the list of variables is read again after a write, and no value stays behind', async () => {
  const variables = read(useEnvVariables);
  await waitFor(() => expect(variables.current.list.isSuccess).toBe(true));
  await act(() => variables.current.upsert({ key: 'KEY', value: 'secret' }));
  await waitFor(() => expect(requests).toEqual(['get /env-variable', 'post /env-variable', 'get /env-variable']));
  expect(queryClient.getMutationCache().getAll()).toEqual([]);

  lost = 'delete';
  await expect(variables.current.remove('env1')).rejects.toThrow();
  await waitFor(() => expect(requests.slice(3)).toEqual(['delete /env-variable/env1', 'get /env-variable']));
});

test('the agent’s configuration is cached whole, for those who need more of it', async () => {
  const options = read(useModelOptions);
  await waitFor(() => expect(options.current.data).toEqual({ enabled: true, defaultEffort: 'high' }));
  expect(queryClient.getQueryData(['sandbox-agent-config'])).toHaveProperty('newSessionAgent', 'pi');
});
