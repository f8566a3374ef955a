import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { toTransportError } from '#/core/http/transportErrors';
import { DocumentAPI } from '#/data/document/DocumentAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import type { Document } from '#/foundation/records/Document';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { useConnection } from '#/ui/components/useConnection';

interface LoadedPages {
  documents: Document[];
  /** The last of them. */
  page: number;
  hasMore: boolean;
}

/** A document that was added meanwhile moves others to the next page, where they come a second time. */
const addPage = (documents: Document[], added: Document[]): Document[] => {
  const known = new Set(documents.map(({ resourceId }) => resourceId));
  return [...documents, ...added.filter(({ resourceId }) => !known.has(resourceId))];
};

/** A patient's documents, page by page. What was loaded stays when a later page or a refresh fails. */
export const useDocuments = (patientResourceId: string) => {
  const canPerformOnline = useCanPerformOnline();
  const { doWhenOnline } = useConnection();
  const [loaded, setLoaded] = useState<LoadedPages>();
  const [loadingPage, setLoadingPage] = useState<number>();
  const [hasFailed, setHasFailed] = useState(false);
  const request = useRef<AbortController>(undefined);

  const loadPage = async (page: number) => {
    // One at a time: after a refresh, a page of the former list has no place any more.
    request.current?.abort();
    request.current = new AbortController();
    const { signal } = request.current;
    setLoadingPage(page);
    setHasFailed(false);
    try {
      const answer = await DocumentAPI.findAll(patientResourceId, page, signal);
      if (signal.aborted) {
        return;
      }
      const { content, hasMore } = answer.page;
      setLoaded(before => ({
        documents: addPage(page === 1 ? [] : (before?.documents ?? []), content),
        page,
        hasMore: Boolean(hasMore),
      }));
    } catch (error) {
      if (signal.aborted) {
        return;
      }
      const { status, reason } = toTransportError(error);
      console.error('[DocumentOverviewContainer] Error fetching documents', status ?? reason);
      showErrorResponseMessage(ErrorMessageKey.GET_DOCUMENTS, error);
      setHasFailed(true);
    }
    setLoadingPage(undefined);
  };

  const refresh = () => doWhenOnline(() => loadPage(1));
  const loadFirst = useEffectEvent(() => {
    if (!loaded && loadingPage === undefined) {
      refresh();
    }
  });
  useEffect(() => loadFirst(), [canPerformOnline]);
  useEffect(() => () => request.current?.abort(), []);

  return {
    /** Absent until the server has given them. */
    documents: loaded?.documents,
    canLoadMore: Boolean(loaded?.hasMore),
    loadingPage,
    hasFailed,
    refresh,
    loadMore: () => {
      if (loaded?.hasMore && loadingPage === undefined) {
        doWhenOnline(() => loadPage(loaded.page + 1));
      }
    },
  };
};
