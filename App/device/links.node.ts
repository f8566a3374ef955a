/** The links opened so far, for tests. */
export const openedLinks: string[] = [];

export const openLink = async (link: string): Promise<void> => {
  openedLinks.push(link);
};

export const canOpenLink = (): Promise<boolean> => Promise.resolve(true);
