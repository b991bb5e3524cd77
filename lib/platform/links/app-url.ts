import { BUILD } from '@/platform/app/build-settings';

const START = `${BUILD.scheme}://`;

/** The link that opens the app at this route, from wherever it is. */
export function appUrl(path = ''): string {
  return START + path.replace(/^\//, '');
}

/** The same for the profile that is named where the link is shown, whoever is chosen by the time that it is pressed. */
export function urlFor(profileId: string, url: string): string {
  return appUrl(`for/${profileId}?to=${url.slice(START.length)}`);
}

export function routeOf(url: string): string {
  return `/${url.slice(START.length)}`;
}
