import { useTranslation } from 'react-i18next';

import { useColors } from '../../foundation/theme/useColors';
import { Card } from '../../ui/components/Card';
import { CardHeader } from '../../ui/components/CardHeader';
import { CardItem } from '../../ui/components/CardItem';
import { TestIds } from '../../ui/testIds/TestIds';

/** When a mutuality sticker may be used. */
export const IdVignetteRemark = () => {
  const { t } = useTranslation();
  return (
    <Card testID={TestIds.identityValidation.VIGNETTE_REMARK}>
      <CardHeader style={{ color: useColors().error }}>
        {t('readIdOptionsScreen.vignetteBarcodeRemark.line1')}
      </CardHeader>
      <CardItem>{t('readIdOptionsScreen.vignetteBarcodeRemark.line2')}</CardItem>
    </Card>
  );
};
