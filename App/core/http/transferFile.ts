import axios, { AxiosError, type AxiosAdapter, type InternalAxiosRequestConfig } from 'axios';

const LIMIT_MS = 60_000;

let latestMove = -Infinity;

/** Whether a part of any file was sent or received since `time`. On a slow network, all other answers wait behind it. */
export const hasFileMovedSince = (time: number): boolean => latestMove >= time;

export const carriesFile = ({ data, responseType }: InternalAxiosRequestConfig): boolean =>
  data instanceof FormData || responseType === 'arraybuffer';

const send = axios.getAdapter(axios.defaults.adapter);

/** Sends or loads a file. That takes minutes on a slow network, so its limit counts only while nothing moves. */
export const transferFile: AxiosAdapter = async request => {
  const standstill = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const startLimit = () => {
    clearTimeout(timer);
    timer = setTimeout(() => standstill.abort(), LIMIT_MS);
  };
  const noteMove = () => {
    latestMove = performance.now();
    startLimit();
  };
  startLimit();
  try {
    return await send({
      ...request,
      // The phone would count the whole transfer.
      timeout: 0,
      signal: AbortSignal.any(
        [standstill.signal, request.signal as AbortSignal | undefined].filter(each => each !== undefined),
      ),
      onUploadProgress: noteMove,
      onDownloadProgress: noteMove,
    });
  } catch (error) {
    throw standstill.signal.aborted
      ? new AxiosError(`timeout of ${LIMIT_MS}ms exceeded`, AxiosError.ETIMEDOUT, request)
      : error;
  } finally {
    clearTimeout(timer);
  }
};
