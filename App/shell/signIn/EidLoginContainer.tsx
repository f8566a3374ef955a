/*
 * Signs the nurse in with her eID card. `handleAuthorize` leads the way: `verifyPin` reads the
 * certificates and has the card check the PIN, then `signIn` has the card sign a token and sends
 * it to the server. `step` records how far this is, and the props of `EidLogin` follow from it.
 * Each wait on the card is followed by a check that the screen is still there, since the nurse may
 * leave in the meantime.
 */
import { useEffect, useRef, useState, type ComponentRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextInput } from 'react-native';
import { AuthAPI } from '#/core/auth/AuthAPI';
import { loginEid } from '#/core/auth/authAsyncThunks';
import { selectEnvironmentConfig } from '#/core/config/configSelectors';
import { describeFailure } from '#/core/http/transportErrors';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { selectCardInserted, selectReaderConnected, selectReaderState } from '#/data/eid/eidSelectors';
import { BluetoothEmitter, EidReaderModule } from '#/device/cardReader';
import type { CardCertificates } from '#/device/cardReader.types';
import { EidError } from '#/foundation/codes/EidError';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import { CertificateUtil } from '#/foundation/util/CertificateUtil';
import { removeTrailingPadding } from '#/foundation/util/TextUtil';
import { useIsMounted } from '#/ui/components/useIsMounted';
import { useLeave } from '#/ui/components/useLeave';
import { useBackButton } from '#/ui/forms/useBackButton';
import { EidLogin } from './EidLogin';
import { showEidLoginFailure } from './showEidLoginFailure';

/**
 * Maps the card's refusals to the attempts that remain. Any other failure has no entry and so says
 * nothing about the PIN.
 */
const ATTEMPTS_LEFT: Partial<Record<string, number>> = { TWO_ATTEMPTS_LEFT: 2, ONE_ATTEMPT_LEFT: 1, PIN_BLOCKED: 0 };

const showCardError = (code: EidError) => showErrorMessage({ errorKey: `${ErrorMessageKey.EID_ERRORS}.${code}` });

/** Has the card sign the token of its holder. Returns nothing when it can't. */
async function signToken(certificates: CardCertificates, audience: string): Promise<string | undefined> {
  try {
    // The server judges the token's age, and the phone's clock may be minutes off.
    const now = await AuthAPI.findServerTime();
    const { base64, algorithm } = CertificateUtil.generateToken(certificates, audience, now);
    // The card signs a digest of exactly the text that is sent, so `base64` must not change after
    // this.
    const signature = await EidReaderModule.signJWT(CertificateUtil.createDigest(base64), algorithm);
    // The reader can report a failure as the text `ERROR` instead of throwing. A real signature
    // follows the signed text after a dot, without padding, as a JWT requires.
    return signature === 'ERROR' ? undefined : `${base64}.${removeTrailingPadding(signature)}`;
  } catch (failure) {
    console.error('[EidLoginContainer] The card could not sign:', describeFailure(failure));
    return undefined;
  }
}

/**
 * - verifying: the card gives its certificates and checks the PIN
 * - signing: it accepted the PIN
 * - signingIn: the server has what it signed
 * - notSigned: it accepted the PIN but didn't sign; only a fresh start helps
 */
type Step = 'ready' | 'verifying' | 'signing' | 'signingIn' | 'notSigned';

