import { ar } from './ar';
import { de } from './de';
import { en } from './en';
import { es } from './es';
import { fr } from './fr';
import { he } from './he';
import { it } from './it';
import { ja } from './ja';
import { ru } from './ru';
import { tr } from './tr';
import { uk } from './uk';
import { zh } from './zh';

export interface SceneTexts {
  /** What a screen reader calls the card. */
  name: string;
  title: readonly [string, string];
  feature: string;
  body: string;
  handoff: string;
  /** What the artwork shows, in words. */
  alt: string;
}

type Three = readonly [string, string, string];

export interface TourTexts {
  scenes: readonly [SceneTexts, SceneTexts, SceneTexts, SceneTexts];
  /** What stands inside the artwork. */
  art: {
    context: { heading: string; footer: string };
    watch: { core: string; days: Three; report: string; live: string; signals: Three; captured: string };
    progress: { takeaways: string; nextActions: string; reminder: string };
    apps: Record<
      | 'dashboard'
      | 'thisMonth'
      | 'revenue'
      | 'orders'
      | 'customers'
      | 'performance'
      | 'legendRevenue'
      | 'channels'
      | 'trendAlt'
      | 'workflow'
      | 'live'
      | 'schedule'
      | 'aiTask'
      | 'notify'
      | 'quote'
      | 'quantity'
      | 'unitPrice'
      | 'calculate'
      | 'total'
      | 'project'
      | 'tasks'
      | 'timeline'
      | 'files'
      | 'scope'
      | 'inProgress'
      | 'review'
      | 'pending',
      string
    >;
    portraitAlt: string;
  };
  controls: { region: string; progress: string; next: string; signIn: string; continue: string; done: string };
}

const TEXTS = { en, zh, fr, de, es, it, ja, ru, uk, tr, ar, he } satisfies Record<string, TourTexts>;

export type TourLanguage = keyof typeof TEXTS;

/** "zh-Hans" is Chinese; a language that the tour does not speak is English. */
export function languageOf(locale: string): TourLanguage {
  const [code] = locale.toLowerCase().split(/[-_]/);
  return (Object.keys(TEXTS) as TourLanguage[]).find((language) => language === code) ?? 'en';
}

export const textsOf = (language: TourLanguage): TourTexts => TEXTS[language];

export const isRightToLeft = (language: TourLanguage) => language === 'ar' || language === 'he';
