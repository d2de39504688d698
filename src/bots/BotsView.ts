/** Views of the bots screen, as named in the address: `?tab=Bots&bview=earn-grid`. */
export type BotsView =
  | 'hub'
  | 'earn-rem'
  | 'earn-grid'
  | 'earn-grid-new'
  | 'earn-grid-clone'
  | 'earn-grid-detail'
  | 'earn-grid-edit'
  | 'earn-dca'
  | 'earn-dca-new'
  | 'earn-dca-detail'
  | 'earn-dca-edit'
  | 'earn-lab'
  | 'earn-dca-paper-new'
  | 'earn-dca-acuan';
