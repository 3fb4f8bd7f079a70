/** Puts the value of `__LOCAL__` in (see src/environment.d.ts). */
const inlineLocal = ({ types }, { isLocal }) => ({
  visitor: {
    ReferencedIdentifier(path) {
      if (path.node.name === '__LOCAL__') path.replaceWith(types.booleanLiteral(isLocal));
    },
  },
});

/**
 * A field that is only declared (`choice?: Choice;`) exists from the start, as in the language itself, so that `makeModel`
 * observes it. TypeScript's preset drops such fields when it comes to their class, hence before it.
 */
const keepBareFields = ({ types }) => ({
  visitor: {
    Class(path, { filename = '' }) {
      if (/[\\/]node_modules[\\/]/.test(filename)) return;
      for (const member of path.node.body.body) {
        if (!types.isClassProperty(member) || member.value || member.declare || member.abstract) continue;
        member.value = types.identifier('undefined');
        member.definite = null;
      }
    },
  },
});

module.exports = (api) => {
  const isLocal = api.cache.using(() => process.env.CORVEL_RELEASE !== '1');
  // Jest loads modules with `require` only.
  const forJest = api.env('test') ? ['@babel/plugin-transform-dynamic-import'] : [];
  return { presets: ['babel-preset-expo'], plugins: [keepBareFields, [inlineLocal, { isLocal }], ...forJest] };
};
