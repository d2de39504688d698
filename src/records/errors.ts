/** Body of most refusals: `{"detail": {"error": {"code": "REAUTH_REQUIRED", …}}}`. */
export interface ErrorEnvelope {
  readonly detail: {
    readonly error: { readonly code: string; readonly message: string; readonly details?: object };
  };
}
