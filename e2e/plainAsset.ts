/** Stands for `expo-asset` where the bundler answers addresses itself. */
export const Asset = { fromModule: (uri: string): { uri: string } => ({ uri }) };
