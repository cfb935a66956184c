import { DefaultUrlSerializer, UrlTree } from '@angular/router';

/** A character's code in UTF-8, or a percent sign alone. */
const codes =
  /%[0-7][\da-f]|%(c[2-9a-f]|d[\da-f]|(e[\da-f]|f[0-4]%[89ab][\da-f])%[89ab][\da-f])%[89ab][\da-f]|%/gi;

/** Slashes with nothing behind them. */
const idleSlashes = /(\/|%2f)+(?=\/|$)/gi;

/**
 * Takes a percent sign that belongs to no code as itself, as in `?utm_campaign=20%off` or `10%back`, and leaves out
 * slashes that a newsletter has added, as in `/menu/riverside//`.
 */
export class ForgivingUrlSerializer extends DefaultUrlSerializer {
  override parse(url: string): UrlTree {
    return super.parse(
      url
        .replace(codes, (code) => (code === '%' ? '%25' : code))
        .replace(/^[^?#]+/, (path) => path.replace(idleSlashes, '')),
    );
  }
}
