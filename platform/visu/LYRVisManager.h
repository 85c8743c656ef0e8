#pragma once

#include <unordered_map>
#include <vector>

#include "LYRIGeoVisu.h"
#include "LYRPathElement.h"

class LYRCommand;

// A view that shows representations: an LYRViewpoint, or an object of an add-on. The add-on's class needs an LYR_ADAPTER for
// LYRIRepView: without it, LYRVisManager::AttachTo does nothing.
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

// Shows objects in views, and follows model events. An object has one representation for 2D and one for 3D, the same wherever it
// shows; when it shows nowhere any more, the representation is released.
class LYRVisManager : public LYRBaseUnknown {
  LYR_CLASS(LYRVisManager)
 public:
  static LYRVisManager* GetVisManager();  // null when there is no LYRApplication: show nothing then

  // Shows the leaf of the path in a view, an LYRIRepView, by those interfaces of `visus` that it has (IID_LYRI2DGeoVisu,
  // IID_LYRI3DGeoVisu). Skips an interface by which an equal path is already attached to the view. `command`, held weakly,
  // gets the selection notifications of what shows here: give the document's LYRFrmEditor, which hands them to its running
  // command. Null: the viewer's father gets them. With furtive 1 clicks go through the object, and "fit all in" leaves it out.
  void AttachTo(const LYRPathElement& path, LYRBaseUnknown* view, const std::vector<IID>& visus, LYRCommand* command,
                int furtive = 0);
  // Does nothing when no equal path is attached to the view.
  void DetachFrom(const LYRPathElement& path, LYRBaseUnknown* view, const std::vector<IID>& visus);
  // The object's representation, built now if it has none; null when it has nothing to show.
  LYRHandle<LYRRep> BuildRep(const LYRModelIdentificator& what);

 private:
  friend class LYRExtIModelEvents;
  friend class LYRRep;
  friend class LYRViewpoint;
  friend class LYRVizTree;
  friend struct LYRVisuState;
  enum { TwoD, ThreeD, Dimensions };
  struct Attachment {  // of an object to a view, by AttachTo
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

  LYRRep* GetRep(const LYRBaseUnknown* object, int dimension) const;  // null when the object has no representation now
  LYRHandle<LYRRep> Build(LYRBaseUnknown* object, int dimension);     // GetRep, or a new one
  LYRHandle<LYRRep> Build(LYRBaseUnknown* object, int dimension, LYRIGeoVisu& visu);
  // Makes the object of `rep` release it, unless it still shows somewhere. If that destroys `rep`, calls Forget for its children.
  void Forget(LYRHandle<LYRRep> rep);
  void RepGone(const LYRRep* rep);

  const Attachment* Find(const LYRBaseUnknown* view, const LYRRep* rep) const;
  static void Put(Attachment& attachment, const LYRHandle<LYRRep>& rep);  // replaces attachment.rep, also in the view's list
  template <class F>
  void Detach(F leaves);  // ends the attachments for which leaves(attachment) is true, and those of views that have died

  void DetachAll();
  void ViewGone();  // a view has died: ends its attachments
  bool IsAttached(const LYRBaseUnknown* object, int dimension) const;

  void Handle(LYRBaseUnknown* dispatcher, LYRNotification& event);
  bool Create(LYRBaseUnknown* father, LYRBaseUnknown* object, int dimension);
  bool Delete(LYRBaseUnknown* dispatcher, LYRBaseUnknown* object, int dimension);
  bool Modify(LYRBaseUnknown* object, int dimension);
  bool HandOn(LYRBaseUnknown* dispatcher, LYRNotification& event, int dimension);

  std::vector<Attachment> _attachments;
  std::unordered_map<const LYRBaseUnknown*, LYRRep*> _reps[Dimensions];  // by object; null: attached, and shows nothing
};
