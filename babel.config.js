module.exports = function config(api) {
  api.cache(true);
  // Both are left out of the app: see metro.config.js.
  return { presets: [['babel-preset-expo', { reanimated: false, worklets: false }]] };
};
