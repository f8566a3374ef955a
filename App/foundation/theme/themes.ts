/*
 * Gives each colour role a value for a light and a dark theme, and picks one of the two from the
 * chosen mode and the phone's scheme. Both themes start from the same shared roles and then add
 * those that depend on the background. The type of the light theme is the contract between them: a
 * role that is added to only one theme doesn't compile. Both objects are built once, so the same
 * choice gives the same object again.
 */
import { Colors } from './Colors';
import { ThemeMode } from './ThemeMode';

/**
 * Put a role here when one colour suits both themes. A theme can still replace it by naming the
 * role again after the spread.
 */
const sharedRoles = {
  primary: Colors.teal,
  secondaryIcon: Colors.yellow500,
  primaryButtonText: Colors.white,
  transparentOverlay: 'rgba(0,0,0,0.50)',
  headerText: Colors.white,
  cancelBackground: Colors.gray200,
  error: Colors.red500,
  success: Colors.green,
  disabledBackground: Colors.gray150,
  fab: Colors.blue200,
  woundCare: Colors.red200,
  condition: Colors.blue,
  systolicBloodPressure: Colors.red500,
  suggestionBackground: Colors.yellow100,
  suggestionBorder: Colors.yellow500,
  questionnaireActiveBorder: Colors.blue800,
  fieldInfoMessage: Colors.petrol300,
  highlightIcon: Colors.teal,
  secondaryText: Colors.gray500,
  separator: Colors.gray300,
  headerBackground: Colors.petrol900,
  sectionHeaderText: Colors.white,
  cancelText: Colors.black,
  warning: '#ca6900',
  disabled: Colors.gray300,
  url: Colors.blue200,
  identityValidationIcon: Colors.petrol,
  medication: Colors.blue500,
  carePlanResult: Colors.petrol300,
  diastolicBloodPressure: Colors.yellow500,
  suggestionText: Colors.black,
  adaptedFieldBorder: Colors.green,
  questionnaireInactiveBorder: Colors.blue200,
  notification: {
    danger: { background: Colors.red500, text: Colors.white },
    success: { background: Colors.teal, text: Colors.white },
    warning: { background: Colors.alert.warning.borderLeft, text: Colors.white },
    info: { background: Colors.alert.info.borderLeft, text: Colors.white },
  },
};

/**
 * A role that is added here must get a value in the dark theme too, because `Theme` is derived
 * from this object.
 */
export const lightTheme = {
  ...sharedRoles,
  background: Colors.white,
  content: Colors.gray150,
  text: Colors.black,
  placeholder: '#C7C7CD',
  transparent: '#FFFFFF00',
  secondaryBackground: Colors.gray150,
  selectedText: Colors.teal,
  selectedBackground: Colors.teal100,
  selectedSecondaryText: Colors.gray500,
  patientCardBackground: Colors.teal100,
  loginBackgroundOpacity: 1,
  cardBackground: Colors.gray50,
  coloredBackgroundText: Colors.gray500,
  pickerBackground: Colors.gray200,
  pickerDoneBackground: Colors.white,
  pickerDoneButton: Colors.blue500,
  shadow: Colors.gray500,
  sectionHeaderBackground: Colors.gray150,
  tabBarBackground: Colors.white,
  border: Colors.gray200,
};

/** A colour for every role. */
export type Theme = typeof lightTheme;

/**
 * The spread has to stay first, because later keys win: that is how `identityValidationIcon` and
 * `medication` replace their shared colours. `transparent` has an alpha of 0 in both themes, but
 * is black here and white in the light theme.
 */
export const darkTheme: Theme = {
  ...sharedRoles,
  background: Colors.gray900,
  content: '#414141',
  text: Colors.white,
  placeholder: Colors.gray500,
  transparent: '#00000000',
  secondaryBackground: Colors.gray800,
  selectedText: Colors.teal100,
  selectedBackground: Colors.teal800,
  selectedSecondaryText: '#C7C7CD',
  patientCardBackground: Colors.teal200,
  loginBackgroundOpacity: 0.3,
  cardBackground: Colors.gray800,
  coloredBackgroundText: Colors.gray50,
  pickerBackground: Colors.gray900,
  pickerDoneBackground: Colors.gray800,
  pickerDoneButton: Colors.blue500,
  shadow: Colors.black,
  sectionHeaderBackground: Colors.petrol,
  tabBarBackground: Colors.gray800,
  border: Colors.gray800,
  // The light theme's blues are too dark on this background.
  identityValidationIcon: Colors.petrol100,
  medication: Colors.blue200,
};

/** Any mode except `NORMAL` and `DARK` follows the colour scheme of the phone. */
export const themeFor = (mode: ThemeMode, phoneScheme: string | null | undefined): Theme => {
  // The explicit choices are handled first, so that the phone's scheme can't override them.
  if (mode === ThemeMode.NORMAL) {
    return lightTheme;
  }
  if (mode === ThemeMode.DARK) {
    return darkTheme;
  }
  // A phone that reports null, undefined or an unknown scheme gets the light theme.
  return phoneScheme === 'dark' ? darkTheme : lightTheme;
};
