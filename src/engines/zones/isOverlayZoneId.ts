/** Whether a zone is only a detector's mark on the chart. The service keeps no record of it. */
export const isOverlayZoneId = (id: string): boolean => !/^(zone|sys|sig)_/.test(id);
