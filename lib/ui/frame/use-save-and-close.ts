import { type Closing, useClosing } from './use-closing';
import { useOneAtATime } from './use-one-at-a-time';

interface SaveAndClose extends Pick<Closing, 'close'> {
  /** For all buttons of the form. The task calls `close` once it has written. */
  press(task: () => unknown): Promise<void>;
}

/**
 * For a form that writes and then closes: a press does nothing while another still saves, nor while the form slides
 * out. That stops a double press too, without a pause in which a press that was meant would be lost.
 *
 * Where the screen stays, only a pause can tell the two apart: a button that writes takes `useSavePress`, and a tap that
 * toggles, opens or removes something `answerOnce`. What may be done twice, such as setting a switch, needs
 * neither: `useOneAtATime`.
 */
export function useSaveAndClose(): SaveAndClose {
  const run = useOneAtATime();
  const { close, isClosing } = useClosing();
  return {
    press: async (task) => {
      if (!isClosing()) await run(task);
    },
    close,
  };
}
