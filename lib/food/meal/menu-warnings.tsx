import { View } from 'react-native';

import { DangerLine, NoticeLine } from '@/food/notice-line';
import { useTranslation } from '@/i18n/i18n';
import { LiveView } from '@/platform/screen/live-view';
import { useLeadHere } from '@/ui/form/use-lead-here';
import { useTheme } from '@/ui/theme/theme-context';

import { isSerious, type MenuWarning } from './review-menu';
import { warningText } from './warning-text';

/** Without any it says that all is good: only for a menu that has really been reviewed. */
export function MenuWarnings({ warnings }: { warnings: readonly MenuWarning[] }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <LiveView style={{ gap: space.sm }}>
      {warnings.length === 0 && (
        <NoticeLine icon="check" color={colors.meaning.safe.on} strong>
          {t('food.menu.allGood')}
        </NoticeLine>
      )}
      {warnings.map((warning, index) =>
        warning.kind === 'previousReaction' ? (
          <HarmLine key={warning.food.id}>{warningText(warning, t)}</HarmLine>
        ) : isSerious(warning) ? (
          <DangerLine key={index}>{warningText(warning, t)}</DangerLine>
        ) : (
          <NoticeLine key={index} icon="info" color={colors.meaning.caution.on}>
            {warningText(warning, t)}
          </NoticeLine>
        ),
      )}
    </LiveView>
  );
}

/** Whoever picks a food further down would only see that it can be saved. */
function HarmLine({ children }: { children: string }) {
  const view = useLeadHere(true, false);
  return (
    <View ref={view}>
      <DangerLine>{children}</DangerLine>
    </View>
  );
}
