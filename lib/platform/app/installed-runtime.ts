import Constants from 'expo-constants';

/** Tells builds apart that can't run each other's updates; null for one that takes none. */
export function installedRuntime(): string | null {
  const version = Constants.expoConfig?.runtimeVersion;
  return typeof version === 'string' ? version : null;
}
