import type { ChatPlatform, Unsubscribe } from './chat-platform';

/**
 * The platform that the host gave last, for it may make a new one on every render. Whoever listens here goes on listening, and
 * hears what the new one says otherwise.
 */
export class HostPlatform implements ChatPlatform {
  private readonly moves = new Set<(former: ChatPlatform) => void>();

  constructor(private latest: ChatPlatform) {}

  switchTo(platform: ChatPlatform): void {
    const former = this.latest;
    if (platform === former) return;
    this.latest = platform;
    this.moves.forEach((move) => move(former));
  }

  isVisible = (): boolean => this.latest.isVisible();
  isOnline = (): boolean => this.latest.isOnline();
  notifyPeers = (chatId: string): void => this.latest.notifyPeers(chatId);

  onVisibilityChange = (callback: (visible: boolean) => void): Unsubscribe =>
    this.listen(
      (platform) => platform.onVisibilityChange(callback),
      (former) => this.isVisible() !== former.isVisible() && callback(this.isVisible()),
    );

  onOnlineChange = (callback: (online: boolean) => void): Unsubscribe =>
    this.listen(
      (platform) => platform.onOnlineChange(callback),
      (former) => this.isOnline() !== former.isOnline() && callback(this.isOnline()),
    );

  onFocus = (callback: () => void): Unsubscribe => this.listen((platform) => platform.onFocus(callback));

  onPeersNotify = (chatId: string, callback: () => void): Unsubscribe =>
    this.listen((platform) => platform.onPeersNotify(chatId, callback));

  private listen(
    subscribe: (platform: ChatPlatform) => Unsubscribe,
    tellChange?: (former: ChatPlatform) => void,
  ): Unsubscribe {
    let unsubscribe = subscribe(this.latest);
    const move = (former: ChatPlatform) => {
      unsubscribe();
      unsubscribe = subscribe(this.latest);
      tellChange?.(former);
    };
    this.moves.add(move);
    return () => {
      this.moves.delete(move);
      unsubscribe();
    };
  }
}
