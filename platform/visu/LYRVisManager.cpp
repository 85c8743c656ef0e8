/*
 * Keeps the representations of model objects in step with the model and with the views that show
 * them. For each dimension a table leads from an object to its representation, and the attachments
 * record which path is shown in which view. AttachTo builds and enters a representation, Handle
 * turns model events into changes of it, and Detach and Forget take it away again. Put is the
 * place where an attachment changes its representation, so that view counts and the lists of the
 * views agree.
 */
#include "LYRVisManager.h"

#include <algorithm>

#include "LYRApplication.h"
#include "LYRModelEvents.h"
#include "LYRPathElement.h"
#include "LYRSO.h"
#include "LYRVisuState.h"

LYR_DEFINE_CLASS(LYRVisManager, LYRBaseUnknown)

LYRVisManager* LYRVisManager::GetVisManager() {
  return LYRApplication::MainApplication() ? &LYRVisuState::Get().manager : nullptr;
}

void LYRVisManager::AttachTo(const LYRPathElement& path, LYRBaseUnknown* view, const std::vector<IID>& visus, LYRCommand* command,
                             int furtive) {
  LYRBaseUnknown* const leaf = path.GetLeaf();
  const LYRIRepView_var shown = view;
  // Without a leaf, or with a view that has no list of representations, nothing is attached.
  if (!leaf || !shown) return;
  for (int dimension = 0; dimension < Dimensions; ++dimension) {
    // The same path is attached once per view and dimension; a second call does not change its
    // command or furtive flag.
    const bool attached = std::any_of(_attachments.begin(), _attachments.end(), [&](const Attachment& a) {
      return a.dimension == dimension && view->IsEqual(a.view.Get()) && a.path == path;
    });
    if (attached || !Names(visus, dimension) || !GetVisu(leaf, dimension)) continue;
    const LYRHandle<LYRRep> rep = Build(leaf, dimension);
    // A null entry marks an object that is attached but has nothing to show yet. Create and Modify
    // act on objects in the table, so without it a later event could not make the object appear.
    if (!rep) _reps[dimension].emplace(leaf, nullptr);
    // Enters with no representation, because Put compares the old one with the new one to count
    // views and fill the list.
    _attachments.push_back({path, dimension, view->GetImpl(0), command, furtive != 0, nullptr});
    Put(_attachments.back(), rep);
    shown->Draw();
  }
}

void LYRVisManager::DetachFrom(const LYRPathElement& path, LYRBaseUnknown* view, const std::vector<IID>& visus) {
  if (!view) return;
  Detach([&](const Attachment& a) { return view->IsEqual(a.view.Get()) && Names(visus, a.dimension) && a.path == path; });
}

LYRHandle<LYRRep> LYRVisManager::BuildRep(const LYRModelIdentificator& what) {
  if (!what.object) return nullptr;
  return Build(what.object->GetImpl(0), what.visu == IID_LYRI2DGeoVisu ? TwoD : ThreeD);
}

bool LYRVisManager::Names(const std::vector<IID>& visus, int dimension) {
  return std::find(visus.begin(), visus.end(), dimension == TwoD ? IID_LYRI2DGeoVisu : IID_LYRI3DGeoVisu) != visus.end();
}

LYRHandle<LYRIGeoVisu> LYRVisManager::GetVisu(LYRBaseUnknown* object, int dimension) {
  if (dimension == TwoD) return static_cast<LYRIGeoVisu*>(LYRI2DGeoVisu_var(object).Get());
  return static_cast<LYRIGeoVisu*>(LYRI3DGeoVisu_var(object).Get());
}

LYRRep* LYRVisManager::GetRep(const LYRBaseUnknown* object, int dimension) const {
  const auto found = _reps[dimension].find(object);
  if (found == _reps[dimension].end() || !found->second) return nullptr;
  // A representation may outlive its object, and a new object get the address.
  return found->second->_object.Get() == object ? found->second : nullptr;
}

