import { useQueryClient } from '@tanstack/react-query';
import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';

import { updateUserLang } from '@/api/user/update-user-lang';
import { LANGUAGE_NAMES, SUPPORTED_LANGUAGES } from '@/shell/i18n/languages';
import { inTurn } from '@/shell/in-turn';
import { usePrefs } from '@/shell/prefs';
import { queryKeys } from '@/shell/queries/query-keys';
import { ListRow } from '@/ui/lists/list-row';
import { Sheet } from '@/ui/sheets/sheet';

const LANGUAGES = ['system', ...SUPPORTED_LANGUAGES] as const;
type Language = (typeof LANGUAGES)[number];

/** What the user's choice of a language is called. */
export function useLanguageName() {
  const { t } = useTranslation();
  return (language: Language) =>
    language === 'system' ? t('settings.languageOption.system') : LANGUAGE_NAMES[language];
}

export function LanguageSheet({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { t } = useTranslation();
  const cache = useQueryClient();
  const nameOf = useLanguageName();
  const current = usePrefs((prefs) => prefs.language);
  const setLanguage = usePrefs((prefs) => prefs.setLanguage);

  const choose = (language: Language) => {
    setLanguage(language);
    onClose();
    // It only decides what the server writes to the user from now on.
    void inTurn('language', async () => updateUserLang({ lang: language === 'system' ? '' : language })).catch(
      () => {},
    );
    // The server wrote these cards, and what each would ask the agent, in the former language.
    if (language !== current) void cache.resetQueries({ queryKey: queryKeys.chatStartersAll });
  };
  return (
    <Sheet visible={visible} title={t('settings.language')} onClose={onClose}>
      <ScrollView>
        {LANGUAGES.map((language) => (
          <ListRow
            key={language}
            title={nameOf(language)}
            selected={language === current}
            onPress={() => choose(language)}
          />
        ))}
      </ScrollView>
    </Sheet>
  );
}
