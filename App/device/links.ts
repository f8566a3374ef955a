import { Linking } from 'react-native';

/** Hands a link to the app that is meant for it; rejects when the phone has none. */
export const openLink = async (link: string): Promise<void> => {
  await Linking.openURL(link);
};

/** Whether the phone has an app for links of this kind. */
export const canOpenLink = (link: string): Promise<boolean> => Linking.canOpenURL(link);
