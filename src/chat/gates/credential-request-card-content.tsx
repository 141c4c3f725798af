import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';

import type { IConnectionVo } from '@/api/credential/connection';
import type { ICredentialGrantVo } from '@/api/credential/credential-grant';
import { providerDisplayName } from '@/api/credential/provider-name';
import { ServiceLogo } from '@/composer/connectors/service-logo';
import { formatTime } from '@/shell/i18n/format-time';
import { Button } from '@/ui/button';
import { Centered } from '@/ui/centered';
import { Icon } from '@/ui/icons/icon';
import { ListRow } from '@/ui/lists/list-row';
import { TextField } from '@/ui/text-field';
import { useTheme } from '@/ui/theme';

import type { CredentialRequest } from './credential-request';
import { GateRequest } from './gate-request';

interface CredentialRequestCardContentProps extends Omit<CredentialRequest, 'grantAlias'> {
  provider?: string;
  /** The server has the provider's service. */
  isOffered: boolean;
  /** What gets the credential, by kind and name. */
  recipient: string;
  /** The recipient is none of the chat's base. */
  isElsewhere: boolean;
  reason?: string;
  /** It is not known yet what the user has and what has been granted. */
  loading: boolean;
  /** Why that could not be read. */
  failure?: string;
  retrying?: boolean;
  onRetry?: () => void;
  busy: boolean;
  submitting: boolean;
  typeNewValue: boolean;
  setTypeNewValue: (typeNewValue: boolean) => void;
  value: string;
  setValue: (value: string) => void;
  /** Grants a credential of the user. */
  bind: (credentialId: string) => void;
  answerWithGrant: (grant: ICredentialGrantVo) => void;
  saveSecret: () => void;
  onCancel: () => void;
  onConnect: () => void;
  children?: ReactNode;
}

export function CredentialRequestCardContent(props: CredentialRequestCardContentProps) {
  const { view, label, provider, recipient, holder, submitting, typeNewValue, children } = props;
  const { t } = useTranslation();
  const { colors } = useTheme();
  const isRetyping = typeNewValue && view === 'typeSecret';
  return (
    <>
      <GateRequest
        heading={t('chat.credential.title')}
        exit={t(isRetyping ? 'common.back' : 'chat.connect.skip')}
        onExit={() => (isRetyping ? props.setTypeNewValue(false) : props.onCancel())}
        submitting={submitting}
        logo={
          provider ? (
            <ServiceLogo service={{ slug: provider, name: label }} size={48} isOffered={props.isOffered} />
          ) : (
            <Icon name="key" size={48} color={colors.textSecondary} />
          )
        }
        title={label}
        texts={[
          recipient,
          t('chat.credential.defaultReason'),
          ...(view === 'mine' && holder ? [t('chat.credential.alreadyMine', { alias: holder.alias })] : []),
        ]}
        reason={props.reason}
        problem={props.isElsewhere ? t('safety.foreignResource') : undefined}
      >
        <Content {...props} />
      </GateRequest>
      {children}
    </>
  );
}

function Content(props: CredentialRequestCardContentProps) {
  const { loading, failure, retrying, onRetry } = props;
  const { t } = useTranslation();
  if (loading) return <Centered loading />;
  if (!failure) return <Actions {...props} />;
  return <Centered message={failure} actionTitle={t('common.retry')} onAction={onRetry} acting={retrying} />;
}

function Actions(props: CredentialRequestCardContentProps) {
  const { holder, holderOther, useOwn, busy, answerWithGrant } = props;
  const { t } = useTranslation();
  return (
    <>
      <OwnActions {...props} />
      {holder && holderOther && !useOwn && (
        <Button
          variant="ghost"
          title={t('chat.credential.useTheirs', { name: holder.owner.name })}
          disabled={busy}
          onPress={() => answerWithGrant(holder)}
        />
      )}
    </>
  );
}

/** What the user can do with credentials of their own. */
function OwnActions(props: CredentialRequestCardContentProps) {
  const { view, alias, label, mode, holder, mySecret, connections, busy, submitting, value, bind } = props;
  const { t } = useTranslation();
  const grantButton = (id: string, name = '') => (
    <Button
      // Without a name its blanks are left, in some languages amid the text.
      title={t(`chat.credential.${mode}Mine`, { name }).replace(/ +/g, ' ').trim()}
      loading={submitting}
      disabled={busy}
      onPress={() => bind(id)}
    />
  );

  switch (view) {
    case 'typeSecret':
      return (
        <>
          <TextField
            aria-label={t('chat.credential.secretPlaceholder', { alias })}
            placeholder={t('chat.credential.secretPlaceholder', { alias })}
            value={value}
            onChangeText={props.setValue}
            secureTextEntry
            autoCapitalize="none"
            autoCorrect={false}
            autoComplete="off"
          />
          <Button
            title={t('chat.credential.save')}
            loading={submitting}
            disabled={busy || !value.trim()}
            onPress={props.saveSecret}
          />
        </>
      );
    case 'mine':
      return (
        <Button
          title={t('chat.credential.useIt')}
          loading={submitting}
          disabled={busy}
          onPress={() => holder && props.answerWithGrant(holder)}
        />
      );
    case 'useSecret':
      return (
        <>
          {mySecret && grantButton(mySecret.id)}
          <Button
            variant="secondary"
            title={t('chat.credential.newValue')}
            disabled={busy}
            onPress={() => props.setTypeNewValue(true)}
          />
        </>
      );
    case 'grantConnection':
      if (connections.length === 1) return grantButton(connections[0].id, connections[0].name);
      return (
        <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={styles.list}>
          {connections.map((connection) => (
            <AccountRow
              key={connection.id}
              connection={connection}
              isNameShared={connections.some(({ id, name }) => name === connection.name && id !== connection.id)}
              onPress={() => !busy && bind(connection.id)}
            />
          ))}
        </ScrollView>
      );
    default:
      return (
        <Button
          title={t('chat.credential.connectNew', { name: label })}
          loading={busy}
          disabled={view === 'pickProvider'}
          onPress={props.onConnect}
        />
      );
  }
}

interface AccountRowProps {
  connection: IConnectionVo;
  /** The time of its connection tells the account from others of its name. */
  isNameShared: boolean;
  onPress: () => void;
}

function AccountRow({ connection, isNameShared, onPress }: AccountRowProps) {
  const { language } = useTranslation().i18n;
  const { name, provider, source, connectedTime } = connection;
  const service = providerDisplayName(provider);
  const time = isNameShared && formatTime(connectedTime, language, { dateStyle: 'medium', timeStyle: 'short' });
  return (
    <ListRow
      compact
      title={name}
      subtitle={time ? `${service} · ${time}` : service}
      leading={<ServiceLogo service={{ slug: provider, name: service, source }} size={20} />}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  // The last row is cut in its middle: that tells of others below.
  list: { maxHeight: 186, flexGrow: 0 },
});
