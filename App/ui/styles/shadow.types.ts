export interface Shadow {
  color: string;
  x: number;
  y: number;
  opacity: number;
  radius: number;
  /** Android derives the whole shadow from this height above the screen. */
  elevation: number;
}
