/** Notifications that last for as long as a timer runs, with buttons that count whether the app is open or not. */
export interface TimerNotification {
  isAllowed(): Promise<boolean>;
  /** Asks the user, and gives the answer. */
  askPermission(): Promise<boolean>;
  /** Where the phone's user allows them after a no. A browser has such a page, but none leads there. */
  openSettings?(): Promise<void>;
  /** Puts up the notification, or replaces the one with the same id. */
  show(notification: LiveNotification): Promise<void>;
  cancel(id: string): Promise<void>;

  /** The JSON list of the presses since the last call: `action` is the button's key, `at` the time. */
  takePendingActions(): Promise<string>;
  addListener<Name extends keyof NotificationEvents>(
    event: Name,
    listener: NotificationEvents[Name],
  ): { remove(): void };

  /** To be called as the program starts, with what brings the diary and the notifications up to date without screens. */
  registerBackgroundTask?(task: () => Promise<void>): void;
  /** After how many minutes the background task should also run by itself, again and again; null for never. */
  setBackupSync?(minutes: number | null): Promise<void>;
  /** What the notifications of sleeping and being awake say, for where the program doesn't run when one is pressed. */
  setSleepTemplate?(json: string): Promise<void>;

  schedule(reminder: ScheduledNotification): Promise<void>;
  cancelScheduled(id: string): Promise<void>;

  /** None where the phone has no push service. */
  getPushToken(): Promise<string | null>;
  /** Whether a push can open the page with the new version. */
  opensUpdateLink: boolean;
}

export interface NotificationEvents {
  /** A button was pressed. */
  onAction: () => void;
  /** A notification was tapped, now or to open the app. */
  onOpen: (route: string) => void;
}

interface NotificationText {
  id: string;
  title: string;
  body: string;
  /** A link of the app's own scheme, opened by a tap. */
  url: string;
  color: string;
  channelId: string;
  channelName: string;
}

export interface LiveNotification extends NotificationText {
  /** Whose timer it is. */
  babyId: string;
  /** Where its clock starts; it only runs while `running`. */
  countFrom: number;
  running: boolean;
  /** When it goes by itself. A browser leaves that to its pages. */
  until?: number;
  actions: readonly NotificationAction[];
}

export interface NotificationAction {
  key: string;
  label: string;
  /** Tells that the press was noted. */
  feedback: string;
  /** The press takes the notification away. */
  dismiss?: true;
  /** What the notification says after one, two … more presses. */
  nextBodies?: readonly string[];
}

export interface ScheduledNotification extends NotificationText {
  at: number;
}
