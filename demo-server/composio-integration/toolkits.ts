import { authorizeComposioToolkitRoute } from '@/api/composio-integration/authorize-composio-toolkit';
import { connectComposioToolkitRoute } from '@/api/composio-integration/connect-composio-toolkit';
import { getComposioAuthFieldsRoute } from '@/api/composio-integration/get-composio-auth-fields';
import { getComposioToolkitsRoute } from '@/api/composio-integration/get-composio-toolkits';
import { IntegrationSource } from '@/api/composio-integration/integration-source';
import { syncComposioConnectionsRoute } from '@/api/composio-integration/sync-composio-connections';
import { HttpErrorCode } from '@/core/http-error';

import { answer, Refusal } from '../router';
import { connectAccount, listAccounts } from '../user-integration/accounts';

const source = IntegrationSource.Composio;

const MAKERS =
  'Alder Birch Cedar Dune Ember Fjord Grove Heath Inlet Juniper Kelp Lark Moss Nettle Otter Pine Quail Reed Sorrel Thistle Umber Vale Willow Yarrow Zephyr Aspen Briar Clover Delta Elm'.split(
    ' ',
  );
const TRADES =
  'CRM Mail Calendar Billing Payroll Storage Forms Surveys Tickets Tasks Notes Docs Maps Ads Analytics Shipping Booking Chat Video Voice Design Code Deploy Logs Alerts Backup Events Social Travel Health'.split(
    ' ',
  );

const offered = [
  { toolkit: 'github', name: 'GitHub', needsCredential: false },
  { toolkit: 'notion', name: 'Notion', needsCredential: false },
  { toolkit: 'weather_archive', name: 'Weather Archive', needsCredential: true },
  // About as many services as the real integration service offers.
  ...Array.from({ length: 900 }, (_, index) => {
    const name = `${MAKERS[index % MAKERS.length]} ${TRADES[Math.floor(index / MAKERS.length)]}`;
    return { toolkit: name.toLowerCase().replaceAll(' ', '_'), name, needsCredential: index % 3 === 0 };
  }),
];

const listToolkits = (userId: string) => ({
  toolkits: offered.map((toolkit) => {
    const accounts = listAccounts(userId, source)
      .filter(({ service }) => service === toolkit.toolkit)
      .map(({ id, name, connectedTime }) => ({
        integrationId: id,
        connectedAccountId: `ca_${id}_${Date.parse(connectedTime)}`,
        name,
        connectedTime,
        isConnected: true,
      }));
    return { source, ...toolkit, isConnected: accounts.length > 0, accounts } as const;
  }),
});

export const composioAnswers = [
  answer(getComposioToolkitsRoute, ({ session }) => listToolkits(session.user.me.id)),
  answer(syncComposioConnectionsRoute, ({ session }) => listToolkits(session.user.me.id)),

  answer(authorizeComposioToolkitRoute, ({ params, body, context }) => {
    const { origin } = new URL(context.req.url);
    const query = new URLSearchParams({ callback: body.callbackUrl ?? '' });
    return { redirectUrl: `${origin}/demo/connect/${params.toolkit}?${query}` };
  }),

  answer(getComposioAuthFieldsRoute, () => ({
    scheme: 'API_KEY' as const,
    fields: [
      {
        name: 'region',
        displayName: 'Region',
        description: 'Where your stations stand',
        required: true,
        isSecret: false,
        defaultValue: 'eu-north',
      },
      {
        name: 'api_key',
        displayName: 'API key',
        description: 'Under “Developers” in the settings of your account',
        required: true,
        isSecret: true,
      },
    ],
  })),

  answer(connectComposioToolkitRoute, ({ params, body, session }) => {
    if (body.values.api_key === 'wrong') {
      throw new Refusal(HttpErrorCode.VALIDATION_ERROR, 'The service does not know this key');
    }
    const userId = session.user.me.id;
    const { name } = session.user.me;
    connectAccount({ id: body.integrationId, userId, service: params.toolkit, source, name });
    return listToolkits(userId);
  }),
];
