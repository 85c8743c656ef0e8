/*
 * Reports on stdout whether a header is declared inside a creation scope, and remembers those
 * declared outside so that their deletion can be looked at again. Scopes may nest: only a count of
 * zero means outside. Unless the trace is on, each step returns before it touches the shared
 * state.
 */
#include "LYRCommandHeaderVisibilityGuard.h"

#include <algorithm>
#include <cstdio>
#include <vector>

#include "LYRChecks.h"
#include "LYRCommandHeader.h"
#include "LYREnvironment.h"

namespace {
struct GuardState {
  int isCreatingCommandHeadersCount = 0;
  std::vector<LYRCommandHeader*> outOfScope;
};
// Never deleted, so headers that are destroyed late at exit can still reach it.
GuardState& State() {
  static GuardState* const state = new GuardState;
  return *state;
}
}  // namespace

bool LYRCommandHeaderVisibilityGuard::IsTraceEnabled() {
  // Read once: a change during the run would let a scope be entered but not left in the count.
  static const bool enabled = LYRGetEnv("AFRTRACES_LYRCommandHeaderVisibilityGuard");
  return enabled;
}

void LYRCommandHeaderVisibilityGuard::UpdateScope(bool enter) {
  if (!IsTraceEnabled()) return;
  int& count = State().isCreatingCommandHeadersCount;
  count += enter ? 1 : -1;
  LYR_CHECK(count >= 0, "[AFR][LYRCommandHeader][ERROR] isCreatingCommandHeadersCount < 0");
}

void LYRCommandHeaderVisibilityGuard::OnHeaderDeclared(LYRCommandHeader* header) {
  if (!IsTraceEnabled() || !LYR_CHECK(header, "pHeader")) return;
  const bool inScope = State().isCreatingCommandHeadersCount > 0;
  printf("[AFR][LYRCommandHeader][INFO] %s: %s\n", inScope ? "HeaderDeclaration" : "OutOfScopeHeaderDeclaration",
         header->GetID());
  if (!inScope) State().outOfScope.push_back(header);
}

void LYRCommandHeaderVisibilityGuard::OnHeaderDeleted(LYRCommandHeader* header) {
  if (!IsTraceEnabled() || !LYR_CHECK(header, "pHeader")) return;
  // The pointer leaves the list even if no warning follows, so a later header at the same address
  // is not taken for this one.
  if (!std::erase(State().outOfScope, header) || !header->GetVisibility()) return;
  printf("[AFR][LYRCommandHeader][WARNING] OutOfScopeCustomizableHeader: %s\n", header->GetID());
}
