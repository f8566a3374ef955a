import { errorReporting } from '#/device/errorReporting';

/** Reports a failure under the name by which reports are grouped. */
export const ErrorReportLogger = {
  logError(name: string, failure: unknown, tags?: Record<string, string>) {
    const error = typeof failure === 'string' ? new Error(`${name}: ${failure}`) : failure;
    errorReporting.captureException(error, {
      transactionName: name,
      tags: tags && { ...tags, 'eid.error': String(error) },
    });
  },
};
