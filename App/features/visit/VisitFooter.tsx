/*
 * Ends the visit tab with a warning when the visit lies in the future and, if the care assistants
 * feature is on, with the supervising nurse's trigram. Both follow the visit in the form, so they
 * change along with it.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useAppSelector } from '#/core/store/hooks';
import { selectCareAssistantsFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { mapToColor } from '#/foundation/codes/AvatarColor';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { Avatar } from '#/ui/components/Avatar';
import { useStyles } from '#/ui/styles/useStyles';
import { useFormVisit } from './useFormVisit';

const { SPACING } = LayoutConstants;

/**
 * Takes no props, so with `memo` a render of the tab doesn't reach it; a change in what its own
 * hooks read still does.
 */
export const VisitFooter = memo(function VisitFooter() {
  const { t } = useTranslation();
  const { avatar, container, text } = useStyles();
  const visit = useFormVisit();
  const hasCareAssistants = useAppSelector(selectCareAssistantsFeatureFlag);
  // Without a supervising nurse or her practitioner, the empty object leaves `trigram` undefined,
  // and the row is left out.
  const { trigram, avatarColor } = visit.supervisingNurse?.practitioner ?? {};

  return (
    <View style={styles.footer}>
      {VisitUtil.isVisitInFuture(visit) && <Text style={text.error}>{t('visitTabScreen.futureVisit')}</Text>}
      {hasCareAssistants && trigram && (
        <View style={[container.row, styles.nurse]}>
          <Text style={text.value}>{t('visitDetailScreen.supervisingNurse')}</Text>
          <Avatar
            type="trigram"
            avatar={trigram}
            backgroundColor={mapToColor(avatarColor)}
            containerStyle={avatar.small}
          />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  footer: { padding: SPACING.M, gap: SPACING.M },
  nurse: { gap: SPACING.S },
});
