/*
 * Finds the add-on that supplies a named panel, for one protocol number only.
 */
#include "LYRVizBaseCodeExtension.h"

LYRHandle<LYRVizBaseCodeExtension> LYRVizBaseCodeExtension::GetExt(const char* name, int protocolId) {
  if (!name || protocolId != LYRVisProtocolUIPanels) return nullptr;
  return LYRExtensionOf<LYRVizBaseCodeExtension>(name);
}