LYRHandle<LYRRep> LYRVisManager::Build(LYRBaseUnknown* object, int dimension) {
  // An object has one current representation per dimension, which its views and fathers share.
  if (LYRRep* current = GetRep(object, dimension)) return current;
  const LYRHandle<LYRIGeoVisu> visu = GetVisu(object, dimension);
  return visu ? Build(object, dimension, *visu.Get()) : nullptr;
}

// Builds anew even if there is a representation already; Modify needs that. The table is left
// alone when the visu returns none.
LYRHandle<LYRRep> LYRVisManager::Build(LYRBaseUnknown* object, int dimension, LYRIGeoVisu& visu) {
  const LYRHandle<LYRRep> rep = visu.BuildRep();
  visu.SetRep(rep.Get());
  if (rep) {
    rep->_object = object;
    // _object no longer leads to the object once that is gone. The bare address stays, so that
    // RepGone still finds the entry; it must not be used to reach the object.
    rep->_key = object;
    rep->_dimension = dimension;
    // The table holds a plain pointer and does not keep the representation alive.
    _reps[dimension][object] = rep.Get();
  }
  return rep;
}

// Gives up a representation that no view and no father uses. The parameter is itself one
// reference, so callers must move their handle in; otherwise the count below stays above 1 and the
// children are not visited.
void LYRVisManager::Forget(LYRHandle<LYRRep> rep) {
  if (!rep || rep->_views || !rep->_fathers.empty()) return;
  LYRBaseUnknown* const object = rep->_object.Get();
  // After Modify the table already names the new representation, and the entry and the visu must
  // then keep it.
  if (object && GetRep(object, rep->_dimension) == rep.Get()) {
    _reps[rep->_dimension].erase(object);
    if (const LYRHandle<LYRIGeoVisu> visu = GetVisu(object, rep->_dimension)) visu->SetRep(nullptr);
  }
  if (rep->GetRefCount() > 1) return;  // others still hold it
  // Copied while rep still exists, because the list belongs to it.
  const LYRRepList children = rep->GetChildren() ? *rep->GetChildren() : LYRRepList();
  rep = nullptr;
  for (const LYRHandle<LYRRep>& child : children) Forget(child);
}

void LYRVisManager::RepGone(const LYRRep* rep) {
  const auto found = _reps[rep->_dimension].find(rep->_key);
  // The entry may by now belong to a newer representation under the same key, which must stay.
  if (found != _reps[rep->_dimension].end() && found->second == rep) _reps[rep->_dimension].erase(found);
}

// The result points into _attachments and is good until that vector changes. If several paths
// share the representation in this view, the first one attached is found.
const LYRVisManager::Attachment* LYRVisManager::Find(const LYRBaseUnknown* view, const LYRRep* rep) const {
  const auto found = std::find_if(_attachments.begin(), _attachments.end(),
                                  [&](const Attachment& a) { return a.rep.Get() == rep && a.view.Get() == view; });
  return found == _attachments.end() ? nullptr : &*found;
}

void LYRVisManager::Put(Attachment& attachment, const LYRHandle<LYRRep>& rep) {
  // The local handle keeps the old representation alive until its place in the list has been
  // found.
  const LYRHandle<LYRRep> old = std::exchange(attachment.rep, rep);
  if (old) --old->_views;
  if (rep) ++rep->_views;
  const LYRIRepView_var view = attachment.view.Get();
  if (!view) return;
  LYRRepList& list = view->GetRepList();
  // Positions count from 1, and 0 means absent. A replacement takes the old place, so the order in
  // the view is kept.
  const int place = old ? list.Locate(old) : 0;
  if (place && rep)
    list[place] = rep;
  else if (place)
    list.RemovePosition(place);
  else if (rep)
    list.Append(rep);
}