export const EidLoginContainer = () => {
  const { t } = useTranslation();
  const store = useAppStore();
  const leave = useLeave();
  const readerState = useAppSelector(selectReaderState);
  const isReaderConnected = useAppSelector(selectReaderConnected);
  const isCardInReader = useAppSelector(selectCardInserted);
  const [wasInsertedHere, setWasInsertedHere] = useState(false);
  const [step, setStep] = useState<Step>('ready');
  // The same number as `ALL_ATTEMPTS` in `EidLogin`, which then shows no error.
  const [attemptsLeft, setAttemptsLeft] = useState(3);
  const pinInput = useRef<ComponentRef<typeof TextInput>>(null);
  // A ref, since a second press can come before the next render.
  const isAuthorizing = useRef(false);
  const isMounted = useIsMounted();

  useEffect(() => {
    const listener = BluetoothEmitter.addListener('card-inserted', event => setWasInsertedHere(event.isCardInserted));
    return () => listener.remove();
  }, []);

  // Both are needed: the event proves that the card was inserted while this screen was open, and
  // the store that it is in the reader now.
  const isCardInserted = wasInsertedHere && isCardInReader;
  // No way back while signing in: that sign-in could complete in the middle of the next one.
  const goBack = step === 'signingIn' ? undefined : () => leave();
  useBackButton(() => goBack?.());

  /** Returns the certificates of the card once it has accepted the PIN. */
  const verifyPin = async (pin: string): Promise<CardCertificates | undefined> => {
    let certificates: CardCertificates;
    try {
      // Read before the PIN is checked, so a card that can't be read costs no attempt.
      certificates = await EidReaderModule.readCertificates();
    } catch (failure) {
      console.error('[EidLoginContainer] Could not read certificates:', describeFailure(failure));
      if (isMounted.current) {
        showErrorMessage({ errorKey: ErrorMessageKey.EID_CERTIFICATES });
      }
      return undefined;
    }
    // If the nurse has left the screen, she must not lose an attempt.
    if (!isMounted.current) {
      return undefined;
    }
    try {
      await EidReaderModule.verifyPin(pin);
      return certificates;
    } catch (failure) {
      const left = ATTEMPTS_LEFT[describeFailure(failure)];
      // Compared with `undefined`, because 0 is a valid answer: a blocked card must reach the PIN
      // field's error, not the general message.
      if (left !== undefined) {
        setAttemptsLeft(left);
      } else if (isMounted.current) {
        // Read from the store at this moment; `isReaderConnected` still has the value from the
        // render in which the button was pressed.
        showCardError(selectReaderConnected(store.getState()) ? EidError.UNKNOWN_ERROR : EidError.READER_NOT_FOUND);
      }
      return undefined;
    }
  };

  const signIn = async (certificates: CardCertificates) => {
    setStep('signing');
    const { eidAuthorizationEndpoint } = selectEnvironmentConfig(store.getState());
    const token = await signToken(certificates, eidAuthorizationEndpoint);
    // If she left while the card was signing, the token is dropped and never sent.
    if (!isMounted.current) {
      return;
    }
    if (!token) {
      setStep('notSigned');
      showCardError(EidError.CARD_NOT_SUPPORTED);
      return;
    }
    setStep('signingIn');
    // A dispatched thunk resolves even when the sign-in fails, so the outcome is examined instead
    // of caught.
    const outcome = await store.dispatch(loginEid(token));
    if (loginEid.rejected.match(outcome)) {
      showEidLoginFailure(outcome.payload);
    }
  };

  const handleAuthorize = async (pin: string) => {
    // The "done" key can arrive with an empty field. The ref stops a second run, which could use
    // up another attempt with the same wrong PIN.
    if (!isCardInserted || pin === '' || isAuthorizing.current) {
      return;
    }
    isAuthorizing.current = true;
    pinInput.current?.blur();
    setStep('verifying');
    const certificates = await verifyPin(pin);
    if (certificates && isMounted.current) {
      await signIn(certificates);
    } else {
      // Reached when the PIN wasn't accepted or the certificates weren't read: both the step and
      // the ref are released for a new attempt. Once the PIN is accepted, the ref stays set.
      setStep('ready');
      isAuthorizing.current = false;
    }
  };

  const isCardAlreadyIn = isCardInReader && !wasInsertedHere;
  const getStatus = () => {
    // From here on the state of the reader no longer matters to the nurse, so the step itself
    // gives the text.
    if (step === 'signingIn' || step === 'notSigned') {
      return `eidLogin.${step}` as const;
    }
    // A card that was in the reader beforehand comes before the reader's own state, because she
    // has to insert it again.
    return isCardAlreadyIn ? 'eidLogin.cardAlreadyIn' : (`readerState.${readerState}` as const);
  };

  // While the step is `signing`, the PIN counts as verified and the button is still loading; at
  // `notSigned` it is verified but the button is disabled. In `ready` with a card inserted,
  // neither holds and the button can be pressed.
  return (
    <EidLogin
      status={t(getStatus())}
      isStatusGood={step === 'signingIn' || (isReaderConnected && !isCardAlreadyIn && step !== 'notSigned')}
      verified={step !== 'ready' && step !== 'verifying'}
      isVerifying={step !== 'ready' && step !== 'notSigned'}
      attemptsLeft={attemptsLeft}
      pinInputRef={pinInput}
      buttonDisabled={!isCardInserted || step !== 'ready'}
      onPressAuthorize={pin => void handleAuthorize(pin)}
      onBack={goBack}
    />
  );
};
