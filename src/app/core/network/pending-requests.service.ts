import { HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged } from 'rxjs';

/** The running requests, for an indicator that the whole app is busy. */
@Injectable({ providedIn: 'root' })
export class PendingRequestsService {
  private readonly requests: HttpRequest<unknown>[] = [];
  private readonly hasRequests = new BehaviorSubject(false);

  readonly hasPendingRequests$ = this.hasRequests.pipe(distinctUntilChanged());

  addPendingRequest(request: HttpRequest<unknown>): void {
    this.requests.push(request);
    this.hasRequests.next(true);
  }

  /** Waits a moment, so that the indicator doesn't flicker between requests that follow each other. */
  removePendingRequest(request: HttpRequest<unknown>): void {
    setTimeout(() => this.remove(request), 300);
  }

  private remove(request: HttpRequest<unknown>): void {
    const index = this.requests.indexOf(request);
    if (index >= 0) this.requests.splice(index, 1);
    this.hasRequests.next(this.requests.length > 0);
  }
}
