// In place of what metro.config.js leaves out of React Native's index in a browser: it may be listed there, but not used.
module.exports = {
  __esModule: true,
  get default() {
    // Made here, so that its stack tells who has taken what.
    const error = new Error(
      'React Native’s index lacks this in a browser. The stack names it, after “as”: take it off UNASKED in metro.config.js',
    );
    function fail() {
      throw error;
    }
    return new Proxy(fail, { get: fail });
  },
};
