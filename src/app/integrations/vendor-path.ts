import { HttpParameterCodec, HttpParams } from '@angular/common/http';
import { VendorID } from '@app/records/vendor-id';

/** Joins a path. Every argument stays one segment, even if it contains a slash. */
export function path(texts: TemplateStringsArray, ...segments: VendorID[]): string {
  return String.raw({ raw: texts }, ...segments.map(encodeSegment));
}

type QueryValue = string | number | boolean | null | undefined;

/** Builds a query of the values that are given; "" if there are none. A list repeats its key for each entry. */
export function query(
  values: Record<string, QueryValue | readonly VendorID[]>,
  encoder?: HttpParameterCodec,
): string {
  const given = Object.entries(values).filter(([, value]) => value != null);
  const params = new HttpParams({ fromObject: Object.fromEntries(given) as Record<string, string>, encoder });
  return given.length ? `?${params}` : '';
}

/** Browsers read "." and "..", even encoded ones, as steps through the path. */
function encodeSegment(segment: VendorID): string {
  return encodeURIComponent(segment).replace(/^\.\.?$/, (dots) => dots.replaceAll('.', '%252E'));
}
