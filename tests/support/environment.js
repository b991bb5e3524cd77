const { setFlagsFromString } = require('node:v8');
const { runInNewContext } = require('node:vm');

const { testEnvironment } = require('jest-expo/android/jest-preset');

const { TestEnvironment } = require(testEnvironment);

/** In bytes. A worker that holds gigabytes needs longer to end than Jest waits before it stops it. */
const MUCH = 600_000_000;

setFlagsFromString('--expose-gc');
const collectGarbage = runInNewContext('gc');

// Once nothing is open any more, a worker has ended. Node would still take its memory apart, piece by piece.
if (process.send) process.on('exit', () => process.exit());

/** Clears away the screens that a file has drawn: by itself Node lets them pile up to gigabytes. */
module.exports = class extends TestEnvironment {
  async teardown() {
    await super.teardown();
    // Only the last resort also hands the memory back to the system.
    if (process.memoryUsage.rss() > MUCH) collectGarbage({ type: 'major', flavor: 'last-resort' });
  }
};
