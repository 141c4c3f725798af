import { requireOptionalNativeModule } from 'expo';
import { type TurboModule, TurboModuleRegistry } from 'react-native';

interface PageGuard {
  deleteStorageAsync: () => Promise<void>;
}

/** Deletes what the web pages inside the app have stored on the device, but for their cookies. */
export const deletePageStorage = () =>
  requireOptionalNativeModule<PageGuard>('PageGuard')
    ?.deleteStorageAsync()
    .catch(() => console.warn('[webshell] storage of the pages not deleted'));

/**
 * Whether a page in the app can sign in somebody else at any time, for example by loading a picture. On a phone, `PageGuard`
 * refuses that.
 */
export const CAN_PAGES_SIGN_IN: boolean = false;

interface Networking extends TurboModule {
  clearCookies: (onEnd: (cleared: boolean) => void) => void;
}

/** The pages inside the app, published apps among them, share their cookies with the client: the session is in there, too. */
export const deleteCookies = () => TurboModuleRegistry.get<Networking>('Networking')?.clearCookies(() => {});
