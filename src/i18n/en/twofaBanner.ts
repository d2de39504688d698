/**
 * Banner that asks for two-step verification, which can be put off or turned on now.
 */
export const twofaBanner = {
  title: 'Turn on two-step verification',
  text: 'This service requires it to protect your account and funds. All it takes is an authenticator app on your phone.',
  later: 'Later',
  cta: 'Turn it on now',
};
