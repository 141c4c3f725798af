import { useLayoutClass } from '@/ui/layout';
import { spacing } from '@/ui/theme';

/** The room beside the conversation. */
export const useSidePadding = () => (useLayoutClass() === 'regular' ? spacing.xl : spacing.lg);
