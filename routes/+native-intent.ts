import { singleParameters } from '@/platform/links/single-parameters';

/** The router asks it about each link that comes from outside of the app on a phone. A browser's: `index.web.ts`. */
export function redirectSystemPath({ path }: { path: string }): string {
  return singleParameters(path);
}
