/** Animations run outside of script where the platform can do that. */
export const NATIVE_DRIVER = true;
