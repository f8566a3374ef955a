import { useNavigation } from '@react-navigation/native';
import { Screens } from '#/core/navigation/Screens';
import { Locked } from './Locked';

export const LockedContainer = () => {
  const navigation = useNavigation();
  return <Locked onUnlockPressed={() => navigation.navigate(Screens.ENTER_PIN)} />;
};
