/*
 * Gives web code a handle on the native plugin named FreeSpace.
 */
import { registerPlugin } from '@capacitor/core';

export const FreeSpace = registerPlugin('FreeSpace');
