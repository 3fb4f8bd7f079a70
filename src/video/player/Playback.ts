import { makeModel } from '#/core/model';
import type { VideoHandle } from '#/platform/video';

/** Where the video of a screen stands, and whether the customer wants it to play. */
export class Playback {
  isPaused = false;
  currentTime = 0;
  duration = 0;
  private player: VideoHandle | null = null;

  constructor() {
    makeModel(this);
  }

  play(): void {
    this.isPaused = false;
  }

  pause(): void {
    this.isPaused = true;
  }

  toggle(): void {
    this.isPaused = !this.isPaused;
  }

  seek(seconds: number): void {
    this.player?.seek(seconds);
    this.currentTime = seconds;
  }

  replay(): void {
    this.player?.replay();
    this.currentTime = 0;
  }

  /** A `Film` calls these two. */
  attach(player: VideoHandle | null, duration: number): void {
    this.player = player;
    this.duration = Number.isFinite(duration) ? duration : 0;
  }

  reach(seconds: number): void {
    this.currentTime = seconds;
  }
}
