#pragma once

#include <map>
#include <vector>

#include "LYROzoVozeAccess.h"

class LYRAfrAbstractApps;

// The pictures of apps, by address.
class LYRAfrZoVozeAllResourcesCB : public LYROzoVozeResourcesCB {
  LYR_CLASS(LYRAfrZoVozeAllResourcesCB)
 public:
  static LYRAfrZoVozeAllResourcesCB* GetInstance();  // never null
  static void ReleaseInstance();

  // askNow 1 asks for the picture, unless the address is registered already. 0 leaves that to RequestAllResources.
  void RegisterResource(const LYRUnicodeString& address, const unsigned char& askNow);
  HRESULT RequestAllResources();  // asks for all registered pictures if LYROzoVozeAccess::IsAsyncZoVoze
  // Asks for nothing: call RegisterResource before. Null until the picture has arrived: then the item announces a change of its
  // "PixelImage".
  LYRBaseUnknown* GetPixelImageFor(const LYRUnicodeString& address, LYRAfrAbstractApps* item);
  void OnResourcesReceived(const LYROzoVozeRessources& resources) override;

 private:
  struct Picture {
    LYRBinary bytes;
    LYRBaseUnknown_var image;
    std::vector<LYRWeak<LYRAfrAbstractApps>> waiting;
  };
  std::map<LYRUnicodeString, Picture> _pictures;
};
