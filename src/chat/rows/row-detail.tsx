import { createContext, type ReactNode, useState } from 'react';

import { useAdaptiveRender } from '@/device/views/long-list';

/** Whether a row shows what it has beside its text. The room for it is there from the beginning. */
export const RowDetailContext = createContext(true);

/** A row that comes into a list that flies past shows its text first, and the rest when the list slows down. */
export function TextFirst({ children }: { children: ReactNode }) {
  const flies = useAdaptiveRender() === 'light';
  const [hasDetail, setHasDetail] = useState(!flies);
  if (!flies && !hasDetail) setHasDetail(true);
  return <RowDetailContext value={hasDetail}>{children}</RowDetailContext>;
}
