// How an interactive set shows: as a bag with the representations of its objects.
#include "LYREnvironment.h"
#include "LYRISO.h"
#include "LYRModelEvents.h"
#include "LYRVisManager.h"

template <class Visu>
class LYRISOVisu : public LYRExtIVisu {
 public:
  int HandleModelNotification(LYRNotification* event) override {
    if (const auto* removed = LYRSysDynamicCast<LYRModifyRemoveRep>(event)) {
      const LYRHandle<Visu> data = removed->GetDataToRemove();
      if (GiveRep() && data && data->GiveRep()) GiveRep()->RemoveChild(data->GiveRep());
    }
    return 1;
  }

 protected:
  LYRISO* Set() const { return LYRSysDynamicCast<LYRISO>(GetImpl()); }
  LYRHandle<LYRRep> Fill(const LYRHandle<LYRRep>& bag, const IID& visu) const {
    LYRVisManager* manager = LYRVisManager::GetVisManager();
    LYRISO* set = manager ? Set() : nullptr;
    if (!set) return bag;
    set->InitElementList();
    while (LYRBaseUnknown* element = set->GetNextElement()) {
      if (const LYRHandle<LYRRep> rep = manager->BuildRep({element, visu})) bag->AddChild(rep.Get());
    }
    return bag;
  }
};

class LYRISO2DVisu : public LYRISOVisu<LYRI2DGeoVisu> {
  LYR_CLASS(LYRISO2DVisu)
 public:
  LYRHandle<LYRRep> BuildRep() override { return Fill(LYR2DBagRep::CreateRep(), IID_LYRI2DGeoVisu); }
};
LYR_DEFINE_EXTENSION(LYRISO2DVisu, LYRExtIVisu, "LYRISO")
LYR_ADAPTER(LYRI2DGeoVisu, LYRISO2DVisu)

class LYRISO3DVisu : public LYRISOVisu<LYRI3DGeoVisu> {
  LYR_CLASS(LYRISO3DVisu)
 public:
  LYRHandle<LYRRep> BuildRep() override {
    constexpr int kLevels[] = {2, 1, 0};  // by type of display
    LYRHandle<LYRRep> bag;
    if (LYRGetEnv("VisNoDrawLayer")) {
      bag = LYR3DBagRep::CreateRep();
    } else {
      bag = LYRISO3DBagRep::CreateRep(kLevels[Set()->GetDisplayType()]);
    }
    bag->SetIn3DBackground(0);
    return Fill(bag, IID_LYRI3DGeoVisu);
  }
};
LYR_DEFINE_EXTENSION(LYRISO3DVisu, LYRExtIVisu, "LYRISO")
LYR_ADAPTER(LYRI3DGeoVisu, LYRISO3DVisu)

class LYRISOModelEvents : public LYRExtIModelEvents {
  LYR_CLASS(LYRISOModelEvents)
};
LYR_DEFINE_EXTENSION(LYRISOModelEvents, LYRExtIModelEvents, "LYRISO")
LYR_ADAPTER(LYRIModelEvents, LYRISOModelEvents)
