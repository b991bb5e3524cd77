/*
 * Shows the partner's guide: tiles that pick a topic, a panel with its tips, and shortcuts to
 * other pregnancy screens. The picked topic is the only state here; the panel keeps its own place
 * among the tips.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { ToggleTile } from '@/ui/form/toggle-tile';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { AppText } from '@/ui/kit/app-text';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

import { PressCard } from '../tools/press-card';
import { TileRows } from '../tools/tile-rows';
import { PARTNER_TOPICS, type PartnerTopic } from './partner-topics';
import { TopicPanel } from './topic-panel';

const TILE_HEIGHT = 88;

/**
 * The constant types let the text keys and activity colors be checked where they are used. Each
 * href is also the key of its card, so no two may be the same.
 */
const SHORTCUTS = [
  { icon: 'heart', kind: 'sleep', title: 'pregnancy.mood.short', href: '/pregnancy/mood' },
  {
    icon: 'checklist',
    kind: 'growth',
    title: 'pregnancy.lists.papers.title',
    href: '/pregnancy/list?list=papers',
  },
] as const;

export function PartnerPage() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // Holds the topic object itself, and the tiles compare by identity, so it has to come from the
  // list and not be a copy.
  const [current, setCurrent] = useState<PartnerTopic>(PARTNER_TOPICS[0]);
  // The key on the panel gives each topic a fresh one that starts at its first tip. Without it,
  // going from the fifth tip of the first topic to the last topic, which has three, would leave no
  // dot marked.
  return (
    <ModalScreen title={t('pregnancy.partner.title')} help={t('pregnancy.partner.intro')}>
      <TileRows columns={2}>
        {PARTNER_TOPICS.map((topic) => (
          <ToggleTile
            key={topic.key}
            label={t(`pregnancy.partner.${topic.key}.short`)}
            icon={topic.icon}
            palette={colors.activity[topic.kind]}
            height={TILE_HEIGHT}
            selected={topic === current}
            onPress={() => setCurrent(topic)}
          />
        ))}
      </TileRows>
      <TopicPanel key={current.key} topic={current} />
      <View style={{ gap: space.sm }}>
        {SHORTCUTS.map(({ icon, kind, title, href }) => (
          <PressCard
            key={href}
            label={t(title)}
            background={colors.activity[kind].soft}
            onPress={() => openScreen(href)}
            style={[styles.row, { gap: space.md }]}
          >
            <IconBubble name={icon} palette={colors.activity[kind]} onColor />
            <AppText variant="bodyBold" color={colors.activity[kind].on} style={styles.title}>
              {t(title)}
            </AppText>
          </PressCard>
        ))}
      </View>
      <SourceNote text={t('pregnancy.partner.source')} />
    </ModalScreen>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
});
