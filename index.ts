// First: it keeps the screens in step with the code during development.
import '@expo/metro-runtime';

// What the first screen waits for begins while the rest of the program is still being read.
import '@/shell/use-start-up';
import 'expo-router/entry';

// The first modal has to know what had the focus before it came.
import '@/platform/screen/modal-focus';

// A browser fetches a screen when it opens. These always open first, so they come with the program.
import './routes/_layout';
import './routes/(tabs)/_layout';
import './routes/(tabs)/index';

// As the program starts, since Android also starts it without screens, for the background task alone.
import '@/tracking/notifications/timer-sync-registration';
