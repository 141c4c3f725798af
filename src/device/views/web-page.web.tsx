import { useEffectEvent, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';

import type { IWebPageProps } from './web-page';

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

/** How often to look for the next document, in milliseconds: no browser tells when it has begun. */
const LOOK_MS = 20;

/** Puts the channel into a page of the app's own making, which posts before anybody could have looked. */
const CHANNEL = '<script>ReactNativeWebView = frameElement.channel</script>';
const withChannel = (html: string) => html.replace(/^(\s*<!doctype html>)?/i, (doctype) => doctype + CHANNEL);

/** A frame that does what a phone's web view does, as far as its page belongs to the same site. */
export function WebPage(props: IWebPageProps) {
  const { ref, source, accessibilityLabel, style } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const entered = useRef<Document>(undefined);
  const moved = useRef<string>(undefined);
  const address = 'uri' in source ? { src: source.uri } : { srcDoc: withChannel(source.html) };

  useImperativeHandle(ref, () => ({
    run: (text) => reach(frame.current)?.eval(text),
    reload: () => reach(frame.current)?.location.reload(),
  }));

  const post = useEffectEvent((text: string) => props.onMessage?.(text));
  const follow = useEffectEvent((event: MouseEvent) => {
    const link = (event.target as Element | null)?.closest?.('a');
    if (!link?.href || event.defaultPrevented || link.hash === link.getAttribute('href')) return;
    const { href: url } = link;
    if (link.target === '_blank' && props.onOpenWindow) {
      event.preventDefault();
      props.onOpenWindow(url);
    } else if (props.mayLoad?.({ url, isTopFrame: true, navigationType: 'click' }) === false) event.preventDefault();
  });

  /** Takes part in a document as soon as it is there. */
  const enter = useEffectEvent(() => {
    const page = reach(frame.current);
    if (!page || page.document === entered.current || page.location.href === 'about:blank') return;
    entered.current = page.document;
    page.ReactNativeWebView = { postMessage: (text) => post(text) };
    page.open = (url) => {
      if (url) props.onOpenWindow?.(new URL(url, page.location.href).href);
      return null;
    };
    // The last to hear of a press: what the page does with it comes first.
    page.addEventListener('click', (event) => follow(event));
    props.onLoadStart?.(page.location.href);
    if (props.firstScript) page.eval(props.firstScript);
  });

  const watch = useEffectEvent(() => {
    enter();
    const url = reach(frame.current)?.location.href;
    if (url && url !== 'about:blank' && url !== moved.current) {
      moved.current = url;
      props.onMoved?.(url);
    }
  });
  const end = useEffectEvent(() => {
    enter();
    const page = reach(frame.current);
    if (page && props.script) page.eval(props.script);
    props.onLoadEnd?.(page?.location.href ?? ('uri' in source ? source.uri : 'about:srcdoc'));
  });

  useLayoutEffect(() => {
    const element = frame.current!;
    Object.assign(element, { channel: { postMessage: (text: string) => post(text) } });
    const onLoad = () => end();
    element.addEventListener('load', onLoad);
    const timer = setInterval(() => watch(), LOOK_MS);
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
      style={{ border: 0, flex: 1, ...(StyleSheet.flatten(style) as object) }}
    />
  );
}
