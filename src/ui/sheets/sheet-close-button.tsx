import { useTranslation } from 'react-i18next';

import { IconButton } from '../icons/icon-button';

interface SheetCloseButtonProps {
  onPress: () => void;
  disabled?: boolean;
}

/** For the end of a sheet's title, where the sheet has no grabber. */
export function SheetCloseButton({ onPress, disabled }: SheetCloseButtonProps) {
  const { t } = useTranslation();
  return (
    <IconButton
      name="close"
      size={18}
      frame={36}
      surface="glass"
      accessibilityLabel={t('common.close')}
      disabled={disabled}
      onPress={onPress}
    />
  );
}
