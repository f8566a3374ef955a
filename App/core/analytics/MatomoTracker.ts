import { createHttpClient } from '#/core/http/createHttpClient';
import type { TransportError } from '#/core/http/transportErrors';
import type { AnalyticsActions } from './AnalyticsActions';
import type { AnalyticsCategories } from './AnalyticsCategories';

const client = createHttpClient({ renewsToken: false });
const dimensions: Record<string, string> = {};
let collector: { siteId: string; baseUrl: string } | undefined;
let userId = '';
let screen = '';

async function send(fields: Record<string, string>) {
  if (!collector) {
    return;
  }
  const form = new URLSearchParams({
    idsite: collector.siteId,
    rec: '1',
    apiv: '1',
    send_image: '0',
    // Matomo requires a URL; this one names the screen.
    url: `https://be.mireval.visitra/${encodeURIComponent(screen)}`,
    ...(userId && { uid: userId }),
    ...dimensions,
    ...fields,
  });
  try {
    await client.post(collector.baseUrl, form.toString(), {
      headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
    });
  } catch (failure) {
    // Usage statistics aren't worth a retry on the nurse's connection.
    const { status, code } = failure as TransportError;
    console.log('[MatomoTracker] Not sent:', status ?? code);
  }
}

/** Reports how the app is used, with one request to Matomo for each screen and event. */
export const MatomoTracker = {
  initialize(siteId: string, baseUrl: string) {
    collector = { siteId, baseUrl };
  },

  /** An empty id means that nobody is signed in. */
  setUserId(id: string) {
    userId = id;
  },

  setDimension(index: number, value: string) {
    dimensions[`dimension${index}`] = value;
  },

  /** The name is a detail such as a date or a type of document, never anything about a patient. */
  trackEvent(category: AnalyticsCategories, action: AnalyticsActions, name?: string, value = -1) {
    void send({ ca: '1', e_c: category, e_a: action, ...(name && { e_n: name }), e_v: String(value) });
  },

  trackView(name?: string) {
    if (name) {
      screen = name;
      void send({ action_name: name });
    }
  },
};
