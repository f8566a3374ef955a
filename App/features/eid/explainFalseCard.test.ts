import { expect, it } from 'vitest';
import { explainFalseCard } from './explainFalseCard';

const patient = { firstName: 'Renée', lastName: 'Goossens' };

it.each([
  ["a neighbour's", { firstName: 'Maria', lastName: 'Peeters' }, /patient\. Dit is de kaart van Maria Peeters\.$/],
  ["her son's", { firstName: 'René', lastName: 'Goossens' }, /patient\. Dit is de kaart van René Goossens\.$/],
  ['that of somebody with the same name', { firstName: 'RENEE LOUISA', lastName: 'GOOSSENS' }, /patient\.$/],
])('a refused card that is %s is explained', (_, card, expected) => {
  expect(explainFalseCard(card, patient)).toMatch(expected);
});
