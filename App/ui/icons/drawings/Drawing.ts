/**
 * An icon on a grid of 24 by 24, as SVG path data without colour: `lines` are drawn with the set's one pen, `solid`
 * shapes are filled by the even-odd rule, so a shape inside another is a hole.
 */
export interface Drawing {
  lines?: string;
  solid?: string;
  testID?: string;
}
