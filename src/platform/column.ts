/** On a phone the app fills the screen. */
export const MAX_APP_WIDTH: number | undefined = undefined;
