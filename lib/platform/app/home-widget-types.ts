/** What the widget on the phone's home screen shows. It has no texts of its own, and counts the time by itself. */
export interface WidgetState {
  /** Of the links that it opens. */
  scheme: string;
  /** Whom its buttons log for; empty without a baby. */
  babyId: string;
  title: string;
  /** The same facts by the clock, which stay true however long ago it was drawn. */
  status: string;
  stateLabel: string;
  asleep: boolean;
  /** When the baby fell asleep or woke up; 0 without a sleep. */
  since: number;
  /** With "{t}" for the time since the feed. */
  feedTemplate: string;
  /** 0 without a feed. */
  feedAt: number;
  /** With "{h}" and "{m}". */
  fmtHM: string;
  /** With "{m}", for less than an hour. */
  fmtM: string;
  /** The labels of the buttons. */
  sleep: string;
  feed: string;
  diaper: string;
}

export type UpdateHomeWidget = (state: WidgetState) => void;
