import { BackHandler } from 'react-native';

/** Takes the phone's back button from the screen; gives the way to hand it back. */
export function takeBackButton(onBack: () => void): () => void {
  const taken = BackHandler.addEventListener('hardwareBackPress', () => {
    onBack();
    return true;
  });
  return () => taken.remove();
}
