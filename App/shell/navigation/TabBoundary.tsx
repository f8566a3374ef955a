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

/** When a screen fails to render, only its own tab shows the error. */
export const TabBoundary = ({ route, navigation, children }: Props) => {
  const { t } = useTranslation();
  const isWorkList = route.name === Screens.WORKLIST_STACK_NAVIGATOR;

  /** Resets this tab to its first screen; the other tabs keep their screens. */
  const resetTab = () => {
    hideFlashMessage();
    navigation.dispatch(state => {
      const { routes, ...tabs } = state as TabNavigationState<ParamListBase>;
      const others = routes.map(other => (other.key === route.key ? { name: route.name } : other));
      return CommonActions.reset({ ...tabs, routes: others } as typeof state);
    });
  };

  return (
    <ErrorBoundary title={t(isWorkList ? 'goBackToWorklist' : 'back')} icon={IconType.HOME} onLeave={resetTab}>
      {children}
    </ErrorBoundary>
  );
};
