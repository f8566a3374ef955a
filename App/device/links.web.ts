import { Linking } from 'react-native';

const PHONE_MAP = 'geo:0,0?q=';
const MAP_PAGE = 'https://www.openstreetmap.org/search?query=';

/** A computer has no program for a phone's map links: there, they open a website. */
export const openLink = async (link: string): Promise<void> => {
  const isPhone = matchMedia('(pointer: coarse)').matches;
  await Linking.openURL(isPhone ? link : link.replace(PHONE_MAP, MAP_PAGE));
};

export const canOpenLink = (link: string): Promise<boolean> => Linking.canOpenURL(link);
