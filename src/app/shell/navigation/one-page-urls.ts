import { Service } from '@angular/core';
import { DefaultUrlSerializer, type UrlTree } from '@angular/router';
import { plainPath } from '../../core/util/plain-path';

/**
 * An address names one page, whatever stands in it: the brackets with which the router would name more
 * are letters like others, and so is a percent sign that encodes nothing ("/cours/100%").
 */
@Service()
export class OnePageUrls extends DefaultUrlSerializer {
  override parse(url: string): UrlTree {
    const address = readable(url).replaceAll('(', '%28').replaceAll(')', '%29');
    return super.parse(address.replace(/^[^?#]*/, plainPath));
  }
}

function readable(url: string): string {
  try {
    // Builds drop a call whose result nobody uses.
    return decodeURIComponent(url) && url;
  } catch {
    return url.replaceAll('%', '%25');
  }
}
