import { useState } from 'react';

import { useTranslation } from '@/i18n/i18n';

import { AppText } from '../kit/app-text';
import { ChunkyButton } from '../kit/chunky-button';
import { BottomSheet } from './bottom-sheet';
import { LONGEST_LINE, TextField } from './text-field';

interface AddSheetProps {
  visible: boolean;
  onClose: () => void;
  title: string;
  label: string;
  placeholder: string;
  /** Gets the text without blanks at its ends, perhaps empty. */
  onAdd: (text: string) => void;
}

/** Asks for one text. What was typed waits for the next time, unless it was added. */
export function AddSheet({ visible, onClose, title, label, placeholder, onAdd }: AddSheetProps) {
  const { t } = useTranslation();
  const [text, setText] = useState('');

  function add() {
    onAdd(text.trim());
    setText('');
    onClose();
  }

  return (
    <BottomSheet visible={visible} onClose={onClose} label={title}>
      <AppText variant="title">{title}</AppText>
      <TextField
        label={label}
        value={text}
        onChangeText={setText}
        placeholder={placeholder}
        maxLength={LONGEST_LINE}
        autoFocus
        returnKeyType="done"
        onSubmitEditing={add}
      />
      <ChunkyButton label={t('common.add')} onPress={add} />
    </BottomSheet>
  );
}
