/*
 * Draws a column at the lower right with the search button and, above it, the handover button when
 * its conditions are met. It keeps no state of its own: the parent tells whether a search or a
 * selection is going on, and gets the presses through callbacks.
 */
import { StyleSheet } from 'react-native';
import { useAppSelector } from '#/core/store/hooks';
import { selectHandoverSummaryFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import type { HandoverPatients } from '#/data/handover/HandoverAPI';
import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { AboveKeyboard } from '#/ui/components/AboveKeyboard';
import { SingleActionFAB } from '#/ui/components/SingleActionFAB';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { useIsLandscape } from '#/ui/styles/useIsLandscape';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props {
  isSearching: boolean;
  /**
   * Both opens and closes the search. The icon follows `isSearching`.
   */
  onToggleSearch: () => void;
  /** Moves the buttons above the bar with the actions. */
  isRaised: boolean;
  onOpenHandoverSummary?: () => void;
  /**
   * Missing or without patients, it hides the handover button.
   */
  handoverPatients?: HandoverPatients;
}

const { OFFSET } = LayoutConstants.FAB;
/**
 * Added to `OFFSET` as the distance from the bottom while the buttons are raised.
 */
const ABOVE_ACTIONS = 60;

/** The floating buttons of a worklist. */
export const WorkListButtons = ({
  isSearching,
  onToggleSearch,
  isRaised,
  onOpenHandoverSummary,
  handoverPatients,
}: Props) => {
  const hasFeature = useAppSelector(selectHandoverSummaryFeatureFlag);
  const canPerformOnline = useCanPerformOnline();
  // `Boolean` turns a length of 0 into false. The number itself would end up as a child of the
  // view, and React Native can't render it outside of a `Text`.
  const hasHandover = hasFeature && canPerformOnline && !isRaised && Boolean(handoverPatients?.patients.length);
  const isLandscape = useIsLandscape();
  // The order matters, since later styles win: in landscape with a selection, `raised` replaces
  // the small `bottom` of `landscape`, and the buttons stay above the bar.
  return (
    <AboveKeyboard style={[styles.column, isLandscape && styles.landscape, isRaised && styles.raised]}>
      {hasHandover && onOpenHandoverSummary && (
        <SingleActionFAB
          testID={TestIds.workList.FAB_HANDOVER}
          icon={IconType.HANDOVER}
          onPress={onOpenHandoverSummary}
          style={[styles.button, styles.handover]}
        />
      )}
      <SingleActionFAB
        icon={isSearching ? IconType.CLOSE : IconType.SEARCH}
        onPress={onToggleSearch}
        style={styles.button}
      />
    </AboveKeyboard>
  );
};

const styles = StyleSheet.create({
  column: { position: 'absolute', right: OFFSET, bottom: OFFSET, gap: LayoutConstants.SPACING.L },
  // Otherwise the upper button would cover the titles of the tabs.
  landscape: { bottom: LayoutConstants.SPACING.XS },
  raised: { bottom: OFFSET + ABOVE_ACTIONS },
  // Positioned by the column: on Android, a button outside of its parent gets no touches.
  button: { position: 'relative', right: 0, bottom: 0 },
  handover: { backgroundColor: Colors.blue200 },
});
