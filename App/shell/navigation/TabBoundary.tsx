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
import type { TranslationKey } from '#/localisation/i18n';
import { ErrorBoundary } from '#/ui/components/ErrorBoundary';

/** What the button calls the first screen of a tab. */
const FIRST_SCREENS: Record<string, TranslationKey | undefined> = {
  [Screens.WORKLIST_STACK_NAVIGATOR]: 'goBackToWorklist',
  [Screens.ADMINISTRATIVE_STACK_NAVIGATOR]: 'goBackToPatientSearch',
};

interface Props {
  route: RouteProp<ParamListBase>;
  navigation: Pick<NavigationProp<ParamListBase>, 'dispatch'>;
  children: ReactNode;
}

/** When a screen fails to render, only its own tab shows the error. */
export const TabBoundary = ({ route, navigation, children }: Props) => {
  const { t } = useTranslation();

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
    <ErrorBoundary title={t(FIRST_SCREENS[route.name] ?? 'back')} icon={IconType.HOME} onLeave={resetTab}>
      {children}
    </ErrorBoundary>
  );
};
