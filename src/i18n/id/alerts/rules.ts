/** Descriptions of alerts. */
export const rules = {
  descPrice: '{{pair}} {{dir}} {{target}}',
  descPriceAny: '{{pair}} menyentuh {{target}} (dua arah)',
  descProximity: '{{pair}} dalam {{pct}}% {{dir}} {{target}}',
  descZone: '{{pair}} sentuh zona{{zone}}',
  descNews: '{{pair}} berita: {{kw}}',
  descNewsEmpty: '{{pair}} pantau berita',
  trigPrice: 'tembus {{dir}} {{target}}',
  trigPriceAny: 'menyentuh {{target}} dari arah mana pun',
  trigProximity: 'harga dalam {{pct}}% {{dir}} target',
  trigZone: 'harga sentuh zona langganan',
  trigNews: 'headline crypto cocok keyword',
};
