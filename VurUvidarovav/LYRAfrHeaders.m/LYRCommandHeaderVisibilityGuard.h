#pragma once

class LYRCommandHeader;

// Exists while the frame or one of its loaders makes headers. It is for debugging: if the environment variable
// AFRTRACES_LYRCommandHeaderVisibilityGuard is set, each new header is reported on stdout. Those that are made at other times
// are marked with OutOfScopeHeaderDeclaration.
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
