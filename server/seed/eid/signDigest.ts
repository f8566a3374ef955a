const HEX = 16;
/** Precedes a SHA-256 digest in an RSA signature. */
const SHA256_PREFIX = '3031300d060960864801650304020105000420';

const toHex = (base64: string) =>
  [...atob(base64.replaceAll('-', '+').replaceAll('_', '/'))]
    .map(character => character.charCodeAt(0).toString(HEX).padStart(2, '0'))
    .join('');
const toNumber = (base64: string) => BigInt(`0x${toHex(base64)}`);

const toBase64 = (hex: string) =>
  btoa(String.fromCharCode(...(hex.match(/../g) ?? []).map(byte => Number.parseInt(byte, HEX))));

function modularPower(base: bigint, exponent: bigint, modulus: bigint): bigint {
  let [result, factor] = [1n, base];
  for (let rest = exponent; rest > 0n; rest >>= 1n) {
    result = rest & 1n ? (result * factor) % modulus : result;
    factor = (factor * factor) % modulus;
  }
  return result;
}

/** Signs a digest as a card does. Browsers and Node only sign the text itself with RSA. */
export function signDigest(digest: string, { n, d }: { n: string; d: string }): string {
  const length = toHex(n).length;
  const content = `00${SHA256_PREFIX}${toHex(digest)}`;
  const padded = `0001${'f'.repeat(length - 4 - content.length)}${content}`;
  const signature = modularPower(BigInt(`0x${padded}`), toNumber(d), toNumber(n));
  return toBase64(signature.toString(HEX).padStart(length, '0'));
}
