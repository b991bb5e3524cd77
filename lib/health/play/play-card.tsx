/*
 * Shows one play idea: its area, title and instructions, then a button that logs it, or a line
 * that says it was played today. A game is stored as a routine entry with its title as the note,
 * and the card knows its own game by finding that title in `playedToday`. It keeps no state, so
 * the button gives way only when the caller passes the new notes.
 */
import { StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { useOneTapLog } from '@/editor/use-one-tap-log';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import type { PlayIdea } from './play-stages';

interface PlayCardProps {
  babyId: string;
  /**
   * The key leads to both texts, the title and the instructions, so each idea needs the two of
   * them in the table.
   */
  idea: PlayIdea;
  /** The notes of today's play: a game is logged under its title. */
  playedToday: readonly (string | null)[];
}

export function PlayCard({ babyId, idea: { key, area }, playedToday }: PlayCardProps) {
  const { t } = useTranslation();
  const { colors, minTouch, radius, space } = useTheme();
  const { readOnly } = useData();
  const log = useOneTapLog(babyId);

  // One string is shown, written as the note and looked for among today's notes. The three have to
  // stay the same: with another note, the card would never turn to done.
  const title = t(`play.items.${key}.title`);
  const palette = colors.activity.routine;
  const pill = {
    paddingHorizontal: space.sm,
    paddingVertical: space.xs,
    borderRadius: radius.pill,
    backgroundColor: palette.soft,
  };
  // In a read-only diary the button stays in sight but is disabled, and a game already played is
  // still shown as done.
  return (
    <Card style={{ gap: space.sm }}>
      <View style={[styles.pill, pill]}>
        <AppText variant="tag" color={palette.onMuted}>
          {t(`play.areas.${area}`)}
        </AppText>
      </View>
      <AppText role="heading" variant="title">
        {title}
      </AppText>
      <AppText muted style={{ marginBottom: space.xs }}>
        {t(`play.items.${key}.how`)}
      </AppText>
      {playedToday.includes(title) ? (
        <View style={[styles.done, { gap: space.sm, minHeight: minTouch }]}>
          <Icon name="check" color={palette.on} />
          <AppText variant="bodyBold" color={palette.on}>
            {t('play.doneToday')}
          </AppText>
        </View>
      ) : (
        <ChunkyButton
          label={t('play.done')}
          background={palette.base}
          foreground={palette.on}
          depthColor={palette.depth}
          borderColor={palette.depth}
          disabled={readOnly}
          onPress={() =>
            log({ kind: 'routine', data: { routine: 'play' }, note: title }, t('play.logged', { title }))
          }
        />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  pill: { alignSelf: 'flex-start' },
  done: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
