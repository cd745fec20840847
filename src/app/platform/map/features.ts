/** A service that says nothing for so long is taken to be down. The map's own pictures may be before it. */
const PATIENCE = 25_000;

/** The features of a public service's GeoJSON answer; null when none came. */
export async function fetchFeatures<T>(
  address: string,
  query: Record<string, string>,
  signal?: AbortSignal,
): Promise<T[] | null> {
  const request = new AbortController();
  const giveUp = () => request.abort();
  const timer = setTimeout(giveUp, PATIENCE);
  signal?.addEventListener('abort', giveUp);
  try {
    const answer = await fetch(`${address}?${new URLSearchParams(query)}`, {
      signal: request.signal,
      credentials: 'omit',
    });
    const features = answer.ok ? (await answer.json()).features : null;
    return Array.isArray(features) ? features.filter(Boolean) : null;
  } catch {
    return null;
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', giveUp);
  }
}
