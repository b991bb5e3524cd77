import { useEffect, useEffectEvent, useState } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/frame/toast-context';
import { useOneAtATime } from '@/ui/frame/use-one-at-a-time';

import type { CelebrationAddress } from '../card/decorations';
import { CAPSULE_MONTHS, type CapsuleAnswers, type CapsuleMonth, readCapsule, saveCapsule } from './capsule';

/** A month-day's question, and what the parents answer. */
export interface Capsule {
  month: CapsuleMonth;
  answered: boolean;
  /** It stands open on the card. */
  writing: boolean;
  setWriting(writing: boolean): void;
  draft: string;
  setDraft(draft: string): void;
  saveAnswer(): Promise<void>;
}

/**
 * A month-day has a `capsule`; the first birthday has the `answers`, once there are any. Twins share their cards, and so
 * their answers: the first of `babyIds` is whose card it is.
 */
export function useCapsule(
  babyIds: readonly string[],
  { kind, value }: CelebrationAddress,
): { capsule?: Capsule; answers?: CapsuleAnswers } {
  const { t } = useTranslation();
  const { showToast } = useToast();
  const once = useOneAtATime();
  const [answers, setAnswers] = useState<CapsuleAnswers>({});
  const [writing, setWriting] = useState(false);
  const [typed, setDraft] = useState<string>();

  const ids = babyIds.join(' ');
  useEffect(() => {
    const capsules = ids.split(' ').reverse().map(readCapsule);
    void Promise.all(capsules).then((all) => setAnswers(Object.assign({}, ...all)));
  }, [ids]);

  const month = kind === 'month' ? CAPSULE_MONTHS.find((one) => one === Number(value)) : undefined;
  const saveForAll = (answered: CapsuleMonth, text: string) =>
    Promise.all(babyIds.map((id) => saveCapsule(id, answered, text)));
  // Whichever way the card is left, nothing that was typed is lost.
  const keepTyped = useEffectEvent(() => {
    if (month && typed?.trim()) void once(() => saveForAll(month, typed));
  });
  useEffect(() => () => keepTyped(), []);

  if (kind === 'year' && Number(value) === 1 && CAPSULE_MONTHS.some((one) => answers[one]))
    return { answers };
  if (!month) return {};

  const draft = typed ?? answers[month] ?? '';
  const saveAnswer = () =>
    once(async () => {
      await saveForAll(month, draft);
      setAnswers({ ...answers, [month]: draft.trim() });
      setDraft(undefined);
      setWriting(false);
      showToast(t('celebrate.capsule.saved'));
    });
  return {
    capsule: { month, answered: Boolean(answers[month]), writing, setWriting, draft, setDraft, saveAnswer },
  };
}
