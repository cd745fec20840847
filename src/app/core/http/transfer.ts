/** Once an answer has begun, the rest won't come after so long a silence. */
const SILENCE = 25_000;

export interface Answer {
  response: Response;
  text: string;
}

/**
 * Sends a request and takes the whole answer; null once it was given up, after `patience` without
 * one. On a poor line a long body may take its time, as long as some of it comes.
 */
export async function transfer(
  url: URL,
  request: RequestInit,
  patience: number,
): Promise<Answer | null> {
  const giving = new AbortController();
  const giveUp = () => giving.abort();
  let timer = setTimeout(giveUp, patience);
  const goOn = () => {
    clearTimeout(timer);
    timer = setTimeout(giveUp, Math.min(patience, SILENCE));
  };
  try {
    const response = await fetch(url, { ...request, signal: giving.signal });
    goOn();
    return { response, text: await textOf(response, goOn) };
  } catch (error) {
    if (giving.signal.aborted) return null;
    throw error;
  } finally {
    clearTimeout(timer);
  }
}

async function textOf({ body }: Response, cameOn: () => void): Promise<string> {
  const reader = body?.getReader();
  const decoder = new TextDecoder();
  let text = '';
  for (let piece = await reader?.read(); piece && !piece.done; piece = await reader!.read()) {
    cameOn();
    text += decoder.decode(piece.value, { stream: true });
  }
  return text + decoder.decode();
}
