import { StackActions, useNavigation, useRoute } from '@react-navigation/native';

/**
 * Returns a function that closes the screen of the caller, and never another one: also when it is already closed or has
 * another screen on top. With `screens`, it also closes those right below. It returns whether the screen was open.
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
