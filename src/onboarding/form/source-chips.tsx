import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { type ConnectableService, findService } from '@/chat-core/connectors/connectable-service';
import { skillSlugOf } from '@/composer/skills/connector-skills';
import { ConnectorsSheet } from '@/composer/skills/connectors-sheet';
import { useConnectableServices } from '@/connectors/connectable-services';
import { ServiceLogo } from '@/connectors/service-logo';
import { useConnectService } from '@/connectors/use-connect-service';
import { SeriesContext } from '@/device/double-tap';
import { alertFailure } from '@/shell/alert-failure';
import { Icon } from '@/ui/icons/icon';
import type { IconName } from '@/ui/icons/icon-names';
import { LoadingIndicator } from '@/ui/loading-indicator';
import { fontSize, useTheme } from '@/ui/theme';

import { ChipRow, ChoiceChip } from './choice-chip';
import { isSameApp, moreAppsLabel } from './chosen-apps';
import type { ScenarioApp } from '../scenarios/scenario-form';
import { type ScenarioSource, SOURCE_SERVICE } from '../scenarios/scenarios';

type Source = keyof typeof SOURCE_SERVICE;

const ICONS: Record<Source, IconName> = { gmail: 'mail', email: 'mail', sheets: 'table' };
const SOURCES = Object.keys(SOURCE_SERVICE) as Source[];

interface SourceChipsProps {
  sources: ScenarioSource[];
  apps: ScenarioApp[];
  disabled: boolean;
  onAdd: (app: ScenarioApp) => void;
  onRemove: (key: string) => void;
  /** Further chips behind those of the apps. */
  children?: ReactNode;
}

/** Where the data of the request comes from: the sources of the scenario, and any other service. */
export function SourceChips({ sources, apps, disabled, onAdd, onRemove, children }: SourceChipsProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { services, isReady, refetch } = useConnectableServices(true);
  const { connect, connecting } = useConnectService();
  const [showsAll, setShowsAll] = useState(false);

  const own = sources.filter((source) => source !== 'tools');
  const others = apps.filter(({ key }) => !own.some((source) => isSameApp(source, key)));
  const known = own.filter((source) => findService(services, SOURCE_SERVICE[source]));
  const moreLabel = isReady && moreAppsLabel(services.length - known.length);
  const unconnected = apps.find(({ skill }) => !skill)?.key;
  const hinted = SOURCES.find((source) => source === unconnected);

  const addService = (service: ConnectableService) =>
    onAdd({ key: service.slug, name: service.name, skill: skillSlugOf(service) });

  const connectFirst = async (service: ConnectableService) => {
    if (connecting) return;
    try {
      if ((await connect(service)).connected) addService(service);
      else await refetch();
    } catch (error) {
      alertFailure(error);
    }
  };

  const check = <Icon name="check" size={16} color={colors.text} />;

  const toChip = (source: Source) => {
    const service = findService(services, SOURCE_SERVICE[source]);
    const selected = apps.some(({ key }) => isSameApp(key, source));
    const name = service?.name ?? t(`onboarding.form.sources.${source}`);
    const press = () => {
      if (selected) onRemove(source);
      else if (!service) onAdd({ key: source, name });
      else if (service.isConnected) addService(service);
      else void connectFirst(service);
    };
    const logo = service && <ServiceLogo service={service} size={18} />;
    const isConnecting = service && connecting === service.slug;
    // While one service is being connected, the others have to wait.
    const waits = connecting && !selected && service && !service.isConnected;
    return (
      <ChoiceChip
        key={source}
        label={name}
        leading={isConnecting ? <LoadingIndicator size={18} color={colors.muted} /> : (logo ?? ICONS[source])}
        mark={selected && check}
        selected={selected}
        disabled={disabled || Boolean(waits)}
        onPress={press}
      />
    );
  };

  return (
    <>
      <ChipRow>
        {own.map(toChip)}
        <ChoiceChip
          label={t('common.more')}
          leading="plug"
          mark={moreLabel && <Text style={[styles.count, { color: colors.muted }]}>{moreLabel}</Text>}
          disabled={disabled}
          onPress={() => setShowsAll(true)}
        />
        <SeriesContext value="apps">
          {others.map(({ key, name }) => {
            const service = findService(services, key);
            return (
              <ChoiceChip
                key={key}
                label={name}
                leading={service ? <ServiceLogo service={service} size={18} /> : 'plug'}
                mark={check}
                selected
                disabled={disabled}
                onPress={() => onRemove(key)}
              />
            );
          })}
        </SeriesContext>
        {children}
      </ChipRow>
      {hinted && (
        <Text style={[styles.hint, { color: colors.muted }]}>{t(`onboarding.form.sourceHints.${hinted}`)}</Text>
      )}
      <ConnectorsSheet
        visible={showsAll}
        onClose={() => setShowsAll(false)}
        onPick={(pick) => {
          setShowsAll(false);
          if (pick.kind === 'skill') onAdd({ key: pick.slug, name: pick.label, skill: pick.slug });
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  count: { fontSize: fontSize.caption },
  hint: { fontSize: fontSize.caption },
});
