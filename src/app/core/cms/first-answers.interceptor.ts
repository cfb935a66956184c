import { HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { from, of, switchMap } from 'rxjs';
import { takeFirstAnswer } from './first-requests';

/** Uses the answers that the index page has already asked for. If one was lost, the request is sent again. */
export const FirstAnswersInterceptor: HttpInterceptorFn = (request, next) => {
  const answer = request.method === 'GET' && takeFirstAnswer(request.urlWithParams);
  if (!answer) return next(request);
  return from(answer).pipe(switchMap((body) => (body ? of(new HttpResponse({ body })) : next(request))));
};
