/*
 * Keeps one entry per picture address, from the request through the received bytes to the image
 * built from them. Registering creates the entry and may request the picture at once; otherwise
 * the bulk request covers it. Arriving bytes are only stored, and the items that asked too early
 * are notified. The image is built when an item next asks for it.
 */
#include "LYRAfrZoVozeAllResourcesCB.h"

#include <algorithm>
#include <cstdio>
#include <utility>

#include "LYRAfrAbstractApps.h"
#include "LYRAfrAppsState.h"
#include "LYRAfrSwitches.h"
#include "LYRCAfrComponentServices.h"
#include "LYRRecord.h"

LYR_DEFINE_CLASS(LYRAfrZoVozeAllResourcesCB, LYROzoVozeResourcesCB)

LYRAfrZoVozeAllResourcesCB* LYRAfrZoVozeAllResourcesCB::GetInstance() {
  LYRHandle<LYRAfrZoVozeAllResourcesCB>& instance = LYRAfrAppsState::Get().pictures;
  if (!instance) instance = LYRNew<LYRAfrZoVozeAllResourcesCB>();
  return instance.Get();
}
void LYRAfrZoVozeAllResourcesCB::ReleaseInstance() { LYRAfrAppsState::Get().pictures = nullptr; }

// False for recorded sessions with the old look: pictures arrive at any time, and would make two runs differ.
static bool MayAsk() {
  const LYRRecord* record = LYRRecord::GetMain();
  return !(record->IsReplay() || record->IsCapture()) || LYRAfrSwitchLevel("LYRAfrQ3Signature") == 1;
}

void LYRAfrZoVozeAllResourcesCB::RegisterResource(const LYRUnicodeString& address, const unsigned char& askNow) {
  // The entry itself marks an address as registered, so a repeated call ends here even while the
  // picture is still on its way.
  if (!_pictures.try_emplace(address).second) return;
  if (askNow && address.SearchSubString("/", 1) > 0 && MayAsk())
    LYROzoVozeAccess::GetAppsResources({address}, this, 0, 0, nullptr);
}

HRESULT LYRAfrZoVozeAllResourcesCB::RequestAllResources() {
  if (!LYROzoVozeAccess::IsAsyncZoVoze() || _pictures.empty() || !MayAsk()) return S_FALSE;
  LYRListValLYRUnicodeString addresses;
  for (const auto& [address, picture] : _pictures) addresses.Append(address);
  return LYROzoVozeAccess::GetAppsResources(addresses, this, 1, 0, nullptr);
}

void LYRAfrZoVozeAllResourcesCB::OnResourcesReceived(const LYROzoVozeRessources& resources) {
  for (const auto& [address, bytes] : resources) {
    const auto known = _pictures.find(address);
    // Bytes for an address without an entry are dropped.
    if (known == _pictures.end()) continue;
    known->second.bytes = bytes;
    // The list is emptied before the loop, since an item that reacts by calling GetPixelImageFor
    // may append itself to it again, which would break an iteration over the list itself.
    for (const LYRWeak<LYRAfrAbstractApps>& item : std::exchange(known->second.waiting, {}))
      if (item) item.Get()->SetPixelImage(nullptr);
  }
}

LYRBaseUnknown* LYRAfrZoVozeAllResourcesCB::GetPixelImageFor(const LYRUnicodeString& address, LYRAfrAbstractApps* item) {
  // Creates the entry if it is missing. RegisterResource would then take the address for
  // registered and not ask, so it has to come first.
  Picture& picture = _pictures[address];
  if (!picture.image && picture.bytes.GetSize()) {
    picture.image = LYRCAfrComponentServices::GetPixelImage(picture.bytes);
    if (!picture.image) std::printf("Error when try to generate pixel image from the binary\n");
  }
  const auto isItem = [item](const LYRWeak<LYRAfrAbstractApps>& other) { return other.Get() == item; };
  if (!picture.image && std::ranges::none_of(picture.waiting, isItem)) picture.waiting.push_back(item);
  return picture.image.Get();
}
