import { requireOptionalNativeModule } from 'expo';
import { type TurboModule, TurboModuleRegistry } from 'react-native';

interface PageGuard {
  deleteStorageAsync: () => Promise<void>;
  readCookies: (address: string) => string | null;
}

/** Deletes what the web pages inside the app have stored on the device, but for their cookies. */
export const deletePageStorage = () =>
  requireOptionalNativeModule<PageGuard>('PageGuard')
    ?.deleteStorageAsync()
    .catch(() => console.warn('[webshell] storage of the pages not deleted'));

/** Whether the client sees that a page inside the app has changed the cookies, and so may have signed in somebody else. */
export const SHOWS_COOKIES: boolean = true;

/** All cookies for an address, the session among them, or nothing where they can't be read. */
export const readCookies = (address: string): string | undefined =>
  requireOptionalNativeModule<PageGuard>('PageGuard')?.readCookies(address) || undefined;

interface Networking extends TurboModule {
  clearCookies: (onEnd: (cleared: boolean) => void) => void;
}

/** The pages inside the app, published apps among them, share their cookies with the client: the session is in there, too. */
export const deleteCookies = () => TurboModuleRegistry.get<Networking>('Networking')?.clearCookies(() => {});
