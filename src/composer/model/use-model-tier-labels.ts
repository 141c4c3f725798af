import { useTranslation } from 'react-i18next';

export function useModelTierLabels() {
  const { t } = useTranslation();
  return {
    labels: {
      xl: t('composer.modelTier.xl.label'),
      lg: t('composer.modelTier.lg.label'),
      md: t('composer.modelTier.md.label'),
      sm: t('composer.modelTier.sm.label'),
    },
    descriptions: {
      xl: t('composer.modelTier.xl.description'),
      lg: t('composer.modelTier.lg.description'),
      md: t('composer.modelTier.md.description'),
      sm: t('composer.modelTier.sm.description'),
    },
  };
}
