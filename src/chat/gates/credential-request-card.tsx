import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';

import type { IConnectionVo } from '@/api/credential/connection';
import { providerDisplayName } from '@/api/credential/provider-name';
import { CredentialSheet } from '@/connectors/credential-sheet';
import { ServiceLogo } from '@/connectors/service-logo';
import { formatTime } from '@/shell/i18n/format-time';
import { Button } from '@/ui/button';
import { Centered } from '@/ui/centered';
import { Icon } from '@/ui/icons/icon';
import { ListRow } from '@/ui/lists/list-row';
import { TextField } from '@/ui/text-field';
import { useTheme } from '@/ui/theme';

import { GateRequest } from './gate-request';
import { type CredentialRequestCardProps, type ShownRequest, useCredentialRequest } from './use-credential-request';

/** Asks for a secret or a connected account that an app, an automation or a routine needs to run. */
export function CredentialRequestCard(props: CredentialRequestCardProps) {
  const request = useCredentialRequest(props);
  const { view, label, provider, recipient, holder, typeNewValue, setTypeNewValue, cancel } = request;
  const { t } = useTranslation();
  const { colors } = useTheme();
  const isRetyping = typeNewValue && view === 'typeSecret';
  return (
    <>
      <GateRequest
        heading={t('chat.credential.title')}
        exit={t(isRetyping ? 'common.back' : 'chat.connect.skip')}
        onExit={() => (isRetyping ? setTypeNewValue(false) : void cancel())}
        submitting={request.submitting}
        logo={
          provider ? (
            <ServiceLogo service={{ slug: provider, name: provider }} size={48} isOffered={request.isOffered} />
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
        reason={request.reason}
        problem={request.isElsewhere ? t('safety.foreignResource') : undefined}
      >
        <CredentialRequestCardContent {...request} />
      </GateRequest>
      <CredentialSheet {...request.sheet} />
    </>
  );
}

function CredentialRequestCardContent(request: ShownRequest) {
  const { loading, failure, retrying, readAgain } = request;
  const { t } = useTranslation();
  if (loading) return <Centered loading />;
  if (!failure) return <Actions {...request} />;
  return <Centered message={failure} actionTitle={t('common.retry')} onAction={readAgain} acting={retrying} />;
}

function Actions(request: ShownRequest) {
  const { holder, holderOther, useOwn, busy, answerWithGrant } = request;
  const { t } = useTranslation();
  return (
    <>
      <OwnActions {...request} />
      {holder && holderOther && !useOwn && (
        <Button
          variant="ghost"
          title={t('chat.credential.useTheirs', { name: holder.owner.name })}
          disabled={busy}
          onPress={() => void answerWithGrant(holder)}
        />
      )}
    </>
  );
}

/** What the user can do with credentials of their own. */
function OwnActions(request: ShownRequest) {
  const { view, label, mode, holder, mySecret, connections, busy, submitting, value, bind } = request;
  const { t } = useTranslation();
  const grantButton = (id: string, name = '') => (
    <Button
      // Where the name is missing, the text keeps the blanks on both sides of it.
      title={t(`chat.credential.${mode}Mine`, { name }).replace(/ +/g, ' ').trim()}
      loading={submitting}
      disabled={busy}
      onPress={() => void bind(id)}
    />
  );

  switch (view) {
    case 'typeSecret':
      return (
        <>
          <TextField
            aria-label={t('chat.credential.secretPlaceholder', { alias: label })}
            placeholder={t('chat.credential.secretPlaceholder', { alias: label })}
            value={value}
            onChangeText={request.setValue}
            secureTextEntry
            autoCapitalize="none"
            autoCorrect={false}
            autoComplete="off"
          />
          <Button
            title={t('chat.credential.save')}
            loading={submitting}
            disabled={busy || !value.trim()}
            onPress={() => void request.saveSecret()}
          />
        </>
      );
    case 'mine':
      return (
        <Button
          title={t('chat.credential.useIt')}
          loading={submitting}
          disabled={busy}
          onPress={() => holder && void request.answerWithGrant(holder)}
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
            onPress={() => request.setTypeNewValue(true)}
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
              onPress={() => !busy && void bind(connection.id)}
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
          onPress={() => void request.connect()}
        />
      );
  }
}

interface AccountRowProps {
  connection: IConnectionVo;
  /** Another account has the same name: the row also says when this account was connected. */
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
  // So high that the last visible row is cut in its middle, which shows that more rows follow.
  list: { maxHeight: 186, flexGrow: 0 },
});
