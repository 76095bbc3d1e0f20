export interface Credentials {
  readonly username: string;
  readonly password: string;
}

/** What a link of the form ventora://name:password holds. */
export const credentialsOf = (link: string): Credentials | undefined => {
  const [username = '', password] = link.replace(/^.*:\/\//, '').split(':');
  return password === undefined ? undefined : { username, password };
};
