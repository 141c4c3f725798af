import type { en } from './en';
import type { ownTexts } from './own-texts';

declare module 'i18next' {
  interface CustomTypeOptions {
    resources: { translation: typeof en & typeof ownTexts.en };
  }
}
