import { useIsFocused } from '@react-navigation/native';
import { Suspense, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, useWindowDimensions, Vibration, View } from 'react-native';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { ErrorReportLogger } from '#/core/analytics/ErrorReportLogger';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { showErrorMessage } from '#/foundation/feedback/messages';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { isBlank } from '#/foundation/util/TextUtil';
import { CodeCamera, type ScannedCode } from '#/ui/camera/CodeCamera';
import { announced } from '#/ui/components/announced';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { Spinner } from '#/ui/components/Spinner';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useLeave } from '#/ui/components/useLeave';
import { usePermissions } from '#/ui/permissions/usePermissions';
import { useStyles } from '#/ui/styles/useStyles';
import { ScannedCodeMapper } from './codes/ScannedCodeMapper';
import { ScannedCodeValidator } from './codes/ScannedCodeValidator';

type Props = ScreenProps<typeof Screens.CAMERA_SCANNER>;

const VIBRATION_MS = 400;

/** Scans one code of an identity document. To scan again after an invalid code, the nurse reopens the screen. */
export const CameraScanner = ({ route, navigation }: Props) => {
  const { documentType, visit, manualInputReason } = route.params;
  const { t } = useTranslation();
  const { secondaryIcon, primaryButtonText } = useColors();
  const { container, button, text } = useStyles();
  const frameSide = useWindowDimensions().width / 2;
  const isFocused = useIsFocused();
  const leave = useLeave();
  const { hasCameraPermission, checkCameraPermission } = usePermissions();
  const hasScanned = useRef(false);
  const [errorKey, setErrorKey] = useState<ErrorMessageKey>();
  const [isLightOn, setIsLightOn] = useState(false);

  const askForCamera = useEffectEvent(() => {
    const goBack = () => leave();
    void checkCameraPermission(goBack, goBack);
  });
  useEffect(() => askForCamera(), []);

  const refuse = (key: ErrorMessageKey) => {
    setErrorKey(key);
    ErrorReportLogger.logError('Error scanning barcode', key);
    MatomoTracker.trackEvent(AnalyticsCategories.EID, AnalyticsActions.ERROR_SCANNING_BARCODE, key);
  };

  const handleCodeScanned = ({ type, isMatrixCode, text: code }: ScannedCode) => {
    // The last scan may end after the screen was left or the app was locked.
    if (hasScanned.current || !navigation.isFocused()) {
      return;
    }
    hasScanned.current = true;
    console.log(`[CameraScanner] Code scanned  of type: ${type} for document type ${documentType}`);
    if (isBlank(code)) {
      refuse(ErrorMessageKey.NO_VALUE_SCANNED);
      return;
    }
    Vibration.vibrate(VIBRATION_MS);
    const kind = isMatrixCode ? IdentityValidationType.QR_CODE : IdentityValidationType.BARCODE;
    const codeError = ScannedCodeValidator.validate(code, kind, documentType);
    if (codeError) {
      console.error('[CameraScanner] Invalid value scanner', codeError);
      refuse(ErrorMessageKey.INVALID_VALUE_SCANNED);
      return;
    }
    MatomoTracker.trackEvent(
      AnalyticsCategories.IDENTIFICATION,
      isMatrixCode ? AnalyticsActions.SUCCESS_SCANNING_QRCODE : AnalyticsActions.SUCCESS_SCANNING_BARCODE,
      documentType,
    );
    const { ssin, cardNumber } = ScannedCodeMapper.mapRawCode(code, kind, documentType);
    navigation.replace(Screens.CAMERA_SCANNED_ID_INFORMATION, {
      visit,
      documentType,
      manualInputReason,
      identityValidationType: kind,
      ssin,
      cardNumber,
    });
  };

  const handleCameraFailed = () => {
    showErrorMessage();
    leave();
  };

  const camera = (
    <Suspense fallback={<Spinner size="small" />}>
      <CodeCamera isLightOn={isLightOn} onScanned={handleCodeScanned} onFailed={handleCameraFailed} />
      <View style={[styles.frame, { width: frameSide, height: frameSide }]} />
      <PressableIcon
        icon={IconType.FLASHLIGHT}
        size={LayoutConstants.ICON_SIZE.SMALL}
        color={isLightOn ? secondaryIcon : primaryButtonText}
        style={button.fab}
        onPress={() => setIsLightOn(!isLightOn)}
      />
    </Suspense>
  );

  return (
    <View style={container.container}>
      <LogoHeader canGoBack />
      <TitleWithActions headerText={t('cameraScannerModal.title')} />
      <Text {...(errorKey && announced)} style={[styles.line, errorKey ? text.error : text.value]}>
        {errorKey ? getErrorMessage(errorKey) : t('cameraScannerModal.instructions')}
      </Text>
      <View style={styles.body}>
        {/* Under the lock screen, the camera is off. */}
        {hasCameraPermission && isFocused ? camera : <Spinner size="small" />}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  line: { padding: LayoutConstants.SPACING.S, textAlign: 'center' },
  body: { flex: 1 },
  frame: {
    position: 'absolute',
    left: '25%',
    top: '30%',
    borderWidth: 2,
    borderColor: '#00FF00',
    pointerEvents: 'none',
  },
});
