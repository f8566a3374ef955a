import type { Theme } from '#/foundation/theme/themes';
import { useColors } from '#/foundation/theme/useColors';
import { buildStyles } from './buildStyles';

type Styles = ReturnType<typeof buildStyles>;

// Nearly every component needs the styles at each render, so they are built once for each theme.
const stylesByTheme = new Map<Theme, Styles>();

/** Returns the shared styles for the current theme. */
export const useStyles = (): Styles => {
  const colors = useColors();
  const known = stylesByTheme.get(colors);
  if (known) {
    return known;
  }
  const styles = buildStyles(colors);
  stylesByTheme.set(colors, styles);
  return styles;
};
