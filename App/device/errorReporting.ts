/** No service takes error reports yet, so nothing leaves the device. */
export const errorReporting = {
  setUser(_user: { username: string } | undefined) {},
  /** Without a value the tag is removed. */
  setTag(_name: string, _value: string | undefined) {},
  captureException(_error: unknown, _context: { transactionName: string; tags?: Record<string, string> }) {},
};
