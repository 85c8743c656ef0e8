/*
 * Offers functions that create command headers, find them by ID and change them without the caller
 * holding the header. Availability is changed on all headers the current list has for an ID,
 * whereas title, icon and arguments concern the single header that GetCmdHdr finds. Functions
 * returning HRESULT report a missing header as E_FAIL. Headers can also be made on demand, through
 * a factory chosen by the beginning of the ID.
 */
#include "LYRAfrHeaderServices.h"

#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrForbiddenHeaders.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRAfrRadioGroup.h"
#include "LYRCommandHeaderList.h"

namespace {
// Succeeds if there was at least one header; what change itself achieved is not reported.
template <class F>
HRESULT ForEachHeader(const LYRString& id, F&& change) {
  const std::vector<LYRCommandHeader*> headers = LYRCommandHeaderList::GetCurrentList()->GetHeadersOf(id);
  // A change is announced, and a subscriber may end other headers.
  const std::vector<LYRHandle<LYRCommandHeader>> alive(headers.begin(), headers.end());
  for (const auto& header : alive) change(header.Get());
  return alive.empty() ? E_FAIL : S_OK;
}
template <class F>
HRESULT WithHeader(const LYRString& id, F&& change) {
  LYRCommandHeader* header = GetCmdHdr(id);
  if (!header) return E_FAIL;
  change(header);
  return S_OK;
}
}  // namespace

LYRCommandHeader* LYRAfrCommandHeader::LYRCreateCommandHeader(const LYRString& id, const LYRString& library,
                                                              const LYRString& className, void* argument,
                                                              const LYRString& resourceFile, LYRFrmState state) {
  auto* header = new LYRCommandHeader(id, library, className, argument, state);
  header->SetResourceFile(resourceFile);
  return header;
}

LYRCommandHeader* LYRAfrCommandHeader::LYRCreateDE2CommandHeader(const LYRString& id, const LYRString& resourceFile,
                                                                 LYRFrmState state) {
  // Dialogs of this kind share one library and one command class, so the caller names just the
  // resource file.
  return LYRCreateCommandHeader(id, "LYRDialogEngine", "LYRDE2Manager", nullptr, resourceFile, state);
}

LYRCommandHeader* CreateCmdHdrArgs(const LYRString& id, const LYRString& library, const LYRString& className, void* argument,
                                   const LYRString& resourceFile, const LYRString& framework, LYRFrmState state) {
  auto* header = LYRAfrCommandHeader::LYRCreateCommandHeader(id, library, className, argument, resourceFile, state);
  header->SetFW(framework);
  return header;
}

LYRCommandHeader* CreateRadioGroup(const LYRString& id, const LYRString& framework) {
  auto* group = new LYRAfrRadioGroup(id);
  group->SetFW(framework);
  return group;
}

LYRCommandHeader* CreateMigrationRadioGroup(const LYRString& id, const LYRString& oldRadioHeaderId, const LYRString& framework) {
  auto* group = new LYRAfrMigrationRadioGroup(id, oldRadioHeaderId);
  group->SetFW(framework);
  return group;
}

LYRCommandHeader* GetCmdHdr(const LYRString& id) { return LYRCommandHeader::GetHeaderFromList(id, 0); }

bool LYRAfrIsBrought(const LYRString& id) {
  LYRCommandHeader* header = GetCmdHdr(id);
  // An existing header answers for itself. A missing one counts as brought unless it is forbidden,
  // so an ID that nobody has mentioned yields true.
  return header ? header->IsBrought() : !LYRAfrForbiddenHeaders::Current().Contains(id);
}

HRESULT LYRAfrGetCommandHeader(const LYRString& id, LYRCommandHeader*& header) {
  // Written on failure too: the caller's pointer is then null and keeps no earlier value.
  header = GetCmdHdr(id);
  return header ? S_OK : E_FAIL;
}

HRESULT LYRAfrStartCommand(const LYRString& id, LYRCommand*& command) {
  LYRCommandHeader* header = GetCmdHdr(id);
  // E_FAIL covers both cases, no header for the ID and a header whose start yields no command. The
  // command is null in either.
  command = header ? header->StartCommand() : nullptr;
  return command ? S_OK : E_FAIL;
}

HRESULT LYRAfrSetCHAvailability(const LYRString& id, int available) {
  // Any value but 0 makes the headers available.
  return ForEachHeader(id,
                       [=](LYRCommandHeader* header) { available ? header->BecomeAvailable() : header->BecomeUnavailable(); });
}
// Sets the state for the given bit, where the overload above switches availability as a whole.
HRESULT LYRAfrSetCHAvailability(const LYRString& id, LYRFrmState state, unsigned bit) {
  return ForEachHeader(id, [=](LYRCommandHeader* header) { header->SetAvailability(bit, state); });
}
HRESULT LYRAfrSetCommandHeaderAvailability(const LYRString& id, unsigned bit, LYRFrmState state) {
  return LYRAfrSetCHAvailability(id, state, bit);
}

HRESULT LYRAfrSetCommandHeaderTitle(const LYRString& id, const LYRUnicodeString& title) {
  return WithHeader(id, [&](LYRCommandHeader* header) { header->SetTitle(title); });
}
HRESULT LYRAfrSetCommandHeaderIconName(const LYRString& id, const LYRString& icon) {
  return WithHeader(id, [&](LYRCommandHeader* header) { header->SetIconName(icon); });
}
HRESULT GetArgs(const LYRString& id, LYRHandle<LYRAfrCommandHeaderArgs>& arguments) {
  // If there is no header, the caller's handle is left untouched.
  return WithHeader(id, [&](LYRCommandHeader* header) { arguments = header->GetArgs(); });
}

HRESULT LYRAfrCreateCommandHeader(const LYRString& id) {
  // Checked before the ID is cut, so that short IDs do not reach the search for a factory.
  if (id.GetLengthInChar() < 10) return E_NOTIMPL;
  // The first six characters select the factory: for LYRAfrOpenHdr it is the extension named
  // LYRAfrHdrFactory. An ID without such a factory gives E_NOTIMPL, like one that is too short;
  // otherwise the factory's own result is returned.
  const LYRIAfrCommandHeaderFactory_var factory = LYRExtensionOf<LYRIAfrCommandHeaderFactory>(id.SubString(0, 6) + "HdrFactory");
  return factory ? factory->CreateCommandHeader(id) : E_NOTIMPL;
}
