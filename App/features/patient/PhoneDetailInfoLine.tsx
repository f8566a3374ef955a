/*
 * Shows a labelled phone number with icons to call it, normally or anonymously. Each press is
 * tracked under its own action before PhoneUtil starts the call.
 */
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { PhoneUtil } from '#/foundation/util/PhoneUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { DetailInfoLine, type DetailInfoAction } from './DetailInfoLine';

interface Props {
  label: string;
  /**
   * Undefined and blank are treated alike: the line stays, but without call icons.
   */
  value?: string;
  /** Whether to offer a call that hides the nurse's own number. */
  showAnonymousCallIcon?: boolean;
  testID?: string;
}

export const PhoneDetailInfoLine = ({ label, value, showAnonymousCallIcon = false, testID }: Props) => {
  const { secondaryText } = useColors();

  // Runs only for a number that isn't blank, so both handlers can use it without checking again.
  const createActions = (number: string): DetailInfoAction[] => {
    const call: DetailInfoAction = {
      icon: IconType.PHONE,
      onPress: () => {
        MatomoTracker.trackEvent(AnalyticsCategories.PHONE, AnalyticsActions.CALL);
        PhoneUtil.callTo(number);
      },
    };
    const callAnonymously: DetailInfoAction = {
      icon: IconType.PHONE_ANONYMOUS,
      iconColor: secondaryText,
      onPress: () => {
        MatomoTracker.trackEvent(AnalyticsCategories.PHONE, AnalyticsActions.CALL_ANON);
        PhoneUtil.callAnonymousTo(number);
      },
    };
    // The anonymous call comes first in the list and the normal call last, so the normal call
    // keeps the last place whether or not the other is offered.
    return showAnonymousCallIcon ? [callAnonymously, call] : [call];
  };

  return (
    <DetailInfoLine
      label={label}
      // The blank keeps the height of the line.
      values={[isNotBlank(value) ? value : ' ']}
      actions={isNotBlank(value) ? createActions(value) : undefined}
      testID={testID}
    />
  );
};
