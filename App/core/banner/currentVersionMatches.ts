import { Config } from '#/core/config/Config';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';

/** Only "*" has a special meaning, and the whole version must fit: "1.*" is not meant for 2.15.2. */
function matchesPattern(pattern: string, version: string): boolean {
  const parts = pattern.split('*').map(part => part.replace(/[\\^$.|?+()[\]{}]/g, '\\$&'));
  return new RegExp(`^${parts.join('.*')}$`).test(version);
}

/** No list, or an empty one, means every version. */
export const currentVersionMatches = (versions?: string[]): boolean =>
  ArrayUtil.isEmptyArrayOrUndefined(versions) || versions.some(pattern => matchesPattern(pattern, Config.APP_VERSION));
