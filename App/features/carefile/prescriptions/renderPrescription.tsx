/*
 * Draws one prescription as a card with its description, frequency, start and end, and prescriber.
 * It is a plain function that the list calls for each row, not a component, so it must not call
 * hooks. That is why the caller passes in the colours, and why the labels come from the `i18n`
 * instance instead of `useTranslation`.
 */
import { StyleSheet, View } from 'react-native';

import { InterventionRequestStatus } from '#/foundation/codes/InterventionRequestStatus';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import type { Theme } from '#/foundation/theme/themes';
import { InterventionRequestUtil } from '#/foundation/util/InterventionRequestUtil';
import { PrescriptionFormatter } from '#/foundation/util/PrescriptionFormatter';
import { i18n } from '#/localisation/i18n';
import { Card } from '#/ui/components/Card';
import { CardHeader } from '#/ui/components/CardHeader';
import { DurationContent } from '#/ui/components/DurationContent';
import { LabelAndValue } from '#/ui/components/LabelAndValue';
import { TestIds } from '#/ui/testIds/TestIds';

const { SPACING } = LayoutConstants;
const ids = TestIds.prescriptionContent;

/**
 * Only the colour of the icon depends on `kind`; a proposal has the same content as an active
 * prescription. A completed request gets a disabled card. The header has no text when the request
 * has no `code`, and the prescriber is left out when it has no `prescription`.
 */
export const renderPrescription = (
  request: InterventionRequest,
  kind: 'PRESCRIPTION_DATA' | 'PROPOSED_PRESCRIPTION_DATA',
  colors: Theme,
) => (
  <View key={request.resourceId} style={styles.item}>
    <Card disabled={request.status === InterventionRequestStatus.COMPLETE}>
      <CardHeader
        testID={ids.HEADER}
        icon={IconType.PRESCRIPTION}
        iconColor={kind === 'PRESCRIPTION_DATA' ? colors.highlightIcon : colors.secondaryIcon}
      >
        {request.code?.description}
      </CardHeader>
      <View style={styles.facts}>
        <LabelAndValue
          testID={ids.FREQUENCY}
          label={i18n.t('prescriptionsScreen.frequency')}
          value={InterventionRequestUtil.calculateFrequency(request)}
        />
        <DurationContent
          startDate={PrescriptionFormatter.formatStartDate(request)}
          endDate={PrescriptionFormatter.formatEndDate(request)}
        />
        {request.prescription && (
          <LabelAndValue
            testID={ids.PRESCRIBER}
            label={i18n.t('prescriptionsScreen.prescriber')}
            value={PrescriptionFormatter.formatPrescriber(request)}
          />
        )}
      </View>
    </Card>
  </View>
);

/**
 * Between two cards the vertical padding counts twice, once from each item.
 */
const styles = StyleSheet.create({
  item: { paddingHorizontal: SPACING.M, paddingVertical: SPACING.XS },
  facts: { marginTop: SPACING.S },
});
