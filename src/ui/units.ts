import { device, getWindow } from '#/platform/device';

/** The window as it was at the start. What is measured in these units keeps its proportions on every phone. */
export const { WIDTH: deviceWidth, HEIGHT: deviceHeight } = getWindow();

/** A hundredth of the window's width, and of its height. */
export const RVW = deviceWidth / 100;
export const RVH = deviceHeight / 100;
/** The unit of the chat's type. */
export const RFT = RVW / device.fontScale();
/** One physical pixel. */
export const RPX = 1 / device.pixelRatio();
