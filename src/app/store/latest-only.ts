/**
 * Answers can arrive in any order. Each question gets a check whether it is still the latest one, or the same as
 * that, so that a slow answer doesn't take the place of what was asked for since.
 */
export function latestOnly(): (...question: unknown[]) => () => boolean {
  let latest = '';
  return (...question) => {
    const asked = JSON.stringify(question);
    latest = asked;
    return () => asked === latest;
  };
}
