/** The size of the window at the start. It isn't updated when the phone is rotated. */
export interface WindowSize {
  width: number;
  height: number;
  /** The width by which text is scaled. */
  fontWidth: number;
}
