/*
 * Opens the cards that ask the user for something, one at a time, from a list of buttons. The name
 * of the chosen card is the page's main state: it picks a function from the `cards` table, and
 * that function gets `close`, which clears the name again. Credential and connection cards get a
 * query client of their own, filled beforehand with what they should find. The others stay under
 * the shared client of the page.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { type ReactElement, useState } from 'react';
import { ScrollView, View } from 'react-native';

import type { ICredentialGrantVo } from '@/api/credential/credential-grant';
import { CredentialType } from '@/api/credential/credential-type';
import { AskQuestionForm } from '@/chat/gates/ask-question-form';
import { CredentialRequestCard } from '@/chat/gates/credential-request-card';
import { GoogleSheetPickCard } from '@/chat/gates/google-sheet-pick-card';
import { IntegrationConnectCard } from '@/chat/gates/integration-connect-card';
import type { AskQuestion } from '@/chat-core/gates/ask-question';
import type { ConnectIntegrationInput, RequestCredentialInput } from '@/chat-core/gates/pending-gate';
import { queryClient } from '@/shell/queries/query-client';
import { composioToolkitsQueryKey, credentialKeys, queryKeys } from '@/shell/queries/query-keys';
import { useSessionStore } from '@/shell/session/session-store';
import { Button } from '@/ui/button';
import { CardSwitch } from '@/ui/card-switch';
import { spacing, useTheme } from '@/ui/theme';

/**
 * Height of the grey area. The card above it may shrink, so the area shows how a card copes with
 * less room.
 */
const KEYBOARD = 340;

/** The cards that take the place of the composer, with a grey area in place of the keyboard. */
export function GateCardPage() {
  const { colors } = useTheme();
  // Undefined means that no card is open. Otherwise it is a key of `cards`, which is also the
  // title of the button and the id given to the switch.
  const [shown, setShown] = useState<string>();
  const [keyboard, setKeyboard] = useState(false);
  const close = () => setShown(undefined);
  return (
    <QueryClientProvider client={queryClient}>
      <View style={{ flex: 1, backgroundColor: colors.background }}>
        <ScrollView style={{ flex: 1, minHeight: 0 }} contentContainerStyle={{ padding: spacing.lg, gap: spacing.sm }}>
          {Object.keys(cards).map((name) => (
            <Button key={name} size="sm" variant="secondary" title={name} onPress={() => setShown(name)} />
          ))}
          <Button size="sm" title="Take the keyboard's room" onPress={() => setKeyboard(!keyboard)} />
        </ScrollView>
        <CardSwitch id={shown ?? 'none'} direction="up" sheet={shown !== undefined} style={{ flexShrink: 1 }}>
          {shown ? cards[shown](close) : undefined}
        </CardSwitch>
        {keyboard && <View style={{ height: KEYBOARD, backgroundColor: colors.surfaceRaised }} />}
      </View>
    </QueryClientProvider>
  );
}

/**
 * Counts back from the newest quarter, four to a year. Index 0 gives 'Quarter 4, 2026', index 3
 * 'Quarter 1, 2026', index 4 'Quarter 4, 2025', and index 23 ends with 'Quarter 1, 2021'.
 */
const quarters = Array.from({ length: 24 }, (_, at) => `Quarter ${4 - (at % 4)}, ${2026 - Math.floor(at / 4)}`);

/**
 * `members` is spread last and can replace the default question text or the options. Without
 * labels the list of options is empty, as for the question about the title.
 */
const question = (members: Partial<AskQuestion>, ...labels: string[]): AskQuestion => ({
  question: 'Which quarter should the report cover?',
  options: labels.map((label) => ({ label })),
  ...members,
});

/**
 * Returns a function for the `cards` table instead of a form, so the form is made only when its
 * card is shown. The form's submit simply closes the card; the answers are not kept.
 */
const askWith = (timeoutMs: number, ...questions: AskQuestion[]) =>
  function ask(close: () => void) {
    // The clock is read when the card is drawn, not when the table is built, so 60_000 counts from
    // the opening and not from the loading of the module. A timeout of 0 means no deadline at all.
    const deadline = timeoutMs ? { timeoutMs, expiresAt: Date.now() + timeoutMs } : undefined;
    const pending = { toolCallId: 'call', questions, deadline };
    return <AskQuestionForm pending={pending} submitting={false} onSubmit={close} />;
  };

/**
 * Describes a grant of the secret type. An owner called 'Mira' counts as the current user, and any
 * other name as somebody else. `members` comes last and can override any field.
 */
const grant = (alias: string, owner: string, members: Partial<ICredentialGrantVo> = {}) =>
  ({
    id: `grant-${alias}`,
    alias,
    credentialType: 'secret',
    credentialId: 'secret',
    credential: { name: alias, missing: false },
    owner: { id: owner, name: owner, avatar: null, inSpace: true, isMe: owner === 'Mira' },
    ...members,
  }) as ICredentialGrantVo;

const accounts = (count: number) =>
  Array.from({ length: count }, (_, at) => ({ id: `${at}`, name: `team-${at + 1}@orvane.example`, provider: 'slack' }));

