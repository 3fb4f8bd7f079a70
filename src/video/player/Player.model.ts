import { makeModel } from '#/core/model';
import type { ScreenVisit, Stop } from '#/core/screen';
import { Playback } from './Playback';

interface Options {
  /** The controls begin hidden and go again after so long. Without it they stay until the next tap. */
  controlsMs?: number;
  onEnd?: () => void;
}

/** One video that the customer steers: a tap shows the controls, and the end leaves it paused at its beginning. */
export class PlayerModel {
  readonly playback = new Playback();
  showVideoControl: boolean;
  private cancelHiding?: Stop;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly options: Options = {},
  ) {
    this.showVideoControl = !options.controlsMs;
    makeModel(this);
  }

  toggleControls(): void {
    const { controlsMs } = this.options;
    this.cancelHiding?.();
    this.showVideoControl = !this.showVideoControl;
    if (this.showVideoControl && controlsMs) this.cancelHiding = this.visit.after(controlsMs, this.toggleControls);
  }

  slideTo(seconds: number): void {
    this.playback.seek(seconds);
    this.playback.play();
  }

  onEnd(): void {
    this.options.onEnd?.();
    this.playback.pause();
    this.playback.seek(0);
  }
}
