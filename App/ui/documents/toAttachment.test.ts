import { expect, test } from 'vitest';

import { photoToAttachment } from './toAttachment';

test.each([
  ['IMG.12.jpeg', undefined, 'IMG.12.jpeg'],
  ['IMG.jpeg', '_An/na_"Hiel"', '2024-05-01T14.03.22_An-na_-Hiel-.jpeg'],
  [undefined, undefined, '2024-05-01T14.03.22.jpeg'],
])('a photo %s with the suffix %s is named %s', (name, suffix, fileName) => {
  const photo = { name, url: 'file:///photo', contentType: 'image/jpeg', size: 5 };
  const attachment = photoToAttachment(photo, suffix, new Date(2024, 4, 1, 14, 3, 22));
  expect(attachment).toMatchObject({ fileName, url: photo.url, contentType: photo.contentType, size: 5 });
});
