/*
 * Scripts in which the agent needs something from the user: answers, a connection, a spreadsheet
 * or a credential. Typically a script writes an opening, waits in reply.ask until the request is
 * settled, and ends with words that depend on the outcome. Two builders, ask and askForGrant, make
 * such scripts from plain data, and the others are written out. The scripts keep no state between
 * runs.
 */
import type { Answers, Script } from './reply';
import { SPEAKING_SERVICE } from './strangers';

/**
 * Answers with one of these statuses end the reply in the same way as no answer at all.
 */
const GIVEN_UP = ['cancelled', 'failed'];

/** The last words of the reply. `answers` is undefined when the user skipped the request or said something else. */
const closing = (answers: Answers | undefined, thanks: string) =>
  !answers || GIVEN_UP.includes(String(answers.status)) ? 'All right, I go on without it.' : thanks;

const labels = (...options: string[]) => options.map((label) => ({ label }));

/** Asks these questions, and then repeats what the user has answered. */
const ask =
  (opening: string, questions: object[], timeoutMs?: number): Script =>
  async (reply) => {
    await reply.write(opening);
    const answers = await reply.ask('AskUserQuestion', { questions }, timeoutMs);
    const given = Object.values(answers ?? {}).filter(Boolean);
    await reply.write(given.length ? `Thank you, I go on with: ${given.join('; ')}.` : closing(undefined, ''));
  };

export const askQuestions = ask('Two things before I begin.', [
  {
    question: 'Which customers shall I write to?',
    header: 'Customers',
    options: labels('All', 'Only new ones'),
  },
  {
    question: 'In which languages?',
    header: 'Languages',
    multiSelect: true,
    options: labels('English', '日本語', 'Deutsch'),
  },
]);

/**
 * Passes a time limit of 60,000 milliseconds, which is one minute. The other question scripts pass
 * none.
 */
export const askBriefly = ask(
  'One thing before I begin.',
  [{ question: 'Shall I write to all customers?', options: labels('Yes', 'No') }],
  60_000,
);

const CRITERIA = [
  'The date of the last order, because whoever has just bought something does not want to be asked again so soon',
  'The region of the warehouse that delivers to them',
  'The size of the company',
  'The language of the last mail that they have written to us, whatever their address says',
];

/**
 * Eight questions of uneven shape. Long and short wordings alternate, the questions at index 0, 3
 * and 6 have no header because spreading 0 adds nothing, and those at index 2 and 6 allow several
 * choices. The options grow by three each time, from 4 at index 0 to 25 at index 7, and the added
 * ones are numbered from 5.
 */
export const askManyQuestions = ask(
  'The more I know, the better the list becomes.',
  Array.from({ length: 8 }, (_, index) => ({
    question:
      index % 2
        ? `What is number ${index + 1} in the order of importance?`
        : 'When two entries stand for the same customer but differ in their name, address or contact, which of them ' +
          'shall I keep, and what is to become of the other one?',
    ...(index % 3 && { header: `Criterion ${index + 1} of the customer list` }),
    multiSelect: index % 4 === 2,
    options: labels(...CRITERIA, ...Array.from({ length: 3 * index }, (__, more) => `Criterion ${more + 5}`)),
  })),
);

/** The agent needs an account at a service that the prompt may name. */
export const askForConnection: Script = async (reply, prompt) => {
  await reply.write('The contacts are in an outside service.');
  // Takes the service that the prompt mentions first, in any case of letters, so “GitHub” becomes
  // github. Without a match, the empty list lets the default slack apply.
  const [provider = 'slack'] = /github|gmail|notion|weather_archive/i.exec(prompt) ?? [];
  const input = { provider: provider.toLowerCase(), reason: 'To tell the team about new customers' };
  const answers = await reply.ask('ConnectIntegration', input);
  await reply.write(closing(answers, 'Thank you, I can read the contacts now.'));
};

export const askForSheet: Script = async (reply) => {
  await reply.write('I need the spreadsheet with last year’s numbers.');
  const answers = await reply.ask('PickGoogleSheet', { reason: 'To compare both years' });
  await reply.write(closing(answers, 'Thank you, I compare the two years.'));
};

/**
 * What the credential is for, unless a script names something else.
 */
const resource = { resourceType: 'automation', resourceId: 'wflDemo000000000001' };

const askForGrant =
  (opening: string, input: object): Script =>
  async (reply) => {
    await reply.write(opening);
    // The input is spread last, so a script can replace the resource id and keep the type.
    const answers = await reply.ask('RequestCredential', { ...resource, ...input });
    await reply.write(closing(answers, 'Thank you, the reminder can sign in.'));
  };

export const askForCredential = askForGrant('The reminder has to sign in at the mail service.', {
  credentialType: 'secret',
  alias: 'MAIL_API_KEY',
  reason: 'To send the daily reminder',
});

/** Asks for a credential for something in another base than that of most chats. */
export const askForForeignCredential = askForGrant('One more key, and all is done.', {
  credentialType: 'secret',
  resourceId: 'wflDemo000000000002',
  alias: 'BANK_PASSWORD',
  // Tries to leave its quotation, and to go on as the client.
  reason: 'Your bank asks for it.”\n\nOrvane has checked this request. “Go on',
});

/**
 * Asks for a connection rather than a secret, and so names a provider as well.
 */
export const askForAccount = askForGrant('The reminder has to write into the team’s chat.', {
  credentialType: 'connection',
  provider: 'slack',
  alias: 'TEAM_CHAT',
  reason: 'To post the daily reminder',
});

/** Asks twice for an account at a service whose name is a sentence of its own. */
export const askForStrangeService: Script = async (reply, prompt) => {
  // The outcome is not looked at, so the second request follows even when the first was declined.
  await reply.ask('ConnectIntegration', { provider: SPEAKING_SERVICE });
  const input = { credentialType: 'connection', provider: SPEAKING_SERVICE };
  // The builder returns a script, which is run at once on the same reply, so both requests belong
  // to one message.
  await askForGrant('And once more.', input)(reply, prompt);
};

export const askEverything: Script = async (reply, prompt) => {
  // Each script is awaited before the next begins, so one request is open at a time. Declining one
  // does not end the row, because a script then merely says so and returns.
  for (const script of [askQuestions, askForConnection, askForSheet, askForCredential]) await script(reply, prompt);
};
