import { Redirect } from 'expo-router';

/** A link from elsewhere may name a screen that this version doesn't have. */
export default function NotFoundScreen() {
  return <Redirect href="/" />;
}
