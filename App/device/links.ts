import { Linking } from 'react-native';

/** Hands a link to the app that is meant for it; rejects when the phone has none. */
export const openLink = async (link: string): Promise<void> => {
  await Linking.openURL(link);
};
