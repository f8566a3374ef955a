import { useEffect, useRef, useSyncExternalStore } from 'react';
import { useTranslation } from 'react-i18next';

import { cardSlot } from '#/device/cardReader.web';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { useColumnMargin } from '#/ui/styles/useColumnMargin';

const { BORDER_RADIUS, SPACING } = LayoutConstants;
const WIDTH = 280;
const ABOVE_BARS = 110;

const put = (owner: string) => (owner ? window.cardReader.insert(owner) : window.cardReader.remove());

/** A list beside the column, from which a card is put into the invented reader. */
const CardList = () => {
  const { t } = useTranslation();
  const colors = useColors();
  const card = useSyncExternalStore(cardSlot.watch, cardSlot.getCard);
  const list = useRef<HTMLSelectElement>(null);
  const formerFocus = useRef<HTMLElement | null>(null);
  useEffect(() => {
    // An open dialog, which may be waiting for the card, would take the focus back.
    const keepFocus = (event: FocusEvent) => event.target === list.current && event.stopPropagation();
    window.addEventListener('focus', keepFocus, true);
    return () => window.removeEventListener('focus', keepFocus, true);
  }, []);

  return (
    <div
      // Above such a dialog.
      popover="manual"
      ref={slot => slot?.showPopover()}
      style={{
        ...Typography.fontStyleBase,
        inset: `auto auto ${ABOVE_BARS}px 0`,
        margin: SPACING.M,
        padding: SPACING.M,
        width: WIDTH,
        boxSizing: 'border-box',
        border: 0,
        borderRadius: BORDER_RADIUS.L,
        color: colors.text,
        background: colors.secondaryBackground,
      }}
    >
      <label>
        eID
        <select
          ref={list}
          value={card?.data.ssin ?? ''}
          onFocus={({ relatedTarget }) => {
            formerFocus.current = relatedTarget as HTMLElement | null;
          }}
          onChange={({ target }) => {
            put(target.value);
            // The next key isn't meant for the list: it may be the first of the card's PIN.
            target.blur();
            formerFocus.current?.focus();
          }}
          style={{
            font: 'inherit',
            width: '100%',
            marginTop: SPACING.S,
            padding: SPACING.S,
            borderRadius: BORDER_RADIUS.M,
            borderColor: colors.separator,
            color: colors.text,
            background: colors.background,
          }}
        >
          <option value="" label={t('noCard')} />
          {cardSlot.cards.map(({ user, data: { ssin, lastName, firstName } }) => (
            <option key={ssin} value={ssin} label={`${lastName} ${firstName}${user ? ' (PIN 1234)' : ''}`} />
          ))}
        </select>
      </label>
    </div>
  );
};

export const CardSlot = () => {
  const hasRoom = useColumnMargin() > WIDTH + 2 * SPACING.M;
  // A thumb scrolls there.
  return hasRoom && !window.matchMedia('(pointer: coarse)').matches && <CardList />;
};
