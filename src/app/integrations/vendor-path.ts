import { HttpParams } from '@angular/common/http';
import { VendorID } from '@app/integrations/records/vendor-id';

/** A path in which every argument stays one segment, whatever a link or a guest put into it. */
export function path(texts: TemplateStringsArray, ...segments: VendorID[]): string {
  return String.raw({ raw: texts }, ...segments.map(encodeSegment));
}

/** The query of what is given, or nothing. */
export function query(values: Record<string, string | number | boolean | null | undefined>): string {
  const given = Object.entries(values).filter(([, value]) => value != null);
  const params = new HttpParams({ fromObject: Object.fromEntries(given) as Record<string, string> });
  return given.length ? `?${params}` : '';
}

/** Browsers take "." and "..", even encoded ones, for steps through the path. */
function encodeSegment(segment: VendorID): string {
  return encodeURIComponent(segment).replace(/^\.\.?$/, (dots) => dots.replaceAll('.', '%252E'));
}
