import 'expo-router/entry';

// As the program starts, since Android also starts it without screens, for the background task alone.
import '@/tracking/timer-sync-registration';
