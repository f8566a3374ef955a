import { useTranslation } from 'react-i18next';
import { Button } from '#/ui/components/Button';
import { BrandPage } from '#/shell/signIn/BrandPage';

interface Props {
  onUnlockPressed: () => void;
}

export const Locked = ({ onUnlockPressed }: Props) => {
  const { t } = useTranslation();
  return (
    <BrandPage>
      <Button title={t('homeScreen.welcomeBack')} styleType="fullWidth" onPress={onUnlockPressed} />
    </BrandPage>
  );
};
