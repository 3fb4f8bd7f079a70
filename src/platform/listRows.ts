import type { ComponentType } from 'react';
import { View, type ViewProps } from 'react-native';

export type RowFrame = ComponentType<ViewProps & { index?: number }>;

/** A phone's screen reader goes through rows by where they stand, so a plain frame will do. */
export const listRows: { Frame: RowFrame } = { Frame: View };
