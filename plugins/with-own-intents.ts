/*
 * Writes two pieces of Kotlin into the Android main activity when the native project is generated,
 * so that the intent the activity holds is the newest one and not one already dealt with. Each
 * piece goes in on the line after its anchor.
 */
import { CodeGenerator, type ConfigPlugin, withMainActivity } from 'expo/config-plugins';

const ON_NEW_INTENT = `\
  // An intent that comes before React is ready is dropped there. React asks the activity for its own one later.
  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;

const ON_CREATE = `\
    // What Android restores, or opens from Recents, gets the intent that started it long ago.
    val fromHistory = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || fromHistory) {
      setIntent(android.content.Intent(android.content.Intent.ACTION_MAIN))
    }`;

/** Lets the app open where its latest link leads: a widget's button, an invite, a new password. */
const withOwnIntents: ConfigPlugin = (config) =>
  withMainActivity(config, (config) => {
    const insert = (tag: string, newSrc: string, anchor: RegExp) => {
      // Read afresh on each call: the second insertion has to build on the text the first one
      // left, or the first would be lost.
      const { contents: src } = config.modResults;
      const merged = CodeGenerator.mergeContents({ src, newSrc, tag, anchor, offset: 1, comment: '//' });
      config.modResults.contents = merged.contents;
    };
    insert('new-intent', ON_NEW_INTENT, /^class MainActivity/);
    insert('old-intent', ON_CREATE, /override fun onCreate/);
    return config;
  });

export default withOwnIntents;
