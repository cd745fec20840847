/** What a link carries that signs a student in, as it stands in the address. */
export interface SignInLink {
  id?: string;
  email?: string;
  token: string;
  created_at: string;
  user_agent: string | null;
  /** Names a support report. */
  debug_id?: string;
}

/** The link in this address, or null when it holds none. Nothing is decoded: the server signed it so. */
export function readSignInLink(address: string): SignInLink | null {
  const query = address.split('?')[1]?.split('#')[0];
  if (!query) return null;
  const given = new Map(
    query.split('&').map((piece) => {
      const [name = '', value = ''] = piece.split('=');
      return [name, value] as const;
    }),
  );
  const [id, email] = [given.get('id'), given.get('email')];
  const [token, createdAt] = [given.get('token'), given.get('created_at')];
  if ((id ?? email) === undefined || token === undefined || createdAt === undefined) return null;
  const debugId = given.get('debug_id');
  return {
    ...(id ? { id } : { email }),
    token,
    created_at: createdAt,
    user_agent: given.get('user_agent') ?? null,
    ...(debugId && /^[\w-]+$/.test(debugId) ? { debug_id: debugId } : {}),
  };
}
