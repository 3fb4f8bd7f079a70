/** Puts the value of `__LOCAL__` in (see src/environment.d.ts). */
const inlineLocal = ({ types }, { isLocal }) => ({
  visitor: {
    ReferencedIdentifier(path) {
      if (path.node.name === '__LOCAL__') path.replaceWith(types.booleanLiteral(isLocal));
    },
  },
});

module.exports = (api) => {
  const isLocal = api.cache.using(() => process.env.CORVEL_RELEASE !== '1');
  // Jest loads modules with `require` only.
  const forJest = api.env('test') ? ['@babel/plugin-transform-dynamic-import'] : [];
  return { presets: ['babel-preset-expo'], plugins: [[inlineLocal, { isLocal }], ...forJest] };
};