template <class F>
void LYRVisManager::Detach(F leaves) {
  // Attachments whose view no longer exists leave as well, whatever the condition says. The rest
  // keep their order.
  const auto first = std::stable_partition(_attachments.begin(), _attachments.end(),
                                           [&](const Attachment& a) { return a.view.Get() && !leaves(a); });
  // Taken out before anything is told, so that the loop does not depend on _attachments and
  // IsAttached counts just what remains.
  std::vector<Attachment> gone(std::make_move_iterator(first), std::make_move_iterator(_attachments.end()));
  _attachments.erase(first, _attachments.end());
  for (Attachment& a : gone) {
    // Put clears the attachment's handle, so this one carries the representation on to Forget.
    LYRHandle<LYRRep> rep = a.rep;
    Put(a, nullptr);
    if (const LYRIRepView_var view = a.view.Get()) view->Draw();
    Forget(std::move(rep));
    // A null entry is of use while the object is attached; it goes with the last attachment in
    // this dimension.
    const auto empty = _reps[a.dimension].find(a.path.GetLeaf());
    if (empty != _reps[a.dimension].end() && !empty->second && !IsAttached(a.path.GetLeaf(), a.dimension))
      _reps[a.dimension].erase(empty);
  }
}

bool LYRVisManager::IsAttached(const LYRBaseUnknown* object, int dimension) const {
  return std::any_of(_attachments.begin(), _attachments.end(),
                     [&](const Attachment& a) { return a.dimension == dimension && a.path.GetLeaf() == object; });
}

void LYRVisManager::DetachAll() {
  Detach([](const Attachment&) { return true; });
}

void LYRVisManager::ViewGone() {
  // The condition picks nothing, which leaves the attachments whose view is gone.
  Detach([](const Attachment&) { return false; });
}

// ---- Model events

// For an object that has left every view: it cannot lie under the pointer any more.
static void EndPreselection(LYRBaseUnknown* object) {
  // Walks a copy, so that a change of the registered list during these calls does not upset the
  // loop.
  for (LYRXSO* set : std::vector<LYRXSO*>(LYRVisuState::Get().preselected)) {
    // Runs from the end, because a removal shifts the elements behind it.
    for (int i = set->GetSize(); i-- > 0;) {
      auto* path = LYRSysDynamicCast<LYRPathElement>((*set)[i]);
      if (path && path->FindElement(object)) set->RemoveElements(path);
    }
    set->EndRemoveElements();
  }
}

void LYRVisManager::Handle(LYRBaseUnknown* dispatcher, LYRNotification& event) {
  auto* const known = LYRSysDynamicCast<LYRModelEvent>(&event);
  LYRBaseUnknown* const object = known && known->GetObject() ? known->GetObject()->GetImpl(0) : nullptr;
  bool changed = false;
  for (int dimension = 0; dimension < Dimensions; ++dimension) {
    // Events without an object, and requests to remove a representation, go to the visu of the
    // dispatcher. The test comes first, so that the latter do not reach the branches for named
    // objects.
    if (!object || LYRSysDynamicCast<LYRModifyRemoveRep>(&event)) {
      changed |= HandOn(dispatcher, event, dimension);
    } else if (auto* matrix = LYRSysDynamicCast<LYRModifyMatrix>(&event)) {
      if (LYRRep* rep = GetRep(object, dimension)) rep->SetMatrix(matrix->GetMatrix());
    } else if (auto* modify = LYRSysDynamicCast<LYRModify>(&event)) {
      // An event that names one dimension leaves the other alone: with IID_LYRI2DGeoVisu the 2D
      // pass calls Modify and the 3D pass skips it. With neither of the two, both are rebuilt.
      const IID& other = dimension == TwoD ? IID_LYRI3DGeoVisu : IID_LYRI2DGeoVisu;
      if (modify->GetVisu() != other) changed |= Modify(object, dimension);
    } else if (auto* create = LYRSysDynamicCast<LYRCreate>(&event)) {
      changed |= Create(create->GetFather() ? create->GetFather()->GetImpl(0) : dispatcher, object, dimension);
    } else if (LYRSysDynamicCast<LYRDelete>(&event)) {
      changed |= Delete(dispatcher, object, dimension);
    } else {
      changed |= HandOn(dispatcher, event, dimension);
    }
  }
  // Waits until both dimensions have let go of the object. If a father reports the deletion, the
  // object may still show elsewhere and its preselection stays.
  if (object && object == dispatcher && LYRSysDynamicCast<LYRDelete>(&event)) EndPreselection(object);
  if (!changed) return;
  // Viewers know already (LYRVisuState::ScenesChanged). This is for views that add-ons have made.
  std::vector<LYRIRepView_var> views;
  // Handles are collected first, so that Draw may change _attachments without harm to the loop.
  for (const Attachment& a : _attachments) views.emplace_back(a.view.Get());
  for (const LYRIRepView_var& view : views)
    if (view) view->Draw();
}

