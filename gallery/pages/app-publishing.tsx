import { type ReactElement, useState } from 'react';
import { View } from 'react-native';

import type { ILoginConfig } from '@/api/app/login-config';
import { AccessLinkSheet } from '@/app-builder/address/access-link-sheet';
import { CustomDomainSheet } from '@/app-builder/address/custom-domain-sheet';
import { SiteInfoSheet } from '@/app-builder/address/site-info-sheet';
import { LoginSettingsSheet } from '@/app-builder/login/login-settings-sheet';
import { AppPublishCard } from '@/app-builder/publish/app-publish-card';
import type { PublishSituation } from '@/app-builder/publish/publish-notice';
import { AppVersionHistorySheet } from '@/app-builder/versions/app-version-history-sheet';
import { Button } from '@/ui/button';
import { radius, spacing, useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';
import { app, useScriptedServer } from '../lib/scripted-app';

const ids = { baseId: app.baseId, appId: app.id };
const unpublished = { ...app, accessUrl: null, accessUrlType: null, metaData: {} };
const step = { id: 'e1', step: 'artifact-build', status: 'running', message: '', timestamp: 0 } as const;

const situations: Partial<PublishSituation>[] = [
  { app: unpublished },
  {},
  { status: 'deploying', progress: step },
  { status: 'deploying', polling: true },
  { status: 'failed', error: 'The build ran out of memory' },
  { generating: true },
  {
    app: { ...unpublished, name: 'Zusammenarbeit mit allen Partnern, in allen Ländern und zu jeder Zeit' },
    canUpdate: false,
  },
];

const login: ILoginConfig = {
  enabled: true,
  userTableId: 'tbl1',
  emailFieldId: 'fld2',
  providers: [{ type: 'email-otp' }],
  access: { mode: 'domain', domains: ['okafor-lindqvist.example', 'partners.example'] },
};

type SheetState = { visible: boolean; onClose: () => void };

/** A button and the sheet that it opens. */
function Example({ title, sheet }: { title: string; sheet: (state: SheetState) => ReactElement }) {
  const [visible, setVisible] = useState(false);
  return (
    <>
      <Button title={title} variant="secondary" onPress={() => setVisible(true)} />
      {sheet({ visible, onClose: () => setVisible(false) })}
    </>
  );
}

export function AppPublishingPage() {
  const { colors } = useTheme();
  useScriptedServer();
  const domains = [
    ['No domain', { customDomain: null }],
    ['A domain to verify', { customDomain: 'planner.okafor-lindqvist.example', customDomainStatus: 'pending' }],
    ['An active domain', { customDomain: 'planner.okafor-lindqvist.example', customDomainStatus: 'active' }],
  ] as const;
  const links = [
    ['Access link', {}],
    ['A link that is out of date', { accessUrlNeedsRefresh: true }],
    ['No link', unpublished],
  ] as const;
  const logins = [
    ['First login', null],
    ['Login settings', login],
    ['Login that is off', { ...login, enabled: false }],
  ] as const;
  const versions = { ...ids, currentVersion: 300, publishedVersion: 297, rollingBack: false, onRollback: () => {} };
  return (
    <GalleryPage>
      <Section title="Publish card">
        <View
          style={{ gap: spacing.lg, padding: spacing.lg, borderRadius: radius.lg, backgroundColor: colors.grouped }}
        >
          {situations.map((situation, index) => (
            <AppPublishCard
              key={index}
              app={app}
              canUpdate
              status="idle"
              polling={false}
              onPublish={() => {}}
              {...situation}
            />
          ))}
        </View>
      </Section>
      <Section title="Addresses">
        {links.map(([title, more]) => (
          <Example
            key={title}
            title={title}
            sheet={(state) => <AccessLinkSheet {...state} {...ids} app={{ ...app, ...more }} canUpdate />}
          />
        ))}
        {domains.map(([title, more]) => (
          <Example
            key={title}
            title={title}
            sheet={(state) => <CustomDomainSheet {...state} {...ids} app={{ ...app, ...more }} canUpdate />}
          />
        ))}
        <Example title="Site information" sheet={(state) => <SiteInfoSheet {...state} {...ids} />} />
      </Section>
      <Section title="Versions">
        <Example
          title="Versions to go back to"
          sheet={(state) => <AppVersionHistorySheet {...state} {...versions} canUpdate />}
        />
        <Example
          title="Versions to look at"
          sheet={(state) => <AppVersionHistorySheet {...state} {...versions} canUpdate={false} />}
        />
      </Section>
      <Section title="Login">
        {logins.map(([title, loginConfig]) => (
          <Example
            key={title}
            title={title}
            sheet={(state) => (
              <LoginSettingsSheet {...state} {...ids} app={{ ...app, loginConfig }} onPreviewReloaded={() => {}} />
            )}
          />
        ))}
      </Section>
    </GalleryPage>
  );
}
