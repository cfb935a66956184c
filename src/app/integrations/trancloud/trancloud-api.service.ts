import { Injectable, inject } from '@angular/core';
import { capitalize } from '@app/core/utility/text';
import { Observable, map } from 'rxjs';
import { TranCloudHttpService } from './trancloud-http.service';
import { TranCloudAnswer, TStream } from './trancloud-records';

/** The only endpoint. Everything that a pin pad does goes through it. */
@Injectable({ providedIn: 'root' })
export class TranCloudAPIService {
  private readonly http = inject(TranCloudHttpService);

  processEMVTransaction(TStream: TStream): Observable<TranCloudAnswer> {
    return this.http.post<{ RStream?: TranCloudAnswer }>('ProcessEMVTransaction', { TStream }).pipe(
      map((answer) => {
        if (!answer?.RStream) throw new Error('TranCloud has answered something else.');
        // "APPROVED" means the same as "Approved".
        return { ...answer.RStream, CmdStatus: capitalize(answer.RStream.CmdStatus) };
      }),
    );
  }
}
