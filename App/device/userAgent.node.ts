export const canSetUserAgent = true;

export async function getDeviceUserAgent(): Promise<string | undefined> {
  return 'node';
}
