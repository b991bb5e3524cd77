import { BUILD } from '@/platform/app/build-settings';

const START = `${BUILD.scheme}://`;

/** The link that opens the app at this route, from wherever it is. */
export function appUrl(path = ''): string {
  return START + path.replace(/^\//, '');
}

export function routeOf(url: string): string {
  return `/${url.slice(START.length)}`;
}
