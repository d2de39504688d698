/** Whether a zone is only a detector's mark on the chart, of which the service keeps no record to ask for. */
export const isOverlayZoneId = (id: string): boolean => !/^(zone|sys|sig)_/.test(id);
