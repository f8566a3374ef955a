import type { Banner } from '#/core/banner/Banner';
import { i18n } from '#/localisation/i18n';
import { isNotBlank } from '#/foundation/util/TextUtil';

interface BannerText {
  text: string;
  isLink: boolean;
}

const LINK = /(https?:\/\/.)?(www.)?[-a-zA-Z0-9@:%._+~#=]{2,256}\.[a-z]{2,6}\b[-a-zA-Z0-9@:%_+.~#?&/=]*/;

export const BannerFormatter = {
  /** In French or Dutch, the languages of the file, with its first web address as a part of its own. */
  formatBannerText({ message }: Banner): BannerText[] {
    const text = i18n.language === 'fr' ? message.fr : message.nl;
    const link = LINK.exec(text);
    const parts = link
      ? [
          { text: text.slice(0, link.index), isLink: false },
          { text: link[0], isLink: true },
          { text: text.slice(link.index + link[0].length), isLink: false },
        ]
      : [{ text, isLink: false }];
    return parts.filter(part => isNotBlank(part.text));
  },
};
