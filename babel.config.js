module.exports = function config(api) {
  const forApp = api.caller((caller) => caller?.bundler === 'metro');
  return {
    // Both are left out of the app: see metro.config.js.
    presets: [['babel-preset-expo', { reanimated: false, worklets: false }]],
    plugins: forApp ? [importDefaultsLate] : [],
    env: { test: { plugins: [importByRequire] } },
  };
};

/**
 * `inlineRequires` of metro.config.js reads a module when something of it is first used, but for one whose default is
 * imported. Written as Metro's own call for a default, that import waits too.
 */
function importDefaultsLate({ template }) {
  const read = template.statement('var NAME = _$$_IMPORT_DEFAULT(FILE)', {
    placeholderPattern: /^(NAME|FILE)$/,
  });
  const visitor = {
    ImportDefaultSpecifier(path) {
      const { parent, parentPath } = path;
      parentPath.insertAfter(read({ NAME: path.node.local, FILE: parent.source }));
      // Without any name it would be an import for the module's effects, which never waits.
      if (parent.specifiers.length === 1) parentPath.remove();
      else path.remove();
    },
  };
  // At the end: the React Compiler has to see the imports as they were written.
  return { visitor: { Program: { exit: (program) => program.traverse(visitor) } } };
}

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
