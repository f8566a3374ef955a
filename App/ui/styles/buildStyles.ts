/*
 * Builds all shared styles of the app for one theme. `buildStyles` calls a builder for each group
 * that needs colors, and passes finished groups on to those that reuse them: items extend the
 * container styles, and input fields extend both texts and items. Within a style, the order of the
 * spreads matters, because a later property replaces an earlier one of the same name. Styles
 * without colors are created once, when the module is loaded, or inline in the result.
 */
import { StyleSheet } from 'react-native';

import { Colors } from '#/foundation/theme/Colors';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import type { Theme } from '#/foundation/theme/themes';
import { Typography } from '#/foundation/theme/Typography';
import { shadow } from './shadow';
import { COLUMN_WIDTH } from './useColumnMargin';

const { SPACING, ICON_SIZE, BORDER_RADIUS, FAB } = LayoutConstants;
const { fontStyleBase, fontStyleSmall, fontStyleHeader4, fontStyleHeader5 } = Typography;

/**
 * Half the side as radius makes a square round: 50 gives a width and height of 50 with a radius of
 * 25.
 */
const circle = (side: number) => ({ width: side, height: side, borderRadius: side / 2 });

const buildContainer = (colors: Theme) => {
  // `as const` keeps the literal types. Without it, `flexDirection` would be a plain string, which
  // the style types don't accept.
  const spreadRow = { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' } as const;
  return StyleSheet.create({
    container: { flex: 1, backgroundColor: colors.background },
    flex: spreadRow,
    header: { ...spreadRow, backgroundColor: colors.background },
    row: { flexDirection: 'row', alignItems: 'center' },
    bottomBorder: { borderBottomWidth: 1, borderBottomColor: colors.sectionHeaderBackground },
    leftBorder: { borderLeftWidth: 4, borderLeftColor: colors.selectedBackground },
    listContent: { flexGrow: 1 },
    /** For a section of a longer page, which leaves no room for the keyboard. */
    listEmpty: { alignItems: 'flex-start', paddingHorizontal: SPACING.M, paddingBottom: SPACING.L },
    /**
     * Limits the width on a tablet, so that lines stay readable. For the content of a list, not for the list itself, which
     * also scrolls under a thumb at the edge.
     */
    column: { width: '100%', maxWidth: COLUMN_WIDTH, alignSelf: 'center' },
    navBar: { flex: 1, backgroundColor: colors.headerBackground },
  });
};

/**
 * Has no colors, so one object serves every theme.
 */
const pinScreen = StyleSheet.create({
  container: { flex: 1, justifyContent: 'space-between', paddingHorizontal: SPACING.M, paddingTop: SPACING.L },
});

/**
 * The names stand for diameters from 95 down to 25. An image or view with such a style has a fixed
 * size and doesn't grow with its content.
 */
const avatar = StyleSheet.create({
  big: circle(95),
  regular: circle(50),
  small: circle(40),
  extraSmall: circle(30),
  xxs: circle(25),
});

/**
 * Some of these set only a color or a font style, such as `regular` and `italic`, and are meant to
 * be combined with a style that sets the size. Those that spread `fontStyleBase` bring their own
 * typography.
 */
const buildText = (colors: Theme) =>
  StyleSheet.create({
    regular: { color: colors.text },
    bold: { color: colors.text, fontWeight: 'bold' },
    italic: { fontStyle: 'italic' },
    label: { color: colors.secondaryText },
    placeholder: { color: colors.secondaryText },
    value: { ...fontStyleBase, color: colors.text },
    error: { ...fontStyleBase, color: colors.error },
    // Without `minWidth`, a message below a narrow field would have one word on each line.
    fieldError: { ...fontStyleBase, color: colors.error, marginTop: SPACING.XS, minWidth: 150 },
    fieldInfoMessage: { ...fontStyleBase, color: colors.fieldInfoMessage },
    warning: { ...fontStyleBase, color: colors.warning },
    medication: { color: colors.medication },
    url: { color: colors.url, textDecorationLine: 'underline' },
    white: { color: Colors.white },
  });

/**
 * `fontWeight` comes after the spread, so the text is bold whatever weight the header style has.
 */
const buildTabBar = (colors: Theme) =>
  StyleSheet.create({
    container: { backgroundColor: colors.tabBarBackground, height: 45 },
    indicator: { backgroundColor: colors.primary, height: 3 },
    text: { ...fontStyleHeader5, fontWeight: 'bold', textAlign: 'center' },
  });

/**
 * `item` takes the bottom border and the spread row from the container styles, so a change there
 * also changes the rows of lists. The spreads work because `StyleSheet.create` returns objects
 * with readable properties.
 */
const buildItem = (colors: Theme, container: ReturnType<typeof buildContainer>) =>
  StyleSheet.create({
    item: { ...container.bottomBorder, ...container.flex, backgroundColor: colors.background },
    mainText: { ...fontStyleHeader4, color: colors.text },
    subText: { ...fontStyleBase, color: colors.secondaryText },
    text: { flex: 1, justifyContent: 'center' },
    icon: { alignSelf: 'center', marginRight: 15 },
    separator: { borderBottomWidth: 1, borderBottomColor: colors.separator },
    disabled: { opacity: 0.3 },
  });

/**
 * The styles for `focused`, `error` and `adaptedBorder` each set the same two properties, so when
 * several are applied, the last one in the style array decides. They also widen the border from 1
 * to 2, which takes a little room from the content. `multiline` has just a line below it, which
 * comes from the separator of the items.
 */
const buildInputField = (colors: Theme, text: ReturnType<typeof buildText>, item: ReturnType<typeof buildItem>) =>
  StyleSheet.create({
    container: {
      backgroundColor: colors.background,
      borderWidth: 1,
      borderColor: colors.separator,
      borderRadius: 4,
      minHeight: 35,
    },
    focused: { borderWidth: 2, borderColor: colors.primary },
    error: { borderWidth: 2, borderColor: colors.error },
    adaptedBorder: { borderWidth: 2, borderColor: colors.adaptedFieldBorder },
    disabled: { backgroundColor: colors.disabledBackground, opacity: 0.5 },
    text: { ...fontStyleBase, color: colors.text, padding: 0 },
    placeholder: { ...fontStyleBase, color: colors.placeholder },
    errorMessage: { ...fontStyleSmall, color: colors.error },
    multiline: { ...text.regular, ...item.separator, ...fontStyleBase, minHeight: 100, textAlignVertical: 'top' },
  });

/**
 * `general` is the base for the color and width variants. `inBar` can undo its margin and shadow
 * only if it comes later in the style array, which is why it sets zeros instead of leaving the
 * properties out. The side of `fab` is the icon plus `SPACING.M` on both sides, while its radius
 * is computed with `SPACING.XXL`: it is exactly half the side as long as `XXL` is twice `M`, so
 * change these together.
 */
const buildButton = (colors: Theme) =>
  StyleSheet.create({
    general: {
      minHeight: 50,
      borderRadius: BORDER_RADIUS.XL,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      alignSelf: 'center',
      marginVertical: SPACING.M,
      paddingVertical: SPACING.XS,
      paddingHorizontal: SPACING.M,
      ...shadow({ color: colors.shadow, x: 0, y: 5, opacity: 0.5, radius: 10, elevation: 5 }),
    },
    normalWidth: { minWidth: '50%' },
    fullWidth: { width: '100%', backgroundColor: colors.primary, paddingHorizontal: SPACING.M },
    primary: { backgroundColor: colors.primary },
    secondary: { backgroundColor: '#659c97' },
    warning: { backgroundColor: colors.warning },
    error: { backgroundColor: colors.error },
    /** In a `ButtonBar`, a button has no shadow and no vertical margin. */
    inBar: {
      marginVertical: SPACING.NONE,
      paddingHorizontal: SPACING.S,
      ...shadow({ color: colors.shadow, x: 0, y: 0, opacity: 0, radius: 0, elevation: 0 }),
    },
    fab: {
      position: 'absolute',
      right: FAB.OFFSET,
      bottom: FAB.OFFSET,
      width: ICON_SIZE.SMALL + 2 * SPACING.M,
      height: ICON_SIZE.SMALL + 2 * SPACING.M,
      borderRadius: (ICON_SIZE.SMALL + SPACING.XXL) / 2,
      backgroundColor: colors.primary,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      ...shadow({ color: colors.shadow, x: 2, y: 2, opacity: 0.6, radius: 2, elevation: 15 }),
    },
  });

/**
 * Each call creates new objects, except for `pinScreen` and `avatar`. A component that compares
 * styles by reference sees them as changed after another call, even with the same colors.
 */
export const buildStyles = (colors: Theme) => {
  // These three come first because later groups are built from them: `item` needs `container`, and
  // `inputField` needs `text` and `item`.
  const container = buildContainer(colors);
  const text = buildText(colors);
  const item = buildItem(colors, container);
  return {
    flexContainer: { flex: 1 },
    container,
    pinScreen,
    avatar,
    text,
    tabBar: buildTabBar(colors),
    item,
    inputField: buildInputField(colors, text, item),
    searchBar: StyleSheet.create({ container: { backgroundColor: colors.secondaryBackground } }),
    noResults: StyleSheet.create({
      container: { flex: 1, alignItems: 'center', justifyContent: 'center' },
      text: { ...text.regular, textAlign: 'center' },
    }),
    worklistItem: StyleSheet.create({ icon: { marginTop: 10 } }),
    activityIndicator: StyleSheet.create({ container: { flex: 1, alignItems: 'center', justifyContent: 'center' } }),
    button: buildButton(colors),
    questionnaire: StyleSheet.create({
      optionContainer: {
        backgroundColor: colors.background,
        borderColor: colors.separator,
        borderTopWidth: 0.8,
        borderLeftWidth: 0.8,
        borderRightWidth: 0.8,
        borderBottomWidth: 0,
      },
      text: { ...text.regular, ...fontStyleHeader5, marginBottom: 5 },
    }),
  };
};
