import { BackHandler } from 'react-native';

export const closeApp = () => BackHandler.exitApp();