bool LYRVisManager::Create(LYRBaseUnknown* father, LYRBaseUnknown* object, int dimension) {
  // A father outside the table is not shown in this dimension, so there is nothing to add to.
  if (!_reps[dimension].count(father)) return false;
  LYRRep* const rep = GetRep(father, dimension);
  if (!rep || !rep->GetChildren()) return Modify(father, dimension);  // the father had no children so far
  if (const LYRHandle<LYRRep> child = Build(object, dimension)) rep->AddChild(child.Get());
  return true;
}

// The dispatcher sets the reach. If the object reports its own deletion, it leaves all its fathers
// and its attachments; if another object does, it leaves just fathers at or below that one, and
// may live on elsewhere.
bool LYRVisManager::Delete(LYRBaseUnknown* dispatcher, LYRBaseUnknown* object, int dimension) {
  if (!_reps[dimension].count(object)) return false;
  LYRHandle<LYRRep> rep = GetRep(object, dimension);
  const LYRRep* const top = dispatcher == object ? nullptr : GetRep(dispatcher, dimension);
  if (rep && (top || dispatcher == object)) {
    // A direct child of the dispatcher leaves only the dispatcher's list. Other sets below the dispatcher keep the child.
    const bool direct = top && rep->IsFather(top);
    // A copy, since RemoveChild may change the list of fathers during the loop.
    const std::vector<LYRRep*> fathers = rep->_fathers;
    for (LYRRep* father : fathers)
      if (direct ? father == top : !top || father->IsBelow(top)) father->RemoveChild(rep.Get());
  }
  if (dispatcher == object) Detach([&](const Attachment& a) { return a.dimension == dimension && a.path.GetLeaf() == object; });
  Forget(std::move(rep));
  return true;
}

bool LYRVisManager::Modify(LYRBaseUnknown* object, int dimension) {
  if (!_reps[dimension].count(object)) return false;
  const LYRHandle<LYRIGeoVisu> visu = GetVisu(object, dimension);
  if (!visu) return false;
  LYRHandle<LYRRep> old = GetRep(object, dimension);
  // Build writes the entry only if it gets a representation. Null until then keeps the object
  // known when nothing comes of it.
  _reps[dimension][object] = nullptr;
  const LYRHandle<LYRRep> fresh = Build(object, dimension, *visu.Get());
  if (old && fresh) {  // colours and depth that were set on the old representation outlast a change of the object
    fresh->_attributes = old->_attributes;
    fresh->_in3DBackground = old->_in3DBackground;
  }
  if (old) {
    const std::vector<LYRRep*> fathers = old->_fathers;
    for (LYRRep* father : fathers) father->ReplaceChild(old.Get(), fresh.Get());
  }
  // The views get the new representation in the place of the old one.
  for (Attachment& a : _attachments)
    if (a.dimension == dimension && a.path.GetLeaf() == object) Put(a, fresh);
  if (!fresh && !IsAttached(object, dimension)) _reps[dimension].erase(object);
  // Comes last: by now fathers and views have been given the new representation, and Forget would
  // return at once if they still used the old one.
  Forget(std::move(old));
  return true;
}

bool LYRVisManager::HandOn(LYRBaseUnknown* dispatcher, LYRNotification& event, int dimension) {
  if (!_reps[dimension].count(dispatcher)) return false;
  const LYRHandle<LYRIGeoVisu> visu = GetVisu(dispatcher, dimension);
  if (!visu) return false;
  visu->HandleModelNotification(&event);
  // Follows the visu's own handling, which has had its chance to take the child out; Forget does
  // nothing while a view or father still uses it.
  if (auto* remove = LYRSysDynamicCast<LYRModifyRemoveRep>(&event); remove && remove->GetDataToRemove())
    Forget(GetRep(remove->GetDataToRemove()->GetImpl(0), dimension));
  return true;
}
