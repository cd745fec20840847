/** Its secure pages, and those of its subdomains, may say what the application does. */
export const schoolDomain = 'quorna.example';

/** Whose scripts run in our pages: the content policy lets no others in. */
export const scriptSites = {
  chat: 'https://static.zdassets.com',
  tags: 'https://www.googletagmanager.com',
  /** The tag manager brings it along. */
  analytics: 'https://www.google-analytics.com',
};
