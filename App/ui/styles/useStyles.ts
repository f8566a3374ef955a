import type { Theme } from '#/foundation/theme/themes';
import { useColors } from '#/foundation/theme/useColors';
import { buildStyles } from './buildStyles';

type Styles = ReturnType<typeof buildStyles>;

// Nearly every element asks for the styles each time it draws, so they are built once for each theme.
const stylesByTheme = new Map<Theme, Styles>();

/** The shared style sheet in the theme in force. */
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
