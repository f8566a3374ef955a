import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';

import type { Visit } from '#/foundation/records/Visit';
import { Message } from '#/ui/components/Message';
import { useIsSaving } from '#/ui/components/useIsSaving';
import { describeNews } from './describeNews';

interface Props {
  visit: Visit;
  /** The visit on which her restored input is based. */
  seen?: Visit;
  /** Whether she may be changing the visit's hour. */
  isPlan?: boolean;
}

/**
 * Says what a colleague has changed since the nurse opened the visit. Its form has taken that over, so her next press
 * saves it. `UnsavedInputQuestion` tells her when he has executed or cancelled it.
 */
export const VisitNews = ({ visit, seen = visit, isPlan }: Props) => {
  const [{ latest, known }, setVisits] = useState({ latest: visit, known: seen });
  const [text, setText] = useState('');
  const isSaving = useIsSaving();
  const isFocused = useIsFocused();
  if (visit !== latest) {
    // What she saves on another screen may add acts to the visit, but gives it no other day or nurse.
    const isOwn = isSaving && !isFocused && visit.version > latest.version;
    const isKnown = isOwn || visit.status !== latest.status;
    setVisits({ latest: visit, known: isKnown ? { ...visit, date: known.date, executor: known.executor } : known });
  }
  const news = describeNews(latest, known, isPlan).join(' ');
  // What changes while she saves the visit is her own, and then it closes.
  if (!isSaving && isFocused && news && news !== text) {
    setText(news);
  }
  return text ? <Message role="status" type="warning" text={text} /> : null;
};
