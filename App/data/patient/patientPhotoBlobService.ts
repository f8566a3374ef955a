import { createApi } from '@reduxjs/toolkit/query/react';
import { fetchBlobBaseQuery } from '#/core/http/fetchBlobBaseQuery';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';

interface PatientPhotoQuery {
  patientId: string;
  /** Part of the cache key, because a new version of the patient may have another photo. */
  patientVersion: number;
  size: 'small' | 'large';
}

const PHOTO = 'PatientPhoto';
/** How long a photo is kept that no screen shows. One that is older is read again when a screen shows it. */
export const PHOTO_LIFETIME_SECONDS = 10 * LayoutConstants.DURATION_IN_SECONDS.MINUTE;

/** The bytes that are converted at once: one by one would be slow, and a function takes only some thousand arguments. */
const BLOCK_SIZE = 8192;

function toBase64(data: ArrayBuffer): string {
  const bytes = new Uint8Array(data);
  let text = '';
  for (let start = 0; start < bytes.length; start += BLOCK_SIZE) {
    text += Reflect.apply(String.fromCharCode, undefined, bytes.subarray(start, start + BLOCK_SIZE));
  }
  return btoa(text);
}

export const patientPhotoBlobService = createApi({
  reducerPath: 'patientPhotoBlobService',
  baseQuery: fetchBlobBaseQuery(),
  tagTypes: [PHOTO],
  keepUnusedDataFor: PHOTO_LIFETIME_SECONDS,
  endpoints: build => ({
    /** Returns a data URI. */
    findPatientPhoto: build.query<string | undefined, PatientPhotoQuery>({
      query: ({ patientId, patientVersion, size }) => ({
        url: `/patient/${encodeURIComponent(patientId)}/photo/${size}?version=${patientVersion}`,
      }),
      transformResponse: ({ data }) =>
        data.byteLength > 0 ? LayoutConstants.BASE64_PREFIX + toBase64(data) : undefined,
      providesTags: (_photo, _error, { patientId }) => [{ type: PHOTO, id: patientId }],
    }),
  }),
});

export const { useFindPatientPhotoQuery } = patientPhotoBlobService;

/** Needed after an upload: a new photo doesn't always change the patient's version. */
export const dropPatientPhoto = (patientId: string) =>
  patientPhotoBlobService.util.invalidateTags([{ type: PHOTO, id: patientId }]);
