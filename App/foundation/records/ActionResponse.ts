/*
 * Describes the answer to a delete, and recasts its errors in the shape of a failed request.
 */
import type { ErrorResponse } from './ErrorResponse';

/** The answer to a delete request. */
export interface ActionResponse {
  success: boolean;
  errors?: string[];
  identifier?: string;
}

/**
 * Doesn't look at `success`, so the caller decides when to use it. Errors "A" and "B" become "A.
 * B".
 */
export const mapActionResponseToErrorResponse = ({ errors = [], identifier = '' }: ActionResponse): ErrorResponse => ({
  message: errors.join('. '),
  uniqueId: identifier,
  code: '',
});
