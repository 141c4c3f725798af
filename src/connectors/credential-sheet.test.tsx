import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { apiClient } from '@/api/api-client';
import { showAlert } from '@/device/alert';
import { initI18n } from '@/shell/i18n/i18n';
import { queryClient } from '@/shell/queries/query-client';
import { composioToolkitsQueryKey } from '@/shell/queries/query-keys';

import { CredentialSheet } from './credential-sheet';
import { withCache } from '../../test/with-cache';

const weather = { slug: 'weather', name: 'Weather', source: 'composio', isConnected: false } as const;

beforeAll(initI18n);

test('a user who has closed the sheet is still told that the service refused the key', async () => {
  let refuse = (_error: Error) => {};
  apiClient.defaults.adapter = async (config) => {
    if (config.method === 'post') return new Promise((_, reject) => (refuse = reject));
    const data = { scheme: 'API_KEY', fields: [{ name: 'key', displayName: 'API key', required: false }] };
    return { status: 200, statusText: '', data, headers: {}, config };
  };
  render(<CredentialSheet service={weather} onClose={() => {}} onConnected={() => {}} />, withCache(queryClient));
  fireEvent.press(await screen.findByRole('button', { name: 'Connect' }));
  await act(async () => {});
  screen.unmount();
  queryClient.setQueryData(composioToolkitsQueryKey, { toolkits: [] });
  refuse(new Error('Unknown key'));
  await waitFor(() => expect(showAlert).toHaveBeenCalledWith('Something went wrong', 'Unknown key'));
  // The service may have been connected before it failed.
  expect(queryClient.getQueryState(composioToolkitsQueryKey)).toMatchObject({ isInvalidated: true });
});
