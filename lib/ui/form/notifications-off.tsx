import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { onForeground } from '@/platform/app/on-foreground';
import { ensurePermission, onPermissionAnswer } from '@/platform/notifications/notification-permission';
import { timerNotification } from '@/platform/notifications/timer-notification';

import { AppText } from '../kit/app-text';
import { Icon } from '../kit/icon';
import { PressRow } from '../kit/press-row';
import { useTheme } from '../theme/theme-context';

/** Beside a reminder that is switched on, where the phone wouldn't show it. A press leads to where that is changed. */
export function NotificationsOff() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  if (!useNotificationsOff()) return null;
  return (
    <PressRow
      role="button"
      onPress={() => void (timerNotification?.openSettings?.() ?? ensurePermission())}
      style={{ paddingVertical: space.sm }}
    >
      <Icon name="warning" size="lg" color={colors.meaning.highlight.on} />
      <AppText variant="bodyBold" style={styles.fill}>
        {t('common.notificationsOff')}
      </AppText>
    </PressRow>
  );
}

/** Asked again after each answer, and when the user comes back, perhaps from the phone's settings. */
function useNotificationsOff(): boolean {
  const [off, setOff] = useState(false);
  useEffect(() => {
    const look = () => void timerNotification?.isAllowed().then((allowed) => setOff(!allowed));
    look();
    const returns = onForeground(look);
    const stop = onPermissionAnswer(look);
    return () => {
      returns.remove();
      stop();
    };
  }, []);
  return off;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
