import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { Screens } from '#/core/navigation/Screens';
import { Locked } from './Locked';

export const LockedContainer = () => {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  return <Locked onUnlockPressed={() => navigation.navigate(Screens.ENTER_PIN)} />;
};
