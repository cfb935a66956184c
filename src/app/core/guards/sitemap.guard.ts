import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { KeyService } from '@app/core/cms/key.service';
import { environment } from '@environments/environment';
import { map } from 'rxjs';

/** Leaves the app for the sitemap, which the platform serves to search engines. */
export const SitemapGuard: CanActivateFn = () =>
  inject(KeyService)
    .getProjectKey()
    .pipe(
      map((key) => {
        location.replace(`${environment.domainAPI}/frontend/${key}/sitemap.xml`);
        return true;
      }),
    );
