import { useTranslation } from 'react-i18next';

import { FieldType } from '@/core/fields/field-type';
import { useTableFields } from '@/data/bases/use-table-fields';
import { Icon } from '@/ui/icons/icon';
import type { IconName } from '@/ui/icons/icon-names';
import { ListRow, ListValue } from '@/ui/lists/list-row';
import { MenuListRow } from '@/ui/menus/menu-list-row';
import { useTheme } from '@/ui/theme';

import { SettingsSection } from './settings-section';
import type { LoginSettings } from './use-login-settings';

/** Lets the user choose the table that keeps the users of an app. For a first login the client can also create one. */
export function UserTableSection({ settings }: { settings: LoginSettings }) {
  const { t } = useTranslation();
  const { saved, tables, tableMode, setTableMode, table, setTable } = settings;
  const isExisting = tableMode === 'existing';
  return (
    <SettingsSection title={saved ? t('app.userTable') : undefined} hint={t('app.userTableHint')}>
      {!saved && (
        <MenuListRow
          title={t('app.userTable')}
          icon="people"
          items={[
            { id: 'create', title: t('app.createUserTable') },
            { id: 'existing', title: t('app.useExistingTable') },
          ]}
          selectedId={tableMode}
          onSelect={(id) => setTableMode(id as typeof tableMode)}
          accessibilityHint={t('app.userTableHint')}
        />
      )}
      {isExisting && (
        <ChoiceRow
          title={t('app.selectTable')}
          icon="table"
          query={tables}
          none={t('app.noTables')}
          selectedId={table.userTableId}
          onSelect={(userTableId) => userTableId !== table.userTableId && setTable({ userTableId })}
        />
      )}
      {isExisting && table.userTableId && (
        <EmailFieldRow
          tableId={table.userTableId}
          selectedId={table.emailFieldId}
          onSelect={(emailFieldId) => setTable({ ...table, emailFieldId })}
        />
      )}
    </SettingsSection>
  );
}

interface EmailFieldRowProps {
  tableId: string;
  selectedId?: string;
  onSelect: (id: string) => void;
}

function EmailFieldRow({ tableId, ...choice }: EmailFieldRowProps) {
  const { t } = useTranslation();
  const fields = useTableFields(tableId);
  return (
    <ChoiceRow
      {...choice}
      title={t('app.emailField')}
      icon="mail"
      query={{ ...fields, data: fields.data?.filter(({ type }) => type === FieldType.SingleLineText) }}
      none={t('app.noEmailFields')}
      accessibilityHint={t('app.emailFieldHint')}
    />
  );
}

interface ChoiceRowProps {
  title: string;
  icon: IconName;
  query: { data?: { id: string; name: string }[]; isLoading: boolean; isError: boolean; refetch: () => unknown };
  /** The text for an empty list. */
  none: string;
  selectedId?: string;
  onSelect: (id: string) => void;
  accessibilityHint?: string;
}

function ChoiceRow({ query: { data, isLoading, isError, refetch }, none, ...row }: ChoiceRowProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  if (data?.length) return <MenuListRow {...row} items={data.map(({ id, name }) => ({ id, title: name }))} />;
  const value = isLoading ? t('common.loading') : isError ? t('common.retry') : none;
  return (
    <ListRow
      title={row.title}
      leading={<Icon name={row.icon} size={20} color={colors.textSecondary} />}
      trailing={<ListValue text={value} />}
      onPress={isError ? () => void refetch() : undefined}
    />
  );
}
