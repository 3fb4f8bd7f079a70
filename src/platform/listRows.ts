import type { ComponentType } from 'react';
import type { ViewProps } from 'react-native';

export type RowFrame = ComponentType<ViewProps & { index: number }>;

/** A phone's screen reader goes through rows by where they stand, so the list's own frame will do. */
export const listRows: { Frame?: RowFrame } = {};
