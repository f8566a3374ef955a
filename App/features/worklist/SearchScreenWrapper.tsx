/*
 * Stacks a logo header, a title row and a search bar above the results that the caller passes as
 * children.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useColors } from '#/foundation/theme/useColors';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { SearchBar } from '#/ui/forms/SearchBar';

interface Props {
  /**
   * Picked from the component's own props, so that the types stay in step. The two flags added
   * here go to `LogoHeader`, the rest to `TitleWithActions`. `canGoBack` is true when left out.
   */
  headerProps: Pick<
    ComponentProps<typeof TitleWithActions>,
    'headerText' | 'rightIcon' | 'enabledRightIconColor' | 'rightAction' | 'unavailableOffline'
  > & { canGoBack?: boolean; showEidConnection?: boolean };
  /**
   * `autoFocus` is true when left out: a caller has to pass false to prevent it.
   */
  searchBarProps: Pick<ComponentProps<typeof SearchBar>, 'onSearch' | 'placeholder' | 'autoFocus'>;
  /** The search results. */
  children: ReactNode;
}

/** The layout of screens that search for people. */
export const SearchScreenWrapper = ({
  headerProps: { canGoBack = true, showEidConnection, ...title },
  searchBarProps: { autoFocus = true, ...search },
  children,
}: Props) => (
  <View style={[styles.page, { backgroundColor: useColors().background }]}>
    <LogoHeader canGoBack={canGoBack} showEidConnection={showEidConnection} />
    <TitleWithActions {...title} />
    <SearchBar autoFocus={autoFocus} {...search} />
    {children}
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
