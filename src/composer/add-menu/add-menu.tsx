import { useTranslation } from 'react-i18next';

import { showAlert } from '@/device/alert';
import { getErrorMessage } from '@/shell/error-message';
import { useAfterSheetClosed } from '@/ui/sheets/sheet';

import { attachFiles } from '../attach-files';
import { pickDocuments, pickFromLibrary, takePhoto } from '../attachments/pick-files';
import { addChips, type ComposerDraft } from '../drafts/composer-draft';
import type { ComposerPick } from '../marker/composer-token';
import { withoutMentionChar } from '../marker/mention-trigger';
import { MentionSheet } from '../mention/mention-sheet';
import type { OpenSheet } from '../open-sheet';
import { chipForPick } from '../pick-chip';
import { type AddMenuAction, AddMenuSheet } from './add-menu-sheet';
import { useClearChat } from './use-clear-chat';

interface AddMenuProps {
  baseId: string;
  draft: ComposerDraft;
  sheet?: OpenSheet;
  onSheet: (sheet?: OpenSheet) => void;
  focusInput: () => void;
  /** A reply runs or messages wait. */
  busy: boolean;
  onClear?: () => Promise<unknown>;
}

/** The sheets behind the add button and a typed "@", and what they do with the draft. */
export function AddMenu({ baseId, draft, sheet, onSheet, focusInput, busy, onClear }: AddMenuProps) {
  const { t } = useTranslation();
  const close = () => onSheet(undefined);
  // Neither a system picker nor another sheet opens over one that is still closing.
  const { runAfterClose, onClosed } = useAfterSheetClosed(close);
  const clearChat = useClearChat(busy, onClear);

  const perform = async (action: AddMenuAction) => {
    if (action === 'clear') return clearChat();
    if (action === 'mention') return onSheet({ name: action });
    const pickFiles = { photo: takePhoto, library: pickFromLibrary, document: pickDocuments }[action];
    try {
      attachFiles(draft, await pickFiles(), baseId);
    } catch (error) {
      showAlert(t('common.error'), getErrorMessage(error));
    }
  };

  const typedAt = sheet?.typedAt;
  const isTyped = typedAt !== undefined;
  const removeTypedMark = () => isTyped && draft.setState(({ text }) => ({ text: withoutMentionChar(text, typedAt) }));

  const addPick = (pick: ComposerPick) => {
    removeTypedMark();
    addChips(draft, chipForPick(pick));
    runAfterClose(focusInput);
  };

  return (
    <>
      <AddMenuSheet
        visible={sheet?.name === 'add'}
        onClose={close}
        onClosed={onClosed}
        clearable={onClear !== undefined}
        onAction={(action) => runAfterClose(() => void perform(action))}
      />
      <MentionSheet
        visible={sheet?.name === 'mention'}
        baseId={baseId}
        searches={isTyped}
        onClose={() => {
          removeTypedMark();
          if (isTyped) runAfterClose(focusInput);
          else close();
        }}
        onClosed={onClosed}
        onPick={addPick}
      />
    </>
  );
}
