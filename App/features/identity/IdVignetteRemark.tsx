/*
 * Shows a card with two translated texts, the first as a header in the theme's error colour. It
 * doesn't look at the document type itself: the screens render it only for VIGNETTE_BARCODE.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Card } from '#/ui/components/Card';
import { CardHeader } from '#/ui/components/CardHeader';
import { CardItem } from '#/ui/components/CardItem';
import { TestIds } from '#/ui/testIds/TestIds';

/** The rules for using a mutuality sticker. */
export const IdVignetteRemark = () => {
  const { t } = useTranslation();
  return (
    <Card testID={TestIds.identityValidation.VIGNETTE_REMARK}>
      <CardHeader style={{ color: useColors().error }}>
        {t('readIdOptionsScreen.vignetteBarcodeRemark.line1')}
      </CardHeader>
      <CardItem style={styles.rule}>{t('readIdOptionsScreen.vignetteBarcodeRemark.line2')}</CardItem>
    </Card>
  );
};

/**
 * The margin comes after the spread, so it wins over one in the base font style.
 */
const styles = StyleSheet.create({ rule: { ...Typography.fontStyleBase, marginBottom: 0 } });
