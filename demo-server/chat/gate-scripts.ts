import type { Script } from './reply';

const closing = (isAnswered: boolean) =>
  isAnswered ? 'Thank you, I go on with that.' : 'All right, I go on without it.';

export const askQuestions: Script = async (reply) => {
  await reply.write('Two things before I begin.');
  const questions = [
    {
      question: 'Which customers shall I write to?',
      header: 'Customers',
      options: [{ label: 'All' }, { label: 'Only new ones' }],
    },
    {
      question: 'In which languages?',
      header: 'Languages',
      multiSelect: true,
      options: [{ label: 'English' }, { label: '日本語' }, { label: 'Deutsch' }],
    },
  ];
  await reply.write(closing(await reply.ask('AskUserQuestion', { questions })));
};

export const askForConnection: Script = async (reply) => {
  await reply.write('The contacts are in an outside service.');
  const input = { provider: 'slack', reason: 'To tell the team about new customers' };
  await reply.write(closing(await reply.ask('ConnectIntegration', input)));
};

export const askForSheet: Script = async (reply) => {
  await reply.write('I need the spreadsheet with last year’s numbers.');
  await reply.write(closing(await reply.ask('PickGoogleSheet', { reason: 'To compare both years' })));
};

export const askForCredential: Script = async (reply) => {
  await reply.write('The reminder has to sign in at the mail service.');
  const input = {
    credentialType: 'secret',
    resourceType: 'automation',
    resourceId: 'wflDemo000000000001',
    alias: 'MAIL_API_KEY',
    reason: 'To send the daily reminder',
  };
  await reply.write(closing(await reply.ask('RequestCredential', input)));
};

export const askEverything: Script = async (reply, prompt) => {
  for (const ask of [askQuestions, askForConnection, askForSheet, askForCredential]) await ask(reply, prompt);
};
