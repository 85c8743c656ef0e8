#pragma once

class LYRCommandHeader;

// A scope in which the frame and its loaders make headers. With AFRTRACES_LYRCommandHeaderVisibilityGuard set, headers made
// outside of such scopes are reported: they escape the user's customisation.
class LYRCommandHeaderVisibilityGuard {
 public:
  LYRCommandHeaderVisibilityGuard() { UpdateScope(true); }
  ~LYRCommandHeaderVisibilityGuard() { UpdateScope(false); }
  LYRCommandHeaderVisibilityGuard(const LYRCommandHeaderVisibilityGuard&) = delete;
  LYRCommandHeaderVisibilityGuard& operator=(const LYRCommandHeaderVisibilityGuard&) = delete;

  static void UpdateScope(bool enter);
  static void OnHeaderDeclared(LYRCommandHeader* header);
  static void OnHeaderDeleted(LYRCommandHeader* header);
  static bool IsTraceEnabled();
};
