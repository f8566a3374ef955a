import {
  CommonActions,
  type NavigationProp,
  type ParamListBase,
  type RouteProp,
  type TabNavigationState,
} from '@react-navigation/native';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Screens } from '#/core/navigation/Screens';
import { hideFlashMessage } from '#/device/flashMessages';
import { IconType } from '#/foundation/theme/IconType';
import { ErrorBoundary } from '#/ui/components/ErrorBoundary';

interface Props {
  route: RouteProp<ParamListBase>;
  navigation: Pick<NavigationProp<ParamListBase>, 'dispatch'>;
  children: ReactNode;
}

/** A screen that can't be drawn takes its own tab along, not the others. */
export const TabBoundary = ({ route, navigation, children }: Props) => {
  const { t } = useTranslation();
  const isWorkList = route.name === Screens.WORKLIST_STACK_NAVIGATOR;

  /** The tab begins anew on its first screen; what is open in the other tabs stays. */
  const startAnew = () => {
    hideFlashMessage();
    navigation.dispatch(state => {
      const { routes, ...tabs } = state as TabNavigationState<ParamListBase>;
      const others = routes.map(other => (other.key === route.key ? { name: route.name } : other));
      return CommonActions.reset({ ...tabs, routes: others } as typeof state);
    });
  };

  return (
    <ErrorBoundary title={t(isWorkList ? 'goBackToWorklist' : 'back')} icon={IconType.HOME} onLeave={startAnew}>
      {children}
    </ErrorBoundary>
  );
};
