/*
 * Offers sample celebrations as cards of buttons. previewsOf gathers them in titled groups,
 * CelebrationCards turns each group into a PreviewCard, and a press opens the celebration screen
 * with the kind and value of that preview. `random` changes nothing but the `demo` parameter,
 * which is then `random` instead of `1`.
 */
import { ACHIEVEMENTS, PREGNANCY_ACHIEVEMENTS } from '@/celebrations/achievements';
import { MONTHS_MAX, YEARS_MAX } from '@/celebrations/past-celebrations';
import { PREGNANCY_MOMENTS } from '@/celebrations/pregnancy-moments';
import { type Translate, useTranslation } from '@/i18n/i18n';

import { openScreen } from '@/ui/kit/open-screen';
import { PreviewCard } from './preview-card';

/**
 * All of it is text, even numbers such as `8.5`, because kind and value travel as route
 * parameters.
 */
interface Preview {
  label: string;
  kind: string;
  value: string;
}

/** A button for every celebration there is, with data that are no baby's. */
export function CelebrationCards({ random }: { random: boolean }) {
  const { t } = useTranslation();

  /** Without a key, so that nothing counts as celebrated. */
  const open = ({ kind, value }: Preview) =>
    openScreen({ pathname: '/celebrate', params: { kind, value, demo: random ? 'random' : '1' } });

  // Titles are the keys of the cards, and PreviewCard uses labels as keys of its buttons, so both
  // have to be unique in their place.
  return previewsOf(t).map(({ title, previews }) => (
    <PreviewCard
      key={title}
      title={title}
      buttons={previews.map((preview) => ({ label: preview.label, onPress: () => open(preview) }))}
    />
  ));
}

function previewsOf(t: Translate): { title: string; previews: Preview[] }[] {
  // Serves both lists of achievements, whose ids pick the text and are the value too.
  const achievement = ({ id }: (typeof ACHIEVEMENTS | typeof PREGNANCY_ACHIEVEMENTS)[number]) => ({
    label: t(`celebrate.achievements.${id}.title`),
    kind: 'achievement',
    value: id,
  });
  const special = (value: 'mother' | 'father' | 'christmas') => ({
    label: t(`celebrate.special.${value}.title`),
    kind: 'special',
    value,
  });
  // The order here is that of the cards. Pregnancy titles may hold a line break, which becomes a
  // space to suit a button.
  return [
    { title: t('preview.months'), previews: numbered('month', MONTHS_MAX) },
    { title: t('preview.years'), previews: numbered('year', YEARS_MAX) },
    {
      title: t('preview.moments'),
      previews: [
        { label: t('preview.days', { n: 100 }), kind: 'days', value: '100' },
        { label: t('preview.days', { n: 1000 }), kind: 'days', value: '1000' },
        { label: t('celebrate.record.title'), kind: 'record', value: '8.5' },
        special('mother'),
        special('father'),
        special('christmas'),
      ],
    },
    { title: t('preview.achievements'), previews: ACHIEVEMENTS.map(achievement) },
    {
      title: t('preview.pregnancy'),
      previews: [
        ...PREGNANCY_MOMENTS.map(({ id }) => ({
          label: t(`celebrate.pregnancy.${id}.title`).replace('\n', ' '),
          kind: 'pregnancy',
          value: id,
        })),
        ...PREGNANCY_ACHIEVEMENTS.map(achievement),
      ],
    },
  ];
}

/**
 * Counts from 1, as no baby celebrates month 0: a count of 3 gives the values 1, 2 and 3.
 */
function numbered(kind: string, count: number): Preview[] {
  return Array.from({ length: count }, (_, index) => {
    const value = String(index + 1);
    return { label: value, kind, value };
  });
}
