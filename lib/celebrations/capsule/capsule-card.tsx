/*
 * Puts a month's question above a text field, with a bobbing heart over the card's top edge. The
 * draft isn't held here: the field shows the capsule's draft and hands each change back through
 * setDraft, and saving is left to whoever owns the capsule. On a low card the heading and the hint
 * go, and the field gets a fixed height. The content scrolls, so the field can be reached when
 * little room is left.
 */
import { ScrollView, StyleSheet, TextInput, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { noOrphan } from '@/i18n/line-breaks';
import { GROWS_WITH_TEXT } from '@/platform/screen/grows-with-text';
import { useCard } from '@/studio/frame/card-context';
import { Bob } from '@/studio/motion/bob';
import { NO_OUTLINE } from '@/ui/form/no-outline';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { Enter } from '@/ui/kit/enter';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import type { Capsule } from './use-capsule';

const LOW_CARD = 560;

/** Whether the keyboard leaves room for no more than the question, the answer and one row of buttons. */
export function useCramped(): boolean {
  // Strictly below the limit: a card 559 high is cramped, one of 560 isn't.
  return useCard().height < LOW_CARD;
}

/** A month's question, and the field for the answer. */
export function CapsuleCard({ capsule: { month, draft, setDraft } }: { capsule: Capsule }) {
  const { t } = useTranslation();
  const { bubbleSize, colors, fonts, fontSize, radius, space } = useTheme();
  const cramped = useCramped();
  const question = t(`celebrate.capsule.q${month}`);
  // The wrapper is padded by this and the heart stands at the wrapper's top, so the card's edge
  // runs through its middle. The card adds it to its own top padding to keep the text clear of the
  // lower half.
  const overhang = bubbleSize.md / 2;
  const field = {
    padding: space.md,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
    fontFamily: fonts.body,
    fontSize: fontSize.body,
    color: colors.text,
  };

  return (
    <Enter delay={600} duration={500} distance={16} style={[styles.yielding, { paddingTop: overhang }]}>
      <Card style={[styles.yielding, { padding: space.md, paddingTop: overhang + space.xs }]}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ gap: space.sm }}>
          {!cramped && (
            <AppText variant="label" muted style={styles.centred}>
              {`${t('celebrate.capsule.title')} · ${t('celebrate.capsule.month', { n: month })}`}
            </AppText>
          )}
          <AppText variant={cramped ? 'bodyBold' : 'title'} style={styles.centred}>
            {noOrphan(question)}
          </AppText>
          <TextInput
            aria-label={question}
            value={draft}
            onChangeText={setDraft}
            multiline
            autoFocus
            placeholder={t('celebrate.capsule.placeholder')}
            placeholderTextColor={colors.textMuted}
            style={[styles.field, GROWS_WITH_TEXT, field, cramped && styles.lowField]}
          />
          {!cramped && (
            <AppText variant="caption" muted style={styles.centred}>
              {noOrphan(t('celebrate.capsule.hint'))}
            </AppText>
          )}
        </ScrollView>
      </Card>
      <View style={styles.heart}>
        <Bob distance={4} duration={1300} tilt={8}>
          <IconBubble name="heart" palette={colors.activity.diaper} />
        </Bob>
      </View>
    </Enter>
  );
}

/**
 * lowField comes after field in the style list, so its 88 replaces both limits and the height no
 * longer follows the text.
 */
const styles = StyleSheet.create({
  yielding: { flexShrink: 1 },
  centred: { textAlign: 'center' },
  // A longer text scrolls inside.
  field: { minHeight: 130, maxHeight: 200, textAlignVertical: 'top', ...NO_OUTLINE },
  lowField: { minHeight: 88, maxHeight: 88 },
  heart: { position: 'absolute', top: 0, alignSelf: 'center' },
});
