/**
 * An icon of 24 by 24 points, as SVG path data. `lines` are stroked; `solid` shapes are filled with the even-odd rule,
 * so a shape inside another one is a hole.
 */
export interface Drawing {
  lines?: string;
  solid?: string;
  testID?: string;
}
