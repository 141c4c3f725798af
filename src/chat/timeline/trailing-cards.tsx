import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import { resourceOperationPath } from '@/chat-core/resource-changes/resource-operation-path';
import type { ResourceCards } from '@/chat-core/timeline/resource-cards';
import { Pressable } from '@/device/views/pressable';
import { Button } from '@/ui/button';
import { Icon } from '@/ui/icons/icon';
import type { IconName } from '@/ui/icons/icon-names';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { BaseNodeIcon } from '../cards/base-node-icon';

interface CardProps {
  title: string;
  /** The page that the card opens. */
  path?: string;
  onOpenPath?: (path: string) => void;
}

function AppResultCard({ title, status, path, onOpenPath }: CardProps & { status: string }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View style={[styles.card, { borderColor: colors.border }]}>
      <View accessible aria-label={`${title}, ${status}`} style={styles.head}>
        <BaseNodeIcon resourceType={BaseNodeResourceType.App} size={20} color={colors.text} />
        <Text numberOfLines={2} style={[styles.appName, { color: colors.text }]}>
          {title}
        </Text>
        <Text numberOfLines={2} style={[styles.status, { color: colors.textSecondary }]}>
          {status}
        </Text>
      </View>
      <Button
        size="sm"
        title={t('app.viewApp')}
        disabled={!path || !onOpenPath}
        onPress={() => path && onOpenPath?.(path)}
      />
    </View>
  );
}

function CardRow({ icon, title, subtitle, path, onOpenPath }: CardProps & { icon: IconName; subtitle?: string }) {
  const { colors } = useTheme();
  const disabled = !path || !onOpenPath;
  return (
    <Pressable
      role="button"
      aria-label={title}
      disabled={disabled}
      onPress={() => path && onOpenPath?.(path)}
      style={({ pressed }) => [
        styles.card,
        styles.head,
        { borderColor: colors.border },
        pressed && { backgroundColor: colors.surfaceRaised },
      ]}
    >
      <Icon name={icon} size={20} color={colors.textSecondary} />
      <View style={{ flex: 1 }}>
        <Text numberOfLines={1} style={[styles.title, { color: colors.text }]}>
          {title}
        </Text>
        {subtitle && (
          <Text numberOfLines={1} style={{ color: colors.muted, fontSize: fontSize.caption }}>
            {subtitle}
          </Text>
        )}
      </View>
      {!disabled && <Icon name="chevronRight" size={14} color={colors.muted} />}
    </Pressable>
  );
}

interface TrailingCardsProps {
  timeline: Pick<ResourceCards, 'appCards' | 'artifactCards'>;
  onOpenPath?: (path: string) => void;
}

/** The apps and documents that a reply made. */
export function TrailingCards(props: TrailingCardsProps) {
  const { appCards, artifactCards } = props.timeline;
  return appCards.length + artifactCards.length > 0 && <Cards {...props} />;
}

function Cards({ timeline: { appCards, artifactCards }, onOpenPath }: TrailingCardsProps) {
  const { t } = useTranslation();
  return (
    <View style={{ gap: spacing.sm }}>
      {appCards.map((card) => {
        const publication = card.app?.publication;
        const isDone = publication === 'published' || publication === 'unpublished';
        return (
          <AppResultCard
            key={card.resourceId}
            title={card.name || t('chat.changes.types.app')}
            status={isDone ? t(`chat.changes.publication.${publication}`) : t(`chat.changes.${card.action}`)}
            path={resourceOperationPath(card)}
            onOpenPath={onOpenPath}
          />
        );
      })}
      {artifactCards.map(({ data: { artifactId, name, version } }) => (
        <CardRow
          key={artifactId}
          icon="doc"
          title={name}
          subtitle={`v${version}`}
          path={`/artifact/${artifactId}`}
          onOpenPath={onOpenPath}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: spacing.md, borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.lg, gap: spacing.md },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  appName: { flex: 1, fontSize: fontSize.small, fontWeight: '600' },
  status: { maxWidth: '45%', fontSize: fontSize.caption },
  title: { fontSize: fontSize.small, fontWeight: '600' },
});
