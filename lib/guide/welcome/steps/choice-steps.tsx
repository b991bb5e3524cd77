/*
 * Holds the four questions that are answered by picking one card: situation, sex, feeding and
 * family. Each builds its list of cards, translates the texts and passes them to Choices, which
 * draws them as one radio group. A pick is stored at once, in the answers or, for the sex, in the
 * baby form, and the group redraws from that stored value. Choosing never moves to the next step;
 * the main button does that.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { usePregnancyEnabled } from '@/pregnancy/record/use-pregnancy-enabled';
import { ChoiceCard } from '@/ui/frame/choice-card';
import { Mascot } from '@/ui/kit/mascot';
import { useTheme } from '@/ui/theme/theme-context';

import type { Welcome } from '../use-welcome';
import { FEED_ANSWERS, solidsOffered } from '../welcome-rules';
import type { Look } from './look';
import { Question } from './question';

/**
 * `texts` is the start of a translation key, to which '.title' and '.hint' are added. `as const`
 * keeps the values literal, so that the keys and the chosen value stay typed.
 */
const SITUATIONS = [
  { value: 'baby', texts: 'start.baby', icon: 'baby', kind: 'sleep' },
  { value: 'pregnancy', texts: 'start.pregnancy', icon: 'pregnancy', kind: 'pump' },
  { value: 'both', texts: 'start.both', icon: 'heart', kind: 'feed' },
  { value: 'join', texts: 'welcome.situation.join', icon: 'account', kind: 'diaper' },
] as const;

/**
 * Bottle and mixed feeding share an icon, so only the texts tell those two cards apart.
 */
const FEED_ICONS = { breast: 'pump', bottle: 'feed', mixed: 'feed', solids: 'food' } as const;

/**
 * The values are booleans because the answer is one; null, before a choice, matches neither card.
 */
const CARERS = [
  { value: true, texts: 'welcome.family.yes', icon: 'account', kind: 'pump' },
  { value: false, texts: 'welcome.family.solo', icon: 'heart', kind: 'sleep' },
] as const;

/**
 * Stores the situation only. What it leads to, such as the `both` flag or the way out for 'join',
 * is settled when the main button is pressed.
 */
export function SituationStep({ answers, answer }: Welcome) {
  const { t } = useTranslation();
  const withPregnancy = usePregnancyEnabled();
  // With pregnancy switched off, 'baby' and 'join' remain of the four; with it on, all four stay
  // in their order.
  const offered = SITUATIONS.filter(({ value }) => withPregnancy || value === 'baby' || value === 'join');
  const title = t('welcome.situation.title');
  return (
    <Question title={title} hint={t('welcome.situation.hint')}>
      <Choices
        label={title}
        choices={offered.map(({ texts, ...choice }) => ({
          ...choice,
          title: t(`${texts}.title`),
          hint: t(`${texts}.hint`),
        }))}
        chosen={answers.situation}
        onChoose={(situation) => answer({ situation })}
      />
    </Question>
  );
}

/**
 * The mascot has two looks, so 'none' is drawn with the boy's.
 */
export function SexStep({ name, babyForm: { fields } }: Welcome) {
  const { t } = useTranslation();
  const title = t('welcome.sex.title');
  return (
    <Question eyebrow={name} title={title} hint={t('welcome.sex.hint')}>
      <View style={styles.mascot}>
        <Mascot size={104} sex={fields.sex === 'girl' ? 'girl' : 'boy'} />
      </View>
      <Choices
        label={title}
        choices={[
          { value: 'boy', title: t('onboarding.boy') },
          { value: 'girl', title: t('onboarding.girl') },
          { value: 'none', title: t('onboarding.unspecified') },
        ]}
        chosen={fields.sex}
        onChoose={fields.setSex}
      />
    </Question>
  );
}

export function FeedStep({ name, age, answers, answer }: Welcome) {
  const { t } = useTranslation();
  // Solids are left out where solidsOffered refuses the age, which is in months and corrected for
  // a preterm baby. The other answers are offered at every age.
  const offered = FEED_ANSWERS.filter((feed) => feed !== 'solids' || solidsOffered(age));
  const title = t('welcome.feed.title');
  return (
    <Question eyebrow={name} title={title} hint={t('welcome.feed.hint')}>
      <Choices
        label={title}
        choices={offered.map((value) => ({
          value,
          title: t(`welcome.feed.${value}.title`),
          hint: t(`welcome.feed.${value}.hint`),
          icon: FEED_ICONS[value],
          kind: 'feed',
        }))}
        chosen={answers.feed}
        onChoose={(feed) => answer({ feed })}
      />
    </Question>
  );
}

export function FamilyStep({ name, answers, answer }: Welcome) {
  const { t } = useTranslation();
  const title = t('welcome.family.title');
  return (
    <Question eyebrow={name} title={title} hint={t('welcome.family.hint')}>
      <Choices
        label={title}
        choices={CARERS.map(({ texts, ...choice }) => ({
          ...choice,
          title: t(`${texts}.title`),
          hint: t(`${texts}.hint`),
        }))}
        chosen={answers.family}
        onChoose={(family) => answer({ family })}
      />
    </Question>
  );
}

/**
 * Value ties the cards to the answer: onChoose can only give back a value of the type that the
 * cards carry.
 */
interface ChoicesProps<Value> {
  label: string;
  choices: readonly (Partial<Look> & { value: Value; title: string; hint?: string })[];
  chosen: Value | null;
  onChoose: (value: Value) => void;
}

/**
 * Nothing is selected while `chosen` is null. The key goes through String because a React key
 * can't be a boolean, as the family cards would have it.
 */
function Choices<Value extends string | boolean>({ label, choices, chosen, onChoose }: ChoicesProps<Value>) {
  const { space } = useTheme();
  return (
    <View role="radiogroup" aria-label={label} style={{ gap: space.sm }}>
      {choices.map(({ value, ...card }) => (
        <ChoiceCard
          key={String(value)}
          radio
          {...card}
          selected={value === chosen}
          onPress={() => onChoose(value)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  mascot: { alignItems: 'center' },
});
