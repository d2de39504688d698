export const rdyHint = {
  rdyHint: {
    api_key_rejected:
      'Exchange menolak API key yang terpasang (kedaluwarsa atau dicabut). Ganti kuncinya di tab API Keys.',
  },
};
