import { Service } from '@angular/core';
import { DefaultUrlSerializer, type UrlTree } from '@angular/router';

/** An address names one page: the brackets with which the router would name more are letters like others. */
@Service()
export class OnePageUrls extends DefaultUrlSerializer {
  override parse(url: string): UrlTree {
    return super.parse(url.replaceAll('(', '%28').replaceAll(')', '%29'));
  }
}
