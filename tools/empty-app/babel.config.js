const ours = require('../../babel.config');

// In a browser the app is measured beside what any new one has, on a phone beside one that is bundled like ours.
module.exports = function config(api) {
  const inBrowser = api.caller((caller) => caller?.platform === 'web');
  return inBrowser ? { presets: ['babel-preset-expo'] } : ours(api);
};
