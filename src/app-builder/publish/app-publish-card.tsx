import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleX from 'lucide-react-native/icons/circle-x';
import Info from 'lucide-react-native/icons/info';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Button } from '@/ui/button';
import { LoadingIndicator } from '@/ui/loading-indicator';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';
import { withAlpha } from '@/ui/with-alpha';

import { type Notice, publishFacts, publishNotice, type PublishSituation } from './publish-notice';
import { publishKind } from './publish-rules';

const ICON = 18;
const TINT = 0.12;

interface AppPublishCardProps extends PublishSituation {
  onPublish: () => void;
}

/** Says whether the published app is up to date, and publishes it. */
export function AppPublishCard({ onPublish, ...situation }: AppPublishCardProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { app, canUpdate, generating, status } = situation;
  const facts = publishFacts(situation);
  const kind = publishKind(facts);
  const notice = publishNotice(situation, t);
  const failed = status === 'failed';
  const offersPublish =
    canUpdate && !generating && app.version > 0 && (failed || (status === 'idle' && kind !== undefined));

  return (
    <View style={[styles.card, { backgroundColor: colors.card }]}>
      <View style={styles.heading}>
        <Text role="heading" numberOfLines={1} style={[styles.name, { color: colors.text }]}>
          {app.name}
        </Text>
        {facts.publishedVersion ? (
          <PublishBadge text={t('tree.published', { version: facts.publishedVersion })} published />
        ) : (
          canUpdate && !generating && app.version > 0 && <PublishBadge text={t('tree.unpublished')} />
        )}
      </View>
      <Text style={{ color: colors.muted, fontSize: fontSize.caption }}>{t('app.publishHint')}</Text>
      {/* Always there, since screen readers only read out changes in a view that they know already. */}
      <View collapsable={false} aria-live="polite">
        {notice && <PublishNotice {...notice} />}
      </View>
      {offersPublish && (
        <Button
          icon="rocket"
          title={t(failed ? 'common.retry' : `app.${kind ?? 'publish'}`)}
          onPress={() => onPublish()}
          style={styles.below}
        />
      )}
    </View>
  );
}

function PublishBadge({ text, published = false }: { text: string; published?: boolean }) {
  const { colors } = useTheme();
  const look = published
    ? { color: colors.success, backgroundColor: withAlpha(colors.success, TINT) }
    : { color: colors.textSecondary, backgroundColor: colors.surfaceRaised };
  return (
    <Text numberOfLines={1} style={[styles.badge, look]}>
      {text}
    </Text>
  );
}

function PublishNotice({ text, tone, icon }: Notice) {
  const { colors } = useTheme();
  const color = colors[tone];
  return (
    <View style={[styles.notice, styles.below, { backgroundColor: withAlpha(color, TINT) }]}>
      <View style={styles.icon}>
        {icon === 'busy' ? <LoadingIndicator size={14} color={color} /> : <NoticeIcon name={icon} color={color} />}
      </View>
      <Text style={[styles.noticeText, { color }]}>{text}</Text>
    </View>
  );
}

const icons = { done: CircleCheck, failed: CircleX, info: Info, alert: TriangleAlert };

function NoticeIcon({ name, color }: { name: keyof typeof icons; color: string }) {
  const Glyph = icons[name];
  return <Glyph size={ICON} color={color} />;
}

const styles = StyleSheet.create({
  card: { padding: spacing.lg, borderRadius: radius.lg },
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: spacing.sm,
    rowGap: spacing.xxs,
    marginBottom: spacing.xs,
  },
  name: { flexShrink: 1, fontSize: fontSize.title, fontWeight: '600' },
  badge: {
    flexShrink: 0,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xxs,
    borderRadius: radius.sm,
    fontSize: fontSize.caption,
    fontWeight: '600',
    overflow: 'hidden',
  },
  below: { marginTop: spacing.md },
  notice: {
    flexDirection: 'row',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderRadius: radius.md,
  },
  // As high as a line of the text.
  icon: { width: ICON, height: 20, alignItems: 'center', justifyContent: 'center' },
  noticeText: { flex: 1, fontSize: fontSize.small, lineHeight: 20 },
});
