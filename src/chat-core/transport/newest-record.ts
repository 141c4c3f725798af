/** Stands for a record that the host may replace at any time: each member is that of the newest one. */
export const newestRecord = <Value extends object>(find: () => Value): Value =>
  new Proxy({} as Value, { get: (_, member) => Reflect.get(find(), member) });