/** Makes a query cache that is filled as if the server had answered. */
function createClient({ mine, grants = [] }: Partial<CredentialProps>) {
  // With an infinite `staleTime` the entries set below count as fresh, so mounting a card does not
  // fetch them again. A query without an entry still runs, but a failure is not retried.
  const client = new QueryClient({ defaultOptions: { queries: { staleTime: Infinity, retry: false } } });
  // Both lists are empty by default, and `mine` replaces the one it names.
  client.setQueryData(credentialKeys.mine, { secrets: [], connections: [], ...mine });
  // Stored for the same resource that `Credential` asks about by default. A request for another
  // `resourceId` would not find these grants.
  client.setQueryData(credentialKeys.resource('automation', 'wfl1'), { grants, slots: [] });
  // Gives the resource 'wfl1' a name within base 'bse1', the base that `Credential` passes to its
  // card.
  client.setQueryData(queryKeys.baseTree('bse1'), {
    nodes: [{ resourceId: 'wfl1', resourceMeta: { name: 'Welcome mail' } }],
  });
  // The server address is part of the key and is read from the session store once, when the client
  // is made.
  client.setQueryData(queryKeys.publicSetting(useSessionStore.getState().serverUrl), {
    availableIntegrationProviders: ['slack', 'notion'],
  });
  client.setQueryData(composioToolkitsQueryKey, { toolkits: [] });
  client.setQueryData(queryKeys.userIntegrations, { integrations: [] });
  return client;
}

/**
 * `input` and `close` drive the card, while `mine` and `grants` only fill the cache.
 */
interface CredentialProps {
  input: Partial<RequestCredentialInput>;
  mine?: object;
  grants?: ICredentialGrantVo[];
  close: () => void;
}

/**
 * Shows the credential card over a cache that holds just what this case needs. `known` collects
 * the remaining props, `mine` and `grants`, for the client.
 */
function Credential({ input, close, ...known }: CredentialProps) {
  // Kept in state so that renders reuse one client. Making it in the body would drop the cache on
  // each render.
  const [client] = useState(() => createClient(known));
  // The resource comes first, so `input` can replace it as well as add the type and alias.
  const request = { resourceType: 'automation', resourceId: 'wfl1', ...input } as RequestCredentialInput;
  return (
    <QueryClientProvider client={client}>
      <CredentialRequestCard
        gate={{ toolCallId: 'call', input: request }}
        baseId="bse1"
        onResolve={async () => close()}
      />
    </QueryClientProvider>
  );
}

/**
 * Needs no secrets, accounts or grants, so its client is made from an empty object and holds the
 * default entries.
 */
function Connection({ input, close }: { input: ConnectIntegrationInput; close: () => void }) {
  const [client] = useState(() => createClient({}));
  return (
    <QueryClientProvider client={client}>
      <IntegrationConnectCard gate={{ toolCallId: 'call', input }} onResolve={async () => close()} />
    </QueryClientProvider>
  );
}

/**
 * The alias doubles as the key of the stored secret and the name of the grants below, which is how
 * those cases match the request.
 */
const secret = { credentialType: CredentialType.Secret, alias: 'MAIL_API_KEY' };
const slack = { credentialType: CredentialType.Connection, provider: 'slack', alias: 'TEAM_CHAT' };

/**
 * Each entry adds a button to the page, in this order. The table has to stand below `askWith`,
 * `question` and `quarters`, because its first two entries call them while the module loads. The
 * page above may still refer to it, since it reads the table only when it renders. The account
 * cases differ just in their number: none, one or nine.
 */
const cards: Record<string, (close: () => void) => ReactElement> = {
  'A short question': askWith(60_000, question({}, ...quarters.slice(0, 3))),
  'Several questions': askWith(
    0,
    question({ header: 'Period' }, ...quarters),
    question({ header: 'Regions', question: 'For which regions?', multiSelect: true }, 'North', 'South', 'Überall'),
    question({ question: 'What is its title?' }),
  ),
  'Connect a service': (close) => <Connection input={{ provider: 'slack' }} close={close} />,
  'Connect it again': (close) => (
    <Connection
      input={{
        provider: 'notion',
        integrationId: 'int1',
        reason: 'To read the meeting notes of the last three months',
      }}
      close={close}
    />
  ),
  'Pick a spreadsheet': (close) => (
    <GoogleSheetPickCard
      gate={{ toolCallId: 'call', input: {}, chat: { baseId: 'bse1', chatId: 'cht1' } }}
      onResolve={async () => close()}
    />
  ),
  'A new secret': (close) => <Credential input={secret} close={close} />,
  'A stored secret': (close) => (
    <Credential input={secret} mine={{ secrets: [{ id: 's1', key: secret.alias }] }} close={close} />
  ),
  'My own grant': (close) => <Credential input={secret} grants={[grant(secret.alias, 'Mira')]} close={close} />,
  "Somebody else's grant": (close) => (
    <Credential input={secret} grants={[grant(secret.alias, 'Jonas Lindqvist')]} close={close} />
  ),
  'An account to connect': (close) => <Credential input={slack} close={close} />,
  'One account': (close) => <Credential input={slack} mine={{ connections: accounts(1) }} close={close} />,
  'Many accounts': (close) => <Credential input={slack} mine={{ connections: accounts(9) }} close={close} />,
};
