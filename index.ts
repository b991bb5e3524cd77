// First: it keeps the screens in step with the code during development.
import '@expo/metro-runtime';

// What the first screen waits for begins while the rest of the program is still being read.
import '@/shell/use-start-up';
import 'expo-router/entry';

// As the program starts, since Android also starts it without screens, for the background task alone.
import '@/tracking/notifications/timer-sync-registration';
