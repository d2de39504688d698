/** Shows the service that a person is at work, where it asks for that. */
export const recaptchaHeaders = (token: string | null): { readonly 'X-Recaptcha-Token'?: string } =>
  token ? { 'X-Recaptcha-Token': token } : {};
