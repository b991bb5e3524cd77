/*
 * Shows one phrase in a row of text variants, then muted and danger text, and below them a card on
 * the growth colour with a number and text in the colours that go with it. The page keeps no
 * state: its words come from the translations, its colours and gaps from the theme.
 */
import { useTranslation } from '@/i18n/i18n';
import { InfoHint } from '@/ui/frame/info-hint';
import { SourceNote } from '@/ui/frame/source-note';
import { AppText, type TextVariant } from '@/ui/kit/app-text';
import { BigNumber } from '@/ui/kit/big-number';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import { Samples } from './samples';

/**
 * The order here is the order on the page, and each name is also a React key, so none may occur
 * twice. The type rejects a name that isn't a variant, but doesn't notice one that is left out.
 */
const VARIANTS: TextVariant[] = ['hero', 'display', 'title', 'bodyBold', 'label', 'tag', 'caption', 'body'];

export function TextPage() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <Samples>
      <Card style={{ gap: space.sm }}>
        {VARIANTS.map((variant) => (
          <AppText key={variant} variant={variant}>
            {t('celebrate.record.title')}
          </AppText>
        ))}
        <AppText muted>{t('sync.readOnlyHint')}</AppText>
        <AppText color={colors.danger}>{t('sync.errors.network')}</AppText>
      </Card>
      <Card background={colors.activity.growth.base} style={{ gap: space.sm }}>
        <BigNumber kind="growth" value="1.248" of="2.000" />
        <AppText color={colors.activity.growth.on}>{t('growth.empty')}</AppText>
        <AppText color={colors.activity.growth.onMuted}>{t('growth.noPercentile')}</AppText>
      </Card>
      <InfoHint text={t('reminders.discreetHint')} />
      <SourceNote text={t('food.disclaimer')} />
    </Samples>
  );
}
