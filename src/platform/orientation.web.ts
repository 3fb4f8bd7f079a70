import type * as phone from './orientation';

export const orientation: typeof phone.orientation = () => {};
