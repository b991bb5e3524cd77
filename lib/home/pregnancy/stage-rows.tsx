/*
 * Shows the tools picked by stageTools as a titled list of coloured buttons, each of which opens
 * the screen of its tool. It neither sorts nor filters: the rows follow the order of the list it
 * is given.
 */
import { StyleSheet } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { openScreen } from '@/ui/kit/open-screen';
import { Titled } from '@/ui/kit/titled';
import { useTheme } from '@/ui/theme/theme-context';

import type { StageTool } from './pregnancy-stage';

/**
 * Colours go by place, not by tool: the movements row has the colour of 'sleep' when it comes
 * first, and that of 'feed' once a check-up stands before it.
 */
const KINDS = ['sleep', 'feed', 'diaper', 'growth'] as const;

export function StageRows({ tools }: { tools: StageTool[] }) {
  const { t } = useTranslation();
  const { colors, minTouch, motion, radius, space } = useTheme();
  // The same for all rows, so it is built once outside the loop. The height is a minimum, so a row
  // can grow with a long or enlarged title.
  const shape = {
    minHeight: minTouch + space.md,
    gap: space.md,
    paddingHorizontal: space.md,
    borderRadius: radius.lg,
  };
  // The title is the React key, so no two tools in the list may share one.
  return (
    <Titled title={t('pregnancy.home.stage')}>
      {tools.map(({ icon, title, href }, index) => {
        // A fifth row would fall back to 'sleep'; without the fallback its palette would be
        // undefined and reading its colours would throw.
        const palette = colors.activity[KINDS[index] ?? 'sleep'];
        return (
          <Pressable
            key={title}
            role="button"
            aria-label={t(title)}
            onPress={() => openScreen(href)}
            style={({ pressed }) => [
              styles.row,
              shape,
              { backgroundColor: palette.soft },
              pressed && { transform: [{ scale: motion.pressScale }] },
            ]}
          >
            <IconBubble name={icon} palette={palette} onColor />
            <AppText variant="bodyBold" color={palette.on} style={styles.title}>
              {t(title)}
            </AppText>
            <Icon name="chevronRight" color={palette.onMuted} />
          </Pressable>
        );
      })}
    </Titled>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
});
