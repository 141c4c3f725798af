import type { Phone } from '../device/user';

/** Publishes an app, and sees each step while the server is working on it. Then adds a domain. */
export default async function publishedApp(phone: Phone) {
  await phone.signIn();
  await phone.open('/base/bseDemo000000000001/app/appDemo000000000001');
  await phone.press('More');
  await phone.press('Publish changes', 'Uploading app package...', 'Waiting for app to start...');
  await phone.waitFor('Published v4');

  await phone.press('Custom domainNot bound');
  await phone.type('Custom domain', 'acme.co.uk');
  await phone.press('Bind');
  await phone.waitFor('A  @');
}
