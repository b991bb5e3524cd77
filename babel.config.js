module.exports = function config(api) {
  api.cache(true);
  return {
    // Both are left out of the app: see metro.config.js.
    presets: [['babel-preset-expo', { reanimated: false, worklets: false }]],
    env: { test: { plugins: [importByRequire] } },
  };
};

/** Jest fetches no modules: what the app imports when it is wanted is read then. */
function importByRequire({ template }) {
  const read = template.expression('Promise.resolve().then(() => require(FILE))');
  return {
    visitor: {
      CallExpression(path) {
        if (path.node.callee.type === 'Import') path.replaceWith(read({ FILE: path.node.arguments[0] }));
      },
    },
  };
}
