/**
 * Stands in for a part of a library that the client never uses. A library can call it and read from it while it loads: the
 * result is always this same object.
 */
const nothing = new Proxy(function () {}, {
  get: (target, name) => (name in target || typeof name === 'symbol' ? target[name] : nothing),
  apply: () => nothing,
});

module.exports = nothing;
