export declare const FreeSpace: {
  /** What is free where the application keeps its data. */
  measure(): Promise<{ bytes: number }>;
};
