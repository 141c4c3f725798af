import { useEffectEvent, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { signsIn } from '../sign-in-address';
import { createPagePresses } from './page-presses';
import type { WebPageProps } from './web-page';

type Page = Window & typeof globalThis & { ReactNativeWebView?: { postMessage: (text: string) => void } };

/** A page of another site keeps itself to itself. */
function reach(frame: HTMLIFrameElement | null): Page | undefined {
  try {
    const page = frame?.contentWindow as Page | null | undefined;
    return page?.document ? page : undefined;
  } catch {
    return undefined;
  }
}

const SANDBOX =
  'allow-downloads allow-forms allow-modals allow-popups allow-popups-to-escape-sandbox allow-same-origin allow-scripts';

/** How often to look for the next document, in milliseconds: no browser tells when it has begun. */
const LOOK_MS = 20;

/** Puts the channel into a page of the app's own making, which posts before anybody could have looked. */
const CHANNEL = '<script>ReactNativeWebView = frameElement.channel</script>';
const withChannel = (html: string) => html.replace(/^(\s*<!doctype html>)?/i, (doctype) => doctype + CHANNEL);

/** The answer to the request for a document. */
function statusOf({ performance }: Page): number {
  const [document] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return document?.responseStatus ?? 0;
}

/** A frame that does what a phone's web view does, as far as its page belongs to the same site. */
export function WebPage(props: WebPageProps) {
  const { ref, source, serverUrl, accessibilityLabel, style } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const entered = useRef<Document>(undefined);
  const [presses] = useState(createPagePresses);
  const address = 'uri' in source ? { src: source.uri } : { srcDoc: withChannel(source.html) };

  useImperativeHandle(ref, () => ({ run: (text) => reach(frame.current)?.eval(text) }));

  const post = useEffectEvent((text: string) => props.onMessage?.(text, location.origin));
  const move = useEffectEvent((url: string) => props.onMoved?.(url));
  const noteTouch = useEffectEvent(() => {
    presses.note();
    props.onTouched?.();
  });
  const openWindow = useEffectEvent((url: string) => !signsIn(url, serverUrl) && props.onOpenWindow?.(url));
  const ask = useEffectEvent((event: NavigateEvent) => {
    const { url, sameDocument } = event.destination;
    const { userInitiated: isWanted, downloadRequest: name } = event;
    const navigationType = isWanted ? 'click' : 'other';
    // The browser saves what the page has made itself.
    const isPagesOwn = name !== null && /^(?:blob|data):/.test(url);
    if (signsIn(url, serverUrl)) event.preventDefault();
    else if (sameDocument || event.formData || isPagesOwn) return;
    else if (name !== null && props.onFile) {
      event.preventDefault();
      props.onFile({ url, disposition: name && `filename="${name}"` }, presses.use());
    } else if (props.mayLoad?.({ url, isTopFrame: true, navigationType, isWanted }) === false) event.preventDefault();
  });

  /** Takes part in a document as soon as it is there. Tells whether it is. */
  const enter = useEffectEvent((awaitNext: () => void): boolean => {
    const page = reach(frame.current);
    if (!page || page.location.href === 'about:blank') return false;
    if (page.document === entered.current) return true;
    entered.current = page.document;
    page.ReactNativeWebView = { postMessage: (text) => post(text) };
    page.open = (url) => {
      if (url) openWindow(new URL(url, page.location.href).href);
      return null;
    };
    // The browser has one history for both, and the way back is the client's.
    page.history.pushState = page.history.replaceState;
    // A script can press as well, but only a press by the user is trusted.
    page.addEventListener('click', ({ isTrusted }) => isTrusted && noteTouch(), true);
    // The last to hear of a press: what the page does with it comes first.
    page.addEventListener('click', (event) => {
      const link = (event.target as Element | null)?.closest?.('a');
      if (!link?.href || link.target !== '_blank' || event.defaultPrevented) return;
      event.preventDefault();
      openWindow(link.href);
    });
    page.navigation?.addEventListener('navigate', (event) => ask(event));
    page.navigation?.addEventListener('currententrychange', () => move(page.location.href));
    page.addEventListener('pagehide', awaitNext);
    props.onLoadStart?.(page.location.href);
    if (props.firstScript) page.eval(props.firstScript);
    return true;
  });

  const end = useEffectEvent(() => {
    const page = reach(frame.current);
    const url = page?.location.href ?? 'about:blank';
    if (page && props.script) page.eval(props.script);
    // Where the page asks before it leaves its site, what can't be read is the browser's own page about a failure.
    const isLost = !page && props.mayLoad && 'uri' in source && new URL(source.uri, location.href).origin === origin;
    const status = page && statusOf(page);
    if (isLost) props.onFailed?.({ url });
    else if (status && status >= 400) props.onFailed?.({ url, status });
    props.onLoadEnd?.(url);
    props.onMoved?.(url);
  });

  useLayoutEffect(() => {
    const element = frame.current!;
    Object.assign(element, { channel: { postMessage: (text: string) => post(text) } });
    let timer: ReturnType<typeof setInterval>;
    const awaitNext = () => {
      clearInterval(timer);
      timer = setInterval(() => enter(awaitNext) && clearInterval(timer), LOOK_MS);
    };
    const onLoad = () => {
      enter(awaitNext);
      clearInterval(timer);
      end();
    };
    awaitNext();
    element.addEventListener('load', onLoad);
    return () => {
      element.removeEventListener('load', onLoad);
      clearInterval(timer);
    };
  }, []);

  return (
    <iframe
      ref={frame}
      {...address}
      title={accessibilityLabel}
      allow="autoplay; clipboard-write; fullscreen"
      // All but to put another page in the place of the client, which a press anywhere in a frame allows.
      sandbox={SANDBOX}
      style={{ border: 0, flex: 1, ...(StyleSheet.flatten(style) as object) }}
    />
  );
}
