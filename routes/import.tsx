/*
 * Brings another app's export into this baby's diary in two presses of one footer button: the
 * first picks a file, the second writes what the preview shows. Reading a file sets the steps' app
 * and the baby chosen in it. From that choice follow the data, the entries within the baby's dates
 * and the button's label, so all of them change together.
 */
import { useRef, useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';

import { useBaby } from '@/data/diary/data-context';
import { latestNow } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { datedWithin, namesakeIn } from '@/import/for-baby';
import type { ImportSource } from '@/import/import-sources';
import { ImportPreview, WhichBaby } from '@/import/screen/import-preview';
import { ImportSteps } from '@/import/screen/import-steps';
import { useImport } from '@/import/screen/use-import';
import { LiveView } from '@/platform/screen/live-view';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useErrorGuide } from '@/ui/frame/use-error-guide';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

export default function ImportScreen() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const baby = useBaby();
  const [source, setSource] = useState<ImportSource>('nara');
  const [chosen, setChosen] = useState(0);
  const guide = useErrorGuide();
  // A ref, because changing it must not render again: it only tells bringIntoSight whether a new
  // layout comes from the steps or from a picked file.
  const readingSteps = useRef(false);
  const now = useMinute();
  // Runs once a file is read: the steps switch to the app it came from, and the choice starts at
  // the baby that namesakeIn finds for this one.
  const { file, error, busy, pick, run } = useImport(baby.birthDate, (read) => {
    setSource(read.source);
    setChosen(namesakeIn(read.data, baby));
  });

  const babies = file?.data.babies;
  // A file without a list of babies, or an index with no baby behind it, falls back to the file's
  // own data.
  const data = babies?.[chosen]?.data ?? file?.data;
  // The count on the button and the entries given to run both come from this one result, so they
  // can't differ.
  const dated = data && datedWithin(data, { from: baby.birthDate, to: latestNow(now) });
  const label = dated ? t('import.run', { count: dated.entries.length, name: baby.name }) : t('import.pick');

  // On a phone the steps fill the screen, and an import has no Undo: the preview must be seen before the button.
  function bringIntoSight({ nativeEvent }: LayoutChangeEvent) {
    if (!readingSteps.current) guide.scroller.current?.scrollTo({ y: nativeEvent.layout.y });
  }

  // Another app's steps move what stands below them, which a phone reports as a new layout.
  function showSteps(app: ImportSource) {
    readingSteps.current = true;
    setSource(app);
  }

  function pickAndShow() {
    // Cleared before picking, so that the layout of the coming preview or error scrolls into view
    // again.
    readingSteps.current = false;
    pick();
  }

  return (
    <ModalScreen
      title={t('import.title')}
      help={t('import.intro')}
      writes="form"
      guide={guide}
      footer={
        <ChunkyButton
          label={busy ? t(busy) : label}
          aria-busy={busy !== null}
          onPress={dated ? () => run(baby, dated.entries) : pickAndShow}
        />
      }
    >
      <ImportSteps source={source} onChange={showSteps} />
      {error && (
        <LiveView role="alert" onLayout={bringIntoSight}>
          <AppText variant="bodyBold" color={colors.danger}>
            {t(error)}
          </AppText>
        </LiveView>
      )}
      {data && dated && (
        <View onLayout={bringIntoSight}>
          <Card style={{ gap: space.md }}>
            {babies && <WhichBaby babies={babies} chosen={chosen} onChange={setChosen} />}
            <ImportPreview data={data} baby={baby} {...dated} />
            <ChunkyButton variant="secondary" label={t('import.pickOther')} onPress={pickAndShow} />
          </Card>
        </View>
      )}
    </ModalScreen>
  );
}
