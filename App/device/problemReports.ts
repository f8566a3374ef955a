import { openLink } from './links';

const REDACTED = 'data_redacted';

interface NetworkRequest {
  url: string;
  headers: Record<string, string>;
}

/**
 * Removes access tokens from a request that goes into a problem report. Requests to the authorisation server are left
 * out, because their bodies contain tokens too.
 */
export function redactRequest(request: NetworkRequest): NetworkRequest | undefined {
  if (/\/oauth\//.test(request.url)) {
    return undefined;
  }
  const headers = Object.entries(request.headers).map(([name, value]) => [
    name,
    name.toLowerCase() === 'authorization' ? REDACTED : value,
  ]);
  return { ...request, headers: Object.fromEntries(headers) };
}

/** A placeholder: set the helpdesk's own address before a release. */
const ADDRESS = process.env.EXPO_PUBLIC_PROBLEM_REPORT_ADDRESS ?? 'helpdesk@visitra.invalid';

let details: Record<string, string | undefined> = {};

/** No reporting tool is built in yet, so a report is a mail that the nurse writes herself. */
export const problemReports = {
  /** Replaces the details about the nurse and her device that a report contains. */
  setDetails(present: Record<string, string | undefined>) {
    details = present;
  },
  /** Opens a mail that lists these details. */
  async open(version: string): Promise<void> {
    const lines = Object.entries({ version, ...details })
      .filter(([, value]) => value)
      .map(([name, value]) => `${name}: ${value}`);
    const body = encodeURIComponent(`\n\n${lines.join('\n')}`);
    await openLink(`mailto:${ADDRESS}?subject=${encodeURIComponent(`Visitra ${version}`)}&body=${body}`).catch(() =>
      console.warn('[ProblemReports] The phone has no mail app'),
    );
  },
};
