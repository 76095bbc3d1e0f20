/** Replaces `expo-asset` where the bundler itself returns addresses. */
export const Asset = { fromModule: (uri: string): { uri: string } => ({ uri }) };
