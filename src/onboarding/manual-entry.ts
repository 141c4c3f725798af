import { useTextParams } from '@/shell/navigation/use-text-params';

/** Parameters that turn the onboarding screens into the scenario guide, which a user can open at any time. */
export const MANUAL_PARAMS = { manual: '1' } as const;

export const useManualEntry = () => useTextParams<{ manual?: string }>().manual === MANUAL_PARAMS.manual;
