/*
 * Checks which documents `documentValidation` accepts, by changing one valid document a little in
 * each case.
 */
import { expect, test } from 'vitest';

import { DocumentDirection } from '#/foundation/codes/DocumentDirection';
import { DocumentType } from '#/foundation/codes/DocumentType';
import { defaultDocument, documentValidation } from './Document';
import { aNurse, id } from './fixtures';

/**
 * Adds the two required fields that `defaultDocument` leaves to its caller. An empty attachment
 * list is enough; a missing one isn't.
 */
const document = { ...defaultDocument(id('patient'), aNurse), title: 'Brief', attachment: [] };

test.each(Object.values(DocumentType))('a received %s is valid, also within another document', type => {
  const received = { ...document, type, direction: DocumentDirection.UNKNOWN };
  expect(documentValidation().isValidSync({ ...received, documents: [received] })).toBe(true);
});

// Each change breaks one rule. The last shows that a nested document is checked too, as `{}` lacks
// its required fields.
test.each([{ attachment: undefined }, { source: 'ELSEWHERE' }, { author: undefined }, { documents: [{}] }])(
  '%o is refused',
  change => {
    expect(documentValidation().isValidSync({ ...document, ...change })).toBe(false);
  },
);
