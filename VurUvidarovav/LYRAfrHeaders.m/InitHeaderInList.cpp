/*
 * Runs a header's Initialize again with its own ID, name and class, and carries its availability
 * modes across that call by reading them before and setting them after.
 */
#include "InitHeaderInList.h"

#include "LYRAfrAvailabilityMode.h"
#include "LYRCommandHeader.h"
#include "LYRDAfrLogger.h"

HRESULT InitHeaderInList(LYRCommandHeader* header) {
  if (!header) return E_FAIL;
  LYRDAfrLogger::Write(LYRString("   --- Initialization of the command header: ") + header->GetName() + " of type " +
                       header->IsA());
  const LYRAfrAvailabilityMode modes = header->GetAvailabilityMode();
  header->Initialize(header->GetID(), header->GetName(), header->GetClassName());
  header->SetAvailabilityMode(modes);
  return S_OK;
}
