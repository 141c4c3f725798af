import { requireOptionalNativeModule } from 'expo';

interface IPageGuard {
  deleteStorageAsync: () => Promise<void>;
}

/** Deletes what the web pages inside the app have stored on the device. Their cookies are those of the client and stay. */
export const deletePageStorage = () =>
  requireOptionalNativeModule<IPageGuard>('PageGuard')
    ?.deleteStorageAsync()
    .catch(() => console.warn('[webshell] storage of the pages not deleted'));
