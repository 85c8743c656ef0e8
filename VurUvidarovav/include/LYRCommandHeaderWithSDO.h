#pragma once

#include "LYRAfrDialogRep.h"
#include "LYRCmdRep.h"
#include "LYRToolbarOnlyHeader.h"

class LYRSDO;

// Shows an LYRCommandHeaderWithSDO in one toolbar: for each object a separator and the widgets that the object makes.
class LYRCommandHeaderWithSDORep : public LYRCmdRep {
  LYR_CLASS(LYRCommandHeaderWithSDORep)
 public:
  LYRCommandHeaderWithSDORep(LYRCmdAccess* starter, LYRDialog* parent, const IID* visu);
  void SetVisuIID(const IID& visu) { _visu = visu; }
  void AddRep(const LYRListPtrLYRBaseUnknown& objects);
  // Asks each object to update its widgets (LYRISDOVisu::UpdateDialogRep). If the last object in the toolbar cannot do that, it
  // makes new widgets. Any other object keeps its old ones.
  void UpdateRep(const LYRListPtrLYRBaseUnknown& objects);
  void RemoveRep(const LYRListPtrLYRBaseUnknown& objects);

 private:
  struct Shown {
    LYRHandle<LYRAfrDialogRep> rep;
    LYRWeak<LYRDialog> separator;
  };
  ~LYRCommandHeaderWithSDORep() override;
  LYRHandle<LYRISDOVisu> Query(LYRBaseUnknown* object) const;
  LYRHandle<LYRAfrDialogRep> MakeWidgets(LYRBaseUnknown* object) const;
  void EndWidgets(LYRAfrDialogRep* rep) const;
  void End(const Shown& shown) const;

  IID _visu;
  std::vector<Shown> _shown;  // in the order of the toolbar
};

// Shows objects of the LYRSDO of its editor in toolbars. A derived class chooses the objects. When it does not show all of them,
// it overrides BuildSDORep, too. The derived class has to begin with LYR_HEADER_KIND, because each document gets a clone of
// the header.
//
//   LYR_HEADER_KIND(MyHeader, LYRCommandHeaderWithSDO)
//   void ElementsAdded(const LYRListPtrLYRBaseUnknown& objects) override { AddRep(objects); }
//   void ElementsRemoved(const LYRListPtrLYRBaseUnknown& objects) override { RemoveRep(objects); }
class LYRCommandHeaderWithSDO : public LYRToolbarOnlyHeader<LYRCommandHeader> {
  LYR_CLASS(LYRCommandHeaderWithSDO)
 public:
  // visu: the interface by which the objects show themselves, LYRISDOVisu or one derived from it.
  LYRCommandHeaderWithSDO(const LYRString& id, const IID& visu);
  void SetVisuIID(const IID& visu);

  LYRString GetResourceFile(int level) override;
  using LYRCommandHeader::GetResourceFile;
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) override;  // null: the starter has one already
  void DestroyToolbarRep(LYRCmdStarter* starter) override;

 protected:
  LYRCommandHeaderWithSDO(const LYRCommandHeaderWithSDO& source) : LYRToolbarOnlyHeader(source), _visu(source._visu) {}

  // Called when the LYRSDO changes, while a toolbar shows the header.
  virtual void ElementsAdded(const LYRListPtrLYRBaseUnknown& objects) = 0;
  virtual void ElementsRemoved(const LYRListPtrLYRBaseUnknown& objects) = 0;

  using LYRCommandHeader::AddRep;
  virtual void AddRep(const LYRListPtrLYRBaseUnknown& objects);
  virtual void UpdateRep(const LYRListPtrLYRBaseUnknown& objects);  // call it when objects have changed
  virtual void RemoveRep(const LYRListPtrLYRBaseUnknown& objects);
  virtual void BuildSDORep(LYRCommandHeaderWithSDORep* rep);  // fills a new toolbar: with all objects of the LYRSDO

 private:
  void OnSDOChangeCB(LYRCallbackEvent event, void* set, LYRNotification* n, void* clientData, LYRCallback id);
  LYRSDO* GetSet() const;

  IID _visu;
  std::vector<LYRWeak<LYRCommandHeaderWithSDORep>> _reps;
};

// Announced on the header by AddRep, while a toolbar shows the header.
class LYRSDOAddRepNotification : public LYRNotification {
  LYR_CLASS(LYRSDOAddRepNotification)
};
