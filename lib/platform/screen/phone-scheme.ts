import { useColorScheme } from 'react-native';

/** The phone's own appearance; light when it has none. */
export function usePhoneScheme(): 'light' | 'dark' {
  return useColorScheme() === 'dark' ? 'dark' : 'light';
}
