import { CodeGenerator, type ConfigPlugin, withProjectBuildGradle } from 'expo/config-plugins';

const RAISE = `\
// The notifications' library is fixed to an older SDK than the rest of the app is compiled with.
subprojects {
  if (name == 'react-native-notify-kit') {
    afterEvaluate { project -> project.android.compileSdk = rootProject.ext.compileSdkVersion }
  }
}
`;

/** Has to stand before React Native's plugin, which evaluates projects as soon as it is applied. */
const withRaisedSdk: ConfigPlugin = (config) =>
  withProjectBuildGradle(config, (config) => {
    const { contents: src } = config.modResults;
    const place = { tag: 'raised-sdk', anchor: /^allprojects/, offset: 0, comment: '//' };
    config.modResults.contents = CodeGenerator.mergeContents({ src, newSrc: RAISE, ...place }).contents;
    return config;
  });

export default withRaisedSdk;
