import { useTranslation } from 'react-i18next';

import type { ToolRowInfo } from '@/chat-core/timeline/tool-row';
import { describeToolBody } from '@/chat-core/tool-rows/tool-body';
import { useToolRowState } from '@/chat-core/tool-rows/use-tool-row-state';
import { PlainWords, wordsLook } from '@/device/views/plain';
import { Collapsible } from '@/ui/collapsible';
import { looksOf } from '@/ui/looks-of';

import { ToolDetail } from './tool-detail';
import { ToolRowHeader } from './tool-row-header';
import { ToolStatusMark } from './tool-status-mark';
import { describeToolTitle } from './tool-title';
import { AppearingView } from '../rows/appearing-view';

const useSubtitleLook = looksOf(({ muted }) => wordsLook({ color: muted }));

/** One call of the agent, in a line that opens to show what it did. */
export function ToolRow({ tool }: { tool: ToolRowInfo }) {
  const { t } = useTranslation();
  const subtitleLook = useSubtitleLook();
  const { open, toggle } = useToolRowState(tool.status);
  const { icon, title, subtitle } = describeToolTitle(tool, t);
  const body = describeToolBody(tool);
  const press = body.kind === 'none' ? undefined : { open, onPress: toggle };
  return (
    <AppearingView>
      <ToolRowHeader icon={icon} status={<ToolStatusMark status={tool.status} />} {...press}>
        {title}
        {subtitle ? <PlainWords {...subtitleLook}>{` ${subtitle}`}</PlainWords> : null}
      </ToolRowHeader>
      <Collapsible open={open}>
        <ToolDetail body={body} isAborted={tool.isAborted} running={tool.status === 'running'} />
      </Collapsible>
    </AppearingView>
  );
}
