/**
 * English texts that describe alert rules. Those with `desc` name the pair, those with `trig` only
 * the condition. In `descZone` the value of `{{zone}}` brings its own separator, as it follows
 * "touch" directly.
 */
export const rules = {
  descPrice: '{{pair}} {{dir}} {{target}}',
  descPriceAny: '{{pair}} reaches {{target}} (either way)',
  descProximity: '{{pair}} within {{pct}}% {{dir}} {{target}}',
  descZone: '{{pair}} zone touch{{zone}}',
  descNews: '{{pair}} news: {{kw}}',
  descNewsEmpty: '{{pair}} news watch',
  trigPrice: 'crosses {{dir}} {{target}}',
  trigPriceAny: 'reaches {{target}} from either side',
  trigProximity: 'price within {{pct}}% {{dir}} target',
  trigZone: 'price touches subscribed zone',
  trigNews: 'crypto headline matches keyword',
};
