import { createContext, type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

// What only another platform draws. Callers outside this client know these names; on Android they do nothing.

/** Whether the content stands inside a bar that the platform itself draws. */
export const NativeBarContext = createContext(false);

export const useLiquidGlass = () => false;

interface GlassGroupProps {
  spacing?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function GlassGroup({ style, children }: GlassGroupProps) {
  return <View style={style}>{children}</View>;
}

type Part = 'icon' | 'title' | 'state';

/** What each region of the lock screen shows. */
interface Layout {
  banner: Part[];
  compactLeading?: Part[];
  compactTrailing?: Part[];
  minimal?: Part[];
  expandedLeading?: Part[];
  expandedTrailing?: Part[];
}

interface Instance<Props> {
  props: Props;
  update: (props: Props) => void;
  end: () => void;
}

/** A card that follows some work on the lock screen. Android draws none, so one that is started is only kept in mind. */
export function defineLiveActivity<Props>(name: string, layout: Layout) {
  const instances = new Set<Instance<Props>>();
  return {
    name,
    layout,
    getInstances: () => [...instances],
    /** A press on the card opens the link. */
    start(props: Props, _link: string): Instance<Props> {
      const instance: Instance<Props> = {
        props,
        update: (next) => void (instance.props = next),
        end: () => void instances.delete(instance),
      };
      instances.add(instance);
      return instance;
    },
  };
}

interface StatusProps {
  title: string;
  state: string;
  /** A picture of Nuvik. A cup and saucer stand in for it. */
  nuvikUri?: string;
}

/** Tells on the lock screen that Nuvik is at work, and on how many chats. */
export const StatusActivity = defineLiveActivity<StatusProps>('NuvikStatus', {
  banner: ['icon', 'title', 'state'],
  compactLeading: ['icon'],
  compactTrailing: ['state'],
  minimal: ['icon'],
  expandedLeading: ['icon', 'title'],
  expandedTrailing: ['state'],
});

/** A system that still knows these from an older version asks for their layout. */
export const LEGACY_ACTIVITIES = ['ChatActivity', 'ChatInbox'].map((name) => defineLiveActivity(name, { banner: [] }));

const frames = Promise.resolve<string[] | undefined>(undefined);

/** The addresses of Nuvik's pictures for the lock screen. Android needs none. */
export const prepareNuvikFrames = () => frames;

interface HomeStatus {
  /** How many chats have a reply on its way. */
  running: number;
  /** Whether the lists of the home are there. */
  ready: boolean;
}

/** Would keep the lock screen informed. Android has no place for that there. */
export function useStatusLiveActivity(_status: HomeStatus) {}
