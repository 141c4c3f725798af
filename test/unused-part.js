/** In place of a part that nobody uses: whatever its library makes of it at the start becomes the same again. */
const nothing = new Proxy(function () {}, {
  get: (target, name) => (name in target || typeof name === 'symbol' ? target[name] : nothing),
  apply: () => nothing,
});

module.exports = nothing;
