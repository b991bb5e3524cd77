/** The preference that is true once somebody went through the welcome. */
export const WELCOME_DONE = 'welcome.done';
