/*
 * Picks what to show for the current step of the welcome. The baby steps take the whole welcome
 * object and write their answers back through it; the pregnancy steps wrap shared form fields in a
 * Question, all on the same pregnancyForm. Prep and Ready get plain values instead, since they ask
 * nothing. Moving between steps is left to the welcome object, and the main button is drawn
 * elsewhere.
 */
import { View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { HealthPrivacy } from '@/pregnancy/setup/health-privacy';
import { PregnancyBabyFields } from '@/pregnancy/setup/pregnancy-baby-fields';
import { PregnancyDateFields } from '@/pregnancy/setup/pregnancy-date-fields';
import { PregnancyRoleFields } from '@/pregnancy/setup/pregnancy-role-fields';
import { useTheme } from '@/ui/theme/theme-context';

import { WelcomeHero } from '../hero/welcome-hero';
import type { Welcome } from '../use-welcome';
import { readyCards } from '../welcome-rules';
import { BirthStep } from './birth-step';
import { FamilyStep, FeedStep, SexStep, SituationStep } from './choice-steps';
import { GoalsStep } from './goals-step';
import { NameStep } from './name-step';
import { Prep } from './prep';
import { Question } from './question';
import { Ready } from './ready';

interface StepContentProps {
  welcome: Welcome;
  /** An answer has added a question at the end of the step. */
  onGrow: () => void;
}

/**
 * onGrow reaches only BirthStep, whose preterm switch adds a field below the others.
 */
export function StepContent({ welcome, onGrow }: StepContentProps) {
  const { t } = useTranslation();
  const { minTouch } = useTheme();
  const { name, age, pregnancyForm } = welcome;
  const { goals, feed, family, consent } = welcome.answers;
  // These are the form's own values; `name` and `age` above come from useWelcome, the one trimmed
  // and the other corrected for a preterm birth.
  const { sex, birthDate, preterm, weeks } = welcome.babyForm.fields;

  // There is no default, so a new Step needs its own case here.
  switch (welcome.step) {
    case 'welcome':
      return <WelcomeHero />;
    case 'situation':
      return <SituationStep {...welcome} />;
    case 'goals':
      return <GoalsStep {...welcome} />;
    case 'name':
      return <NameStep {...welcome} />;
    case 'birth':
      return <BirthStep {...welcome} onAskWeeks={onGrow} />;
    case 'sex':
      return <SexStep {...welcome} />;
    case 'feed':
      return <FeedStep {...welcome} />;
    case 'family':
      return <FamilyStep {...welcome} />;
    // The role, the date and the baby of the pregnancy are three steps on one form, so going back
    // finds the earlier entries.
    case 'pregRole':
      return (
        <Question title={t('pregnancy.form.roleTitle')}>
          <PregnancyRoleFields form={pregnancyForm} />
        </Question>
      );
    case 'pregDate':
      return (
        <Question title={t('pregnancy.form.method')}>
          <PregnancyDateFields form={pregnancyForm} />
        </Question>
      );
    case 'pregBaby':
      return (
        <Question title={t('pregnancy.form.babyTitle')} hint={t('pregnancy.form.babyHint')}>
          <PregnancyBabyFields form={pregnancyForm} />
        </Question>
      );
    // The tick is a plain toggle in the answers. It isn't part of the stored draft, so consent is
    // false again after a restart.
    case 'pregPrivacy':
      return (
        <Question title={t('pregnancy.privacy.title')} hint={t('pregnancy.privacy.lead')}>
          {/* With room for the toast that asks for the tick. */}
          <View style={{ paddingBottom: minTouch }}>
            <HealthPrivacy consent={consent} onToggle={() => welcome.answer({ consent: !consent })} />
          </View>
        </Question>
      );
    // Leads on by itself: `next` is called once the last row has been ticked and a short rest is
    // over.
    case 'prep':
      return <Prep name={name} sex={sex} age={age} onDone={welcome.next} />;
    // Weeks are passed on only while preterm is switched on, the same rule by which useWelcome
    // works out the age. A family answer of null counts as no, as false does.
    case 'ready':
      return (
        <Ready
          name={name}
          sex={sex}
          birthDate={birthDate}
          weeks={preterm ? weeks : null}
          cards={readyCards(goals, feed, family === true, age)}
          age={age}
        />
      );
  }
}
