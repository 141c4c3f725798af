import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { NameLine } from '@/device/views/name-line';
import { Button } from '@/ui/button';
import { Icon } from '@/ui/icons/icon';
import { LoadingIndicator } from '@/ui/loading-indicator';
import { Picture } from '@/ui/picture';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { type PickedIcon, pickIconFile, pickIconPhoto } from './site-icon';

const SIZE = 56;
const PREVIEWED = ['image/png', 'image/jpeg', 'image/webp'];

interface SiteIconFieldProps {
  /** The address of the icon that the site has now. */
  current?: string;
  isDefault: boolean;
  /** The icon that the user has picked. Null stands for the default icon. */
  icon?: PickedIcon | null;
  /** The user is picking an icon, or the phone still copies it. */
  isPicking: boolean;
  onPick: (pick: () => Promise<PickedIcon | undefined>) => void;
  onReset: () => void;
}

export function SiteIconField({ current, isDefault, icon, isPicking, onPick, onReset }: SiteIconFieldProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View style={styles.field}>
      <View style={styles.row}>
        <View style={[styles.preview, { borderColor: colors.border, backgroundColor: colors.surface }]}>
          {isPicking ? <LoadingIndicator size={20} color={colors.muted} /> : <Preview current={current} icon={icon} />}
        </View>
        <View style={styles.texts}>
          <Text style={{ color: colors.text, fontSize: fontSize.body }}>{t('app.favicon')}</Text>
          <NameLine style={{ color: colors.muted, fontSize: fontSize.caption }}>
            {icon?.name ?? t('app.faviconHint')}
          </NameLine>
        </View>
      </View>
      <View style={styles.actions}>
        <Button
          size="sm"
          variant="secondary"
          icon="image"
          title={t('app.chooseImage')}
          disabled={isPicking}
          onPress={() => onPick(pickIconPhoto)}
        />
        <Button
          size="sm"
          variant="secondary"
          icon="folder"
          title={t('app.chooseFile')}
          disabled={isPicking}
          onPress={() => onPick(pickIconFile)}
        />
        {(icon || (icon === undefined && !isDefault)) && (
          <Button size="sm" variant="danger" title={t('app.resetIcon')} disabled={isPicking} onPress={onReset} />
        )}
      </View>
    </View>
  );
}

function Preview({ current, icon }: Pick<SiteIconFieldProps, 'current' | 'icon'>) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const doc = <Icon name="doc" size={26} color={colors.muted} />;
  if (icon && !PREVIEWED.includes(icon.mimeType)) return doc;
  const source = icon ? `data:${icon.mimeType};base64,${icon.content}` : icon === undefined && current;
  if (source) {
    return (
      <Picture
        source={source}
        fallback={doc}
        alt={t('app.favicon')}
        contentFit="contain"
        style={StyleSheet.absoluteFill}
      />
    );
  }
  return <Icon name="app" size={26} color={colors.muted} />;
}

const styles = StyleSheet.create({
  field: { gap: spacing.md },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  preview: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
    overflow: 'hidden',
  },
  texts: { flex: 1, gap: spacing.xxs },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
