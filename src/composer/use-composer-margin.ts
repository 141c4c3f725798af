import { useLayoutClass } from '@/ui/layout';
import { spacing } from '@/ui/theme';

/** The room beside the composer's box, and beside what stands on top of it. */
export const useComposerMargin = () => (useLayoutClass() === 'regular' ? spacing.xl : spacing.md);
