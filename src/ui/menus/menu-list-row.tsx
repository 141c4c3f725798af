import { DetailsMenu } from './details-menu';
import type { DetailsItem } from './details-popup';
import { Icon } from '../icons/icon';
import type { IconName } from '../icons/icon-names';
import { ListRow, ListValue } from '../lists/list-row';
import { useTheme } from '../theme';

interface MenuListRowProps {
  title: string;
  icon: IconName;
  /** The choices. */
  items: DetailsItem[];
  selectedId?: string;
  onSelect: (id: string) => void;
  accessibilityHint?: string;
}

/** A row that shows a choice and opens the list of what can be chosen. */
export function MenuListRow({ title, icon, items, selectedId, onSelect, accessibilityHint }: MenuListRowProps) {
  const { colors } = useTheme();
  const value = items.find(({ id }) => id === selectedId)?.title;
  return (
    <DetailsMenu
      items={items}
      selectedId={selectedId}
      onSelect={onSelect}
      accessibilityLabel={value ? `${title}, ${value}` : title}
      accessibilityHint={accessibilityHint}
    >
      <ListRow
        accessible={false}
        title={title}
        numberOfLines={2}
        leading={<Icon name={icon} size={20} color={colors.textSecondary} />}
        trailing={
          <>
            {value && <ListValue text={value} />}
            <Icon name="chevronDown" size={16} color={colors.muted} />
          </>
        }
      />
    </DetailsMenu>
  );
}
