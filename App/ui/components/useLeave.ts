import { StackActions, useNavigation, useRoute } from '@react-navigation/native';

/**
 * Takes away the screen around the caller and no other one, also when it is gone already or lies under another. With
 * `screens`, also those right below it. Tells whether it was there.
 */
export const useLeave = () => {
  const navigation = useNavigation();
  const { key } = useRoute();
  return (screens = 1): boolean => {
    const stack = navigation.getState();
    const isOpen = stack?.routes.some(route => route.key === key) ?? false;
    if (isOpen) {
      navigation.dispatch({ ...StackActions.pop(screens), source: key, target: stack?.key });
    }
    return isOpen;
  };
};
