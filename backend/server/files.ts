/*
 * Finds the regular file inside a folder that a URL path names, with its content type and stats,
 * so that a caller can build headers without a second look at the disk. Failures end as null
 * instead of an exception.
 */
import type { Stats } from 'node:fs';
import { stat } from 'node:fs/promises';
import { extname, resolve, sep } from 'node:path';

export interface FoundFile {
  path: string;
  type: string;
  stats: Stats;
}

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.webmanifest': 'application/manifest+json; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.map': 'application/json; charset=utf-8',
  '.wasm': 'application/wasm',
  '.ico': 'image/x-icon',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.m4a': 'audio/mp4',
  '.ogg': 'audio/ogg',
  '.mp4': 'video/mp4',
  '.webm': 'video/webm',
};

/** The file of a folder that a URL path names; null when there is none or it lies outside. */
export async function findFile(folder: string, urlPath: string): Promise<FoundFile | null> {
  try {
    const path = resolve(folder, `.${decodeURIComponent(urlPath)}`);
    // The separator keeps siblings out: with the folder `/a/media`, `/a/media-old/x` fails. The
    // folder itself fails too.
    if (!path.startsWith(resolve(folder) + sep)) return null;
    const stats = await stat(path);
    const type = TYPES[extname(path).toLowerCase()] ?? 'application/octet-stream';
    return stats.isFile() ? { path, type, stats } : null;
  } catch {
    // Malformed escapes such as `%E0%A4%A` land here, as do missing files.
    return null;
  }
}
