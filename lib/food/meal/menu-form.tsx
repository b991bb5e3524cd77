/*
 * Holds the state of the meal form and saves it as an entry. The menu and the time live here and
 * go down to the fields, which report changes back. The foods found for the menu's ids are
 * reviewed for the button's label, and the same foods are what gets logged. Warnings never lock
 * the button; only food data that isn't ready does.
 */
import type { Baby } from '@/data/records/baby';
import { useKeptState } from '@/editor/camera-trip';
import { EntryTimeField } from '@/editor/entry-time-field';
import { PhotosField } from '@/editor/photos-field';
import { useMoment } from '@/editor/use-moment';
import { usePhotoEditor } from '@/editor/use-photo-editor';
import { useSaving } from '@/editor/use-saving';
import { resolveFoods } from '@/food/food-items';
import { useFoodData } from '@/food/use-food-data';
import { useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { ChunkyButton } from '@/ui/kit/chunky-button';

import { type Menu, MenuFields } from './menu-fields';
import { isSerious, reviewMenu } from './review-menu';
import { logMeal, mealFor, solidsData } from './solids-data';

/** Reviews a meal before it is given, and logs it. */
export function MenuForm({ baby, firstFood }: { baby: Baby; firstFood?: string }) {
  const { t } = useTranslation();
  const food = useFoodData(baby);
  const photos = usePhotoEditor(null);
  const { press, save } = useSaving(photos);
  const { time, setTime, error, attempted, check } = useMoment({ entry: null, baby });
  // Starts with the meal that fits the time, so 12:30 gives lunch, and with `firstFood` chosen if
  // there is one.
  const [menu, setMenu] = useKeptState<Menu>('menu', () => ({
    meal: mealFor(time),
    foods: firstFood ? [firstFood] : [],
  }));

  const chosen = resolveFoods(menu.foods, food.byId);
  // The length has to be tested too: `reviewMenu` warns of a baby below the starting age even for
  // an empty list, and the button would then say `confirmAnyway` with nothing chosen.
  const serious = chosen.length > 0 && reviewMenu(chosen, food).some(isSerious);

  async function confirm() {
    // `check` stands first so that it runs even when no food is chosen.
    if (!check() || chosen.length === 0) return;
    // Built from the resolved foods, so an id in the menu that names no food isn't logged.
    const data = solidsData(menu.meal, chosen);
    await save(
      (db) => logMeal(db, baby.id, time, data),
      () => t('food.menu.saved'),
    );
  }

  return (
    <ModalScreen
      title={t('food.menu.title')}
      help={t('food.menu.help')}
      writes="form"
      footer={
        <ChunkyButton
          label={t(serious ? 'food.menu.confirmAnyway' : 'food.menu.confirm')}
          locked={!food.ready}
          onPress={() => press(confirm)}
        />
      }
    >
      <MenuFields
        food={food}
        menu={menu}
        onChange={setMenu}
        invitation={{ title: t('food.menu.pick'), message: t('food.menu.pickHint') }}
        attempted={attempted}
      />
      <FieldGroup>
        <EntryTimeField label={t('common.time')} baby={baby} value={time} onChange={setTime} error={error} />
        <PhotosField editor={photos} />
      </FieldGroup>
    </ModalScreen>
  );
}
