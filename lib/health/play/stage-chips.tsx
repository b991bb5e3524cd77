/*
 * Draws one chip for each stage, with the caller holding the choice: a press only reports the
 * index of its chip.
 */
import { useTranslation } from '@/i18n/i18n';
import { Chip } from '@/ui/form/chip';
import { WrapRow } from '@/ui/kit/wrap-row';

interface StageChipsProps {
  /** In months. The last has no end. */
  stages: readonly { from: number; to: number }[];
  /** The baby's own stage, which is marked. */
  ofAge: number;
  /**
   * An index into `stages`, like `ofAge`, and not an age. The two differ while another stage than
   * the baby's own is looked at.
   */
  shown: number;
  onPick: (stage: number) => void;
}

export function StageChips({ stages, ofAge, shown, onPick }: StageChipsProps) {
  const { t } = useTranslation();
  return (
    <WrapRow>
      {stages.map(({ from, to }, stage) => (
        <Chip
          key={from}
          label={
            stage === stages.length - 1
              ? t('play.stageFrom', { from })
              : t('play.stage', { from, to, count: to })
          }
          icon={stage === ofAge ? 'firsts' : undefined}
          selected={stage === shown}
          onPress={() => onPick(stage)}
        />
      ))}
    </WrapRow>
  );
}
