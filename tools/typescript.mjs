/**
 * Lets Node run the app's own modules: `node --import ./tools/typescript.mjs file.ts`. Node takes the types off
 * by itself; what it lacks are the short import paths, and the phone's libraries that some modules reach.
 * Of a pair of files it takes the browser's.
 */
import { existsSync } from 'node:fs';
import { registerHooks } from 'node:module';

const ALIASES = { '@/': '../lib/', '@tests/': '../tests/support/' };
const inline = (source) => `data:text/javascript,${encodeURIComponent(source)}`;
const STAND_INS = {
  '@/platform/notifications/timer-notification': inline('export const timerNotification = null'),
  '@/platform/screen/window-language': inline('export function setWindowLanguage() {}'),
  'expo-constants': inline('export default {}'),
  'expo-crypto': 'node:crypto',
  'expo-localization': inline("export const getLocales = () => [{ languageCode: 'en' }]"),
  'expo-sqlite/kv-store': inline('export default {}'),
  'react-native': inline(
    "export const AppState = { currentState: 'active', addEventListener: () => ({ remove() {} }) }",
  ),
};

registerHooks({
  resolve(specifier, context, nextResolve) {
    const target = STAND_INS[specifier] ?? sourceFile(specifier, context.parentURL) ?? specifier;
    const resolved = nextResolve(target, context);
    if (resolved.url.endsWith('.json')) return { ...resolved, importAttributes: { type: 'json' } };
    return resolved.url.endsWith('.ts') ? { ...resolved, format: 'module-typescript' } : resolved;
  },
});

function sourceFile(specifier, parent) {
  const alias = Object.keys(ALIASES).find((prefix) => specifier.startsWith(prefix));
  if (!alias && !specifier.startsWith('.')) return null;
  const path = alias ? ALIASES[alias] + specifier.slice(alias.length) : specifier;
  const files = ['.web.ts', '.ts'].map((ending) => new URL(path + ending, alias ? import.meta.url : parent));
  return files.find(existsSync)?.href ?? null;
}
