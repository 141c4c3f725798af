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

/** Gives the name of a language, or of the choice to follow the system. */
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
    // If this fails, nothing is lost here: the server only uses the language for what it sends to the user later.
    void inTurn('language', async () => updateUserLang({ lang: language === 'system' ? '' : language })).catch(
      () => {},
    );
    // The server has written these cards and their prompts in the former language.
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
