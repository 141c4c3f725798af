import { tellFailure } from '@/shell/alert-failure';
import { i18n } from '@/shell/i18n/i18n';
import { createLimiter } from '@/shell/queries/limiter';
import { sessionSignal } from '@/shell/session/session-signal';

import type { PickedFile } from './pick-files';
import { uploadChatFile } from './upload-chat-file';
import { addChips, type ComposerDraft } from '../drafts/composer-draft';
import type { ComposerAttachment } from '../marker/composer-token';

/**
 * A phone sends five requests to a server at a time. Uploads take three of them and leave two for what the user does
 * meanwhile.
 */
const limitUploads = createLimiter(3);

/** Shows the files as chips at once and uploads them side by side. */
export function attachFiles(draft: ComposerDraft, files: PickedFile[], baseId: string) {
  const now = Date.now();
  const chips = files.map(({ uri, name, mimeType }): ComposerAttachment => {
    return { key: `${uri}-${now}`, kind: 'attachment', name, uri, mimeType, status: 'uploading' };
  });
  addChips(draft, ...chips);
  const session = sessionSignal();

  chips.forEach(async (chip, index) => {
    const isKept = () => !session.aborted && draft.getState().tokens.includes(chip);
    const finish = (change: Partial<ComposerAttachment>) =>
      draft.setState(({ tokens }) => ({
        tokens: tokens.map((token) => (token === chip ? { ...chip, ...change } : token)),
      }));
    const upload = async () => {
      if (!isKept()) return undefined;
      const removal = new AbortController();
      const stopWatching = draft.subscribe(() => isKept() || removal.abort());
      return uploadChatFile(files[index], baseId, sessionSignal(removal.signal)).finally(stopWatching);
    };
    try {
      const ref = await limitUploads(upload);
      if (ref) finish({ status: 'done', ref });
    } catch (error) {
      // The user has removed the chip or signed out, so nobody waits for the upload any more.
      if (!isKept()) return;
      finish({ status: 'failed' });
      tellFailure(i18n.t('composer.uploadFailed'), error);
    }
  });
}
