import { useTextParams } from '@/shell/navigation/use-text-params';

/** With these the screens are the scenario guide, which a user opens at any time. */
export const MANUAL_PARAMS = { manual: '1' } as const;

export const useManualEntry = () => useTextParams<{ manual?: string }>().manual === MANUAL_PARAMS.manual;
