/** In the browser the app is a centred column. The page sets its width, since it shows before the app has loaded. */
export const MAX_APP_WIDTH = Number.parseFloat(getComputedStyle(document.body).maxWidth) || undefined;
