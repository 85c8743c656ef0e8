#pragma once

#include <unordered_map>
#include <vector>

#include "LYRIGeoVisu.h"
#include "LYRPathElement.h"

class LYRCommand;

// Something with a list of representations: a viewpoint, or a view of an add-on's own.
class LYRIRepView : public LYRBaseUnknown {
 public:
  virtual LYRRepList& GetRepList() = 0;  // the live list: callers reorder it in place
  virtual void Draw() = 0;
};
LYR_INTERFACE(LYRIRepView)
template <class T>
struct LYRTie<LYRIRepView, T> : LYRTieTo<LYRIRepView, T> {
  LYRRepList& GetRepList() override { return this->Impl()->GetRepList(); }
  void Draw() override { this->Impl()->Draw(); }
};

struct LYRModelIdentificator {  // what to show, and in which dimension
  LYRBaseUnknown* object;
  IID visu = IID_LYRI3DGeoVisu;
};

// Decides which representation stands where. An object has one for each dimension, wherever it shows; when it shows
// nowhere any more, that one is forgotten.
class LYRVisManager : public LYRBaseUnknown {
  LYR_CLASS(LYRVisManager)
 public:
  static LYRVisManager* GetVisManager();  // null without an application object: callers go on without display

  // Asks the leaf for the interfaces, builds before it returns, and puts the representation last in the view's list.
  // Attached already: nothing. `command`, held weakly, hears the clicks on what shows here; what is attached furtively is
  // neither picked nor reframed on. The manager keeps its own copy of the path and finds it again by ==.
  void AttachTo(const LYRPathElement& path, LYRBaseUnknown* view, const std::vector<IID>& visus, LYRCommand* command,
                int furtive = 0);
  void DetachFrom(const LYRPathElement& path, LYRBaseUnknown* view, const std::vector<IID>& visus);  // an unknown pair: nothing
  // The object's current one, built if need be; empty when it shows nothing.
  LYRHandle<LYRRep> BuildRep(const LYRModelIdentificator& what);

 private:
  friend class LYRExtIModelEvents;
  friend class LYRRep;
  friend class LYRViewpoint;
  friend class LYRVizTree;
  friend struct LYRVisuState;
  enum { TwoD, ThreeD, Dimensions };
  struct Attachment {  // a place at the top of a view
    LYRPathElement path;
    int dimension;
    LYRBaseUnknown_WR view;
    LYRWeak<LYRCommand> command;
    bool furtive;
    LYRHandle<LYRRep> rep;  // empty while the leaf shows nothing
  };
  LYRVisManager() = default;

  static bool Names(const std::vector<IID>& visus, int dimension);
  static LYRHandle<LYRIGeoVisu> GetVisu(LYRBaseUnknown* object, int dimension);

  LYRRep* GetRep(const LYRBaseUnknown* object, int dimension) const;  // one lookup; null when it does not show
  LYRHandle<LYRRep> Build(LYRBaseUnknown* object, int dimension);     // the current one, or new
  LYRHandle<LYRRep> Build(LYRBaseUnknown* object, int dimension, LYRIGeoVisu& visu);
  void Forget(LYRHandle<LYRRep> rep);  // when it stands nowhere any more, and what is below it
  void RepGone(const LYRRep* rep);

  const Attachment* Find(const LYRBaseUnknown* view, const LYRRep* rep) const;
  static void Put(Attachment& attachment, const LYRHandle<LYRRep>& rep);  // in the place of what shows there now
  template <class F>
  void Detach(F leaves);  // the attachments of which that is true, and those of views that have died

  void DetachAll();
  void ViewGone();  // one has died: its attachments go
  bool IsAttached(const LYRBaseUnknown* object, int dimension) const;

  void Handle(LYRBaseUnknown* dispatcher, LYRNotification& event);
  bool Create(LYRBaseUnknown* father, LYRBaseUnknown* object, int dimension);
  bool Delete(LYRBaseUnknown* dispatcher, LYRBaseUnknown* object, int dimension);
  bool Modify(LYRBaseUnknown* object, int dimension);
  bool HandOn(LYRBaseUnknown* dispatcher, LYRNotification& event, int dimension);

  std::vector<Attachment> _attachments;
  std::unordered_map<const LYRBaseUnknown*, LYRRep*> _reps[Dimensions];  // by object; null: attached, and shows nothing
};
