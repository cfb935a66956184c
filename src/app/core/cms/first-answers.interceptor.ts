import { HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { from, of, switchMap } from 'rxjs';
import { takeFirstAnswer } from './first-requests';

/** Takes over what the index page has asked for already. What got lost there is asked for again. */
export const FirstAnswersInterceptor: HttpInterceptorFn = (request, next) => {
  const answer = request.method === 'GET' && takeFirstAnswer(request.urlWithParams);
  if (!answer) return next(request);
  return from(answer).pipe(switchMap((body) => (body ? of(new HttpResponse({ body })) : next(request))));
};
