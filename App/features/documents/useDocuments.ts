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
  /** The last loaded page. */
  page: number;
  hasMore: boolean;
}

/** Skips duplicates: a document added meanwhile moves others to the next page, which then returns them again. */
const addPage = (documents: Document[], added: Document[]): Document[] => {
  const known = new Set(documents.map(({ resourceId }) => resourceId));
  return [...documents, ...added.filter(({ resourceId }) => !known.has(resourceId))];
};

/** Loads a patient's documents page by page. Loaded ones stay when a later page or a refresh fails. */
export const useDocuments = (patientResourceId: string) => {
  const canPerformOnline = useCanPerformOnline();
  const { doWhenOnline } = useConnection();
  const [loaded, setLoaded] = useState<LoadedPages>();
  const [loadingPage, setLoadingPage] = useState<number>();
  const [hasFailed, setHasFailed] = useState(false);
  const request = useRef<AbortController>(undefined);

  const loadPage = async (page: number) => {
    // Only one request at a time: after a refresh, a page of the previous list must not be added.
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
    /** Undefined until the first page is loaded. */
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
