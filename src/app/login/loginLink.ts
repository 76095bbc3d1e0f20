export interface Credentials {
  readonly username: string;
  readonly password: string;
}

/** The credentials in a link such as ventora://name:password. */
export const credentialsOf = (link: string): Credentials | undefined => {
  const [username = '', password] = link.replace(/^.*:\/\//, '').split(':');
  return password === undefined ? undefined : { username, password };
};
