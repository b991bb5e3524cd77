/*
 * Turns the host's menus into those of the `StudioBar`, with the designs put in front of them.
 * Which menu is open lives in `studio`, so a tap on the card opens one just as the bar does.
 * Choosing a design replaces the look through `studio` and tells `designs` which saved one it came
 * from, which decides where a later save goes.
 */
import { Fragment, type ReactNode } from 'react';

import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import type { IconName } from '@/ui/kit/icons';
import type { ActivityPalette } from '@/ui/theme/theme';

import { MotionSwitch } from '../bar/look-rows';
import { Separator } from '../bar/option';
import { type BarMenu, StudioBar } from '../bar/studio-bar';
import { DesignActions } from '../designs/design-actions';
import type { DesignCardProps } from '../designs/design-card';
import type { Designs } from '../designs/use-designs';
import type { StudioLook } from '../look/look';
import type { Studio } from './use-studio';

/**
 * Takes the end of each matching text key: `share.menus.rain` gives `rain`, and other keys drop
 * out of the union. A menu without a text therefore fails the type check.
 */
type MenuIds<Key> = Key extends `share.menus.${infer Id}` ? Id : never;

export interface StudioMenu {
  /** Also the name of its text. */
  id: MenuIds<TextKey>;
  icon: IconName;
  /** The elements that it can hold still. */
  group?: string;
  options: ReactNode;
  extra?: ReactNode;
}

export interface StudioMenusProps<Look> {
  studio: Studio<Look>;
  designs: Designs<Look>;
  accent: ActivityPalette;
  /** Those after the designs, which every studio begins with. */
  menus: readonly StudioMenu[];
  /** Draws a `DesignCard` of that look. */
  renderDesign: (look: Look, card: DesignCardProps) => ReactNode;
  onShare: () => void;
  low: boolean;
}

export function StudioMenus<Look extends StudioLook>(props: StudioMenusProps<Look>) {
  const { studio, designs, accent, menus, onShare, low } = props;
  const { t } = useTranslation();

  const presets: StudioMenu = {
    id: 'presets',
    icon: 'template',
    options: <DesignsRow {...props} />,
    extra: <DesignActions designs={designs} accent={accent} />,
  };
  // `group` and `options` are taken out, as the bar gets them merged: a menu with a group has its
  // motion switch before its own options. The presets have no group and so no switch.
  const inBar = ({ group, options, ...menu }: StudioMenu): BarMenu => ({
    ...menu,
    label: t(`share.menus.${menu.id}`),
    options: (
      <>
        {group && <MotionSwitch studio={studio} group={group} />}
        {options}
      </>
    ),
  });

  // Saving is enabled only while no design matches the look, for otherwise there is nothing new to
  // keep.
  return (
    <StudioBar
      menus={[presets, ...menus].map(inBar)}
      open={studio.menu}
      onOpen={studio.openMenu}
      accent={accent}
      save={{ name: designs.name, enabled: !designs.matching, onPress: designs.save }}
      onShare={onShare}
      low={low}
    />
  );
}

function DesignsRow<Look>({ studio, designs, renderDesign }: StudioMenusProps<Look>) {
  const { t } = useTranslation();
  const { saved, matching } = designs;

  // The card for an unsaved look has no id. While `matching` is undefined too, the two are equal
  // and that card shows as selected.
  const cardOf = (id: string | undefined, look: Look, card: Omit<DesignCardProps, 'selected'>) => (
    <Fragment key={id}>{renderDesign(look, { ...card, selected: id === matching })}</Fragment>
  );

  // Built-in designs pass null, so that a later save adds a design and does not overwrite the one
  // chosen before.
  function apply(look: Look, savedId: string | null) {
    studio.applyDesign(look);
    designs.setLastSaved(savedId);
  }

  // The unsaved look comes first and has no `onPress`, as it is already on the card. Saved designs
  // follow, where a name of mere spaces shows the custom text, and then the built-in ones, which
  // cannot be deleted. The separator is left out when nothing is saved.
  return (
    <>
      {!matching && cardOf(undefined, studio.look, { name: t('share.photo.design.custom') })}
      {saved.map((design) =>
        cardOf(design.id, design.look, {
          name: design.name.trim() || t('share.photo.design.custom'),
          onPress: () => apply(design.look, design.id),
          onDelete: () => designs.remove(design),
        }),
      )}
      {saved.length > 0 && <Separator />}
      {studio.rules.builtIn.map(({ id, nameKey, look }) =>
        cardOf(id, look, { name: t(nameKey), onPress: () => apply(look, null) }),
      )}
    </>
  );
}
