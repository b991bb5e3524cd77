/** A tip is its icon here; its text goes by its number in the topic. */
export const PARTNER_TOPICS = [
  {
    key: 'pregnancy',
    icon: 'pregnancy',
    kind: 'pump',
    tips: ['health', 'home', 'bell', 'checklist', 'briefcase'],
  },
  { key: 'birth', icon: 'contraction', kind: 'feed', tips: ['car', 'contraction', 'heart', 'hospitalBag'] },
  { key: 'postpartum', icon: 'baby', kind: 'sleep', tips: ['people', 'baby', 'checklist', 'smile', 'sleep'] },
  { key: 'you', icon: 'heart', kind: 'growth', tips: ['pulse', 'phone', 'milestone'] },
] as const;

export type PartnerTopic = (typeof PARTNER_TOPICS)[number];
