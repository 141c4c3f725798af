type Part = 'icon' | 'title' | 'state';

/** What each region of the lock screen shows. */
interface ILayout {
  banner: Part[];
  compactLeading?: Part[];
  compactTrailing?: Part[];
  minimal?: Part[];
  expandedLeading?: Part[];
  expandedTrailing?: Part[];
}

interface IInstance<Props> {
  props: Props;
  update: (props: Props) => void;
  end: () => void;
}

/** A card that follows some work on the lock screen. Android draws none, so one that is started is only kept in mind. */
export function defineLiveActivity<Props>(name: string, layout: ILayout) {
  const instances = new Set<IInstance<Props>>();
  return {
    name,
    layout,
    getInstances: () => [...instances],
    /** A press on the card opens the link. */
    start(props: Props, _link: string): IInstance<Props> {
      const instance: IInstance<Props> = {
        props,
        update: (next) => void (instance.props = next),
        end: () => void instances.delete(instance),
      };
      instances.add(instance);
      return instance;
    },
  };
}
