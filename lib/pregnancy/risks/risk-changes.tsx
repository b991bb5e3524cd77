/*
 * Shows a card with a row for each risk it is given and, once a row is pressed, a sheet with the
 * longer texts on that risk. The press hands the risk to useDetailSheet, whose opened item decides
 * whether the sheet is drawn and what fills it. Rows and sheet build their translation keys from
 * the risk's key, so a new risk needs its texts under pregnancy.risk.items.
 */
import { useTranslation } from '@/i18n/i18n';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { Titled } from '@/ui/kit/titled';
import { useTheme } from '@/ui/theme/theme-context';

import { DetailBlock, DetailSheet, useDetailSheet } from '../tools/detail-sheet';
import { OpenRow } from '../tools/open-row';
import type { PregnancyRisk } from './pregnancy-risks';

/**
 * Each block stands for two texts: 'watch' on the risk 'thyroid' reads pregnancy.risk.watchLabel
 * and pregnancy.risk.items.thyroid.watch. The 'extra' text is also the caption of the row.
 */
const BLOCKS = [
  { block: 'what', icon: 'info' },
  { block: 'extra', icon: 'checklist' },
  { block: 'watch', icon: 'eye' },
] as const;

/** What each of the risks means for the pregnancy. */
export function RiskChanges({ risks }: { risks: readonly PregnancyRisk[] }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { item: opened, open, opening } = useDetailSheet<PregnancyRisk>();
  return (
    <Titled title={t('pregnancy.risk.changes')}>
      <Card style={{ gap: space.sm, padding: space.md }}>
        {risks.map((risk) => (
          <OpenRow
            key={risk.key}
            bubble={<IconBubble name={risk.icon} palette={colors.activity[risk.kind]} size="sm" />}
            title={t(`pregnancy.risk.items.${risk.key}.title`)}
            caption={t(`pregnancy.risk.items.${risk.key}.extra`)}
            onPress={() => open(risk)}
          />
        ))}
      </Card>
      {opened && (
        <DetailSheet
          {...opening}
          title={t(`pregnancy.risk.items.${opened.key}.title`)}
          picture={<IconBubble name={opened.icon} palette={colors.activity[opened.kind]} size="lg" />}
        >
          {BLOCKS.map(({ block, icon }) => (
            <DetailBlock
              key={block}
              icon={<Icon name={icon} color={colors.primary} />}
              label={t(`pregnancy.risk.${block}Label`)}
              text={t(`pregnancy.risk.items.${opened.key}.${block}`)}
            />
          ))}
        </DetailSheet>
      )}
    </Titled>
  );
}
