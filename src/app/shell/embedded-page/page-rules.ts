/** What the school's pages change about themselves while we show them. */
const sections = {
  general: {
    url: {
      value: '*',
      action: [
        { type: 'redirect', value: '', class: 'alert-link', whitelist: [] },
        { type: 'absoluteUrl', value: '' },
      ],
    },
  },
  conduite: {
    liste: {
      url: {
        value: '/conduite',
        action: [{ type: 'css', value: 'display: none', id: 'flash-messages' }],
      },
    },
  },
};

export interface Surroundings {
  /** Known to the web analytics under this id. */
  clientId?: string | undefined;
  platform: string;
  platforms: readonly string[];
}

/** The record that every page of the school gets when it has loaded. */
export const pageRules = ({ clientId, platform, platforms }: Surroundings) => ({
  arrayMatching: {},
  nav: sections,
  ...(clientId ? { clientId } : {}),
  ionic_platform: platform,
  ionic_platforms: platforms.join(','),
});
