/*
 * Shows a title with an icon action on both sides in three variants: plain, marked as unavailable
 * offline, and loading with a long title.
 */
import { showInfoMessage } from '#/foundation/feedback/messages';
import { IconType } from '#/foundation/theme/IconType';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { Sample } from '#/ui/gallery/Sample';

/**
 * Spread into all three samples, so a change here reaches each of them. The message names the side
 * that was pressed.
 */
const actions = {
  leftIcon: IconType.ARROW_LEFT,
  leftAction: () => showInfoMessage('Pressed', 'Left'),
  rightIcon: IconType.CHECKMARK,
  rightAction: () => showInfoMessage('Pressed', 'Right'),
};

export const TitleWithActionsSamples = () => (
  <>
    <Sample label="both actions">
      <TitleWithActions headerText="Patiënt bewerken" subHeaderText="Jeanne Vermeulen" {...actions} />
    </Sample>
    <Sample label="needs the server">
      <TitleWithActions headerText="Privacy" {...actions} unavailableOffline />
    </Sample>
    <Sample label="loading">
      <TitleWithActions
        headerText="Een titel die over meer dan een regel loopt omdat hij zo lang is"
        {...actions}
        loading
      />
    </Sample>
  </>
);
