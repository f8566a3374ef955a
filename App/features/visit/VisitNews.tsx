import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';

import type { Visit } from '#/foundation/records/Visit';
import { Message } from '#/ui/components/Message';
import { useIsSaving } from '#/ui/components/useIsSaving';
import { describeNews } from './tellNoLongerPlanned';

/**
 * Says what a colleague has changed since the nurse opened the visit. Its form has taken that over, so her next press
 * saves it. `UnsavedInputQuestion` tells her when he has executed or cancelled it.
 */
export const VisitNews = ({ visit }: { visit: Visit }) => {
  const [opened] = useState(visit);
  const [text, setText] = useState('');
  const news = visit.status === opened.status ? describeNews(visit, opened).join(' ') : '';
  const isFocused = useIsFocused();
  // What changes while she saves the visit is her own, and then it closes.
  if (!useIsSaving() && isFocused && news !== text) {
    setText(news);
  }
  return text ? <Message role="status" type="warning" text={text} /> : null;
};
