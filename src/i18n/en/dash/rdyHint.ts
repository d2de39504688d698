export const rdyHint = {
  rdyHint: {
    api_key_rejected:
      'The exchange rejected the connected API key (expired or revoked). Replace it in the API Keys tab.',
  },
};
