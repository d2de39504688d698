/**
 * Words the dashboard banners for stopped bots and for AUTO pausing around news. sisa counts the
 * bots beyond those shown: 3 gives "3 more bots".
 */
export const banners = {
  rem: {
    title_one: '{{count}} bot stopped by a risk brake',
    title_other: '{{count}} bots stopped by a risk brake',
    sisa_one: '{{count}} more bot',
    sisa_other: '{{count}} more bots',
    cta: 'Review →',
  },
  newsPausingSoon: 'AUTO pausing soon',
  newsNow: 'now',
};
