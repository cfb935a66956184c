/**
 * Keeps a slow answer from replacing a newer one. Each question gets a function that tells whether its answer
 * still counts: it does if the question is the latest one, or the same as that.
 */
export function latestOnly(): (...question: unknown[]) => () => boolean {
  let latest = '';
  return (...question) => {
    const asked = JSON.stringify(question);
    latest = asked;
    return () => asked === latest;
  };
}
