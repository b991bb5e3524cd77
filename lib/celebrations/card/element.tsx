import { useTranslation } from '@/i18n/i18n';
import { CardElement, type CardElementProps, MotionGroup } from '@/studio/frame/card-element';

/** For each kind of element: the menu that a tap on it opens, and the group with which it stands still. */
const ELEMENTS = {
  balloons: { menu: 'balloons', group: 'balloons' },
  hero: { menu: 'burst', group: 'burst' },
  spark: { menu: 'doodles', group: 'shape' },
  face: { menu: 'photo', group: 'face' },
  hat: { menu: 'hat', group: 'face' },
  sticker: { menu: 'sticker', group: 'sticker' },
  bunting: { menu: 'bunting', group: 'bunting' },
  eyebrow: { menu: 'texts', group: null },
  title: { menu: 'texts', group: null },
  phrase: { menu: 'phrase', group: null },
  stats: { menu: 'badge', group: null },
} as const;

export type ElementName = keyof typeof ELEMENTS;

interface ElementProps extends Omit<CardElementProps, 'id' | 'menu' | 'label'> {
  name: ElementName;
  /** Where there are several of the kind. */
  id?: string;
}

/** Something on a celebration's card that can be moved. */
export function Element({ name, id = name, children, ...element }: ElementProps) {
  const { t } = useTranslation();
  const { menu, group } = ELEMENTS[name];
  return (
    <CardElement {...element} id={id} menu={menu} label={t(`share.celebration.move.${name}`)}>
      {group ? <MotionGroup group={group}>{children}</MotionGroup> : children}
    </CardElement>
  );
}
