#pragma once

class LYRCommandHeader;

// A scope in which the frame and its loaders make headers. It only counts while the environment variable
// AFRTRACES_LYRCommandHeaderVisibilityGuard is set: headers made outside of such scopes are reported then.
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
