/*
 * Draws the gallery's start page: the app's own appearance and language settings, then one link
 * for each key of `PAGES`, in the order they are declared, leading back to `/` with that key as
 * `page`.
 */
import { View } from 'react-native';

import { AppearanceSection } from '@/shell/settings-screen/appearance-section';
import { LanguageSection } from '@/shell/settings-screen/language-section';
import { Section } from '@/shell/settings-screen/section';
import { NavRow } from '@/ui/kit/nav-row';

import { PAGES } from './pages';
import { Samples } from './samples';

export function Contents() {
  return (
    <Samples>
      <AppearanceSection />
      <LanguageSection />
      <Section title="Components">
        <View id="pages">
          {Object.keys(PAGES).map((page) => (
            <NavRow key={page} icon="shapes" title={page} href={{ pathname: '/', params: { page } }} />
          ))}
        </View>
      </Section>
    </Samples>
  );
}
