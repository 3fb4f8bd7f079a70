/*
 * Contributes no openings: whatever the scene, the record is empty.
 */
import type { Openings, Scene } from './scene';

export function openings(_scene: Scene): Openings {
  return {};
}
