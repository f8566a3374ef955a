import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { hideFlashMessage } from '#/device/flashMessages';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { showInfoMessage } from '#/foundation/feedback/messages';
import type { Visit } from '#/foundation/records/Visit';
import { PractitionerFormatter } from '#/foundation/util/PractitionerFormatter';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { useIsSaving } from '#/ui/components/useIsSaving';

interface Props {
  visit: Visit;
  /** The visit that the nurse's input is based on. */
  known: Visit;
  hasChanges: () => boolean;
  onDiscard: () => void;
}

/**
 * Tells the nurse when a colleague has executed or cancelled the visit that she has open: unseen, she would replace what
 * was done with what she entered herself. Render it after the form, which must have taken over the new visit.
 */
export const VisitChangedMeanwhile = ({ visit, known, hasChanges, onDiscard }: Props) => {
  const { t } = useTranslation();
  const { status } = visit;
  const knownStatus = useRef(known.status);

  const tell = useEffectEvent(() => {
    const isNews = VisitUtil.isVisitPlanned({ status: knownStatus.current }) && !VisitUtil.isVisitPlanned(visit);
    knownStatus.current = status;
    if (!isNews) {
      return;
    }
    // This tells more than the message of a save that was refused for the same reason.
    hideFlashMessage();
    if (VisitUtil.isVisitCancelled(visit)) {
      showAlertWithButtons(t('visitChangedMeanwhile.cancelled'), t('visitChangedMeanwhile.cannotSave'), []);
      return;
    }
    const title = t('visitChangedMeanwhile.executed');
    const executedBy = t('visitChangedMeanwhile.executedBy', {
      name: PractitionerFormatter.formatName(visit.executor),
    });
    if (hasChanges()) {
      showAlertWithButtons(title, `${executedBy} ${t('visitChangedMeanwhile.question')}`, [
        { text: t('visitChangedMeanwhile.keep') },
        { text: t('visitChangedMeanwhile.discard'), onPress: onDiscard, style: 'destructive' },
      ]);
    } else {
      showInfoMessage(title, executedBy);
    }
  });
  // Not while another screen covers the visit: she may be cancelling it herself there.
  const isFocused = useIsFocused();
  const canTell = !useIsSaving() && isFocused;
  useEffect(() => {
    if (canTell) {
      tell();
    }
  }, [canTell, status]);
  return null;
};
