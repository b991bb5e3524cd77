import { Dimensions } from 'react-native';

/**
 * `/?text=1.5` enlarges all text, as phones do for whoever asks them to. Browsers follow only while they show a page
 * as a phone does.
 */
const scale = Number(new URLSearchParams(location.search).get('text') ?? 1);

document.documentElement.style.setProperty('text-size-adjust', `${100 * scale}%`);
enlarge();
// The first to hear of a new size, and so before anything is drawn with it.
Dimensions.addEventListener('change', enlarge);

function enlarge() {
  Dimensions.get('window').fontScale = scale;
}
