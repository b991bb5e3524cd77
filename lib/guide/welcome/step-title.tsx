import { useEffect, useRef } from 'react';
import { type HostInstance, View } from 'react-native';

import { takeReaderTo } from '@/platform/screen/reader-focus';
import { AppText, type AppTextProps } from '@/ui/kit/app-text';

interface StepTitleProps extends AppTextProps {
  /** Off where a field of the step takes the focus. */
  takesReader?: boolean;
}

/** Steps change within one screen, which a screen reader wouldn't notice: each takes it to its title. */
export function StepTitle({ takesReader = true, ...text }: StepTitleProps) {
  const view = useRef<HostInstance>(null);

  useEffect(() => {
    if (takesReader) takeReaderTo(view.current);
  }, [takesReader]);

  return (
    <View ref={view} accessible role="heading">
      <AppText variant="display" {...text} />
    </View>
  );
}
