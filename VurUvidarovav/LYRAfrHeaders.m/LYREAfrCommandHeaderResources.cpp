/*
 * Keeps the named resources of a header in a map and passes them to views through one shared data
 * block. A changed value goes straight into the block that the views have, while an added resource
 * only marks the block as stale until UpdateResourceViews or Show asks for a new one. Show moves a
 * view from one header to the next, and the list of attached views is weak, so it keeps no view
 * alive.
 */
#include "LYREAfrCommandHeaderResources.h"

#include "LYRAfrModelView.h"
#include "LYRChecks.h"
#include "LYRCommandHeader.h"

LYR_DEFINE_EXTENSION(LYREAfrCommandHeaderResources, LYRIAfrCommandHeaderResources, "LYRCommandHeader")
LYR_ADAPTER(LYRIAfrCommandHeaderResources, LYREAfrCommandHeaderResources)

LYREAfrCommandHeaderResources* LYREAfrCommandHeaderResources::GetExtensionHeaderResources(LYRCommandHeader* header) {
  const LYRIAfrCommandHeaderResources_var resources = header;
  return resources ? LYRSysDynamicCast<LYREAfrCommandHeaderResources>(resources->GetImpl(1)) : nullptr;
}

void LYREAfrCommandHeaderResources::Show(LYRCommandHeader* headerOrNull, LYRAfrModelView* view, LYRCommandHeader* formerOrNull) {
  // The former header goes first: DetachView empties properties by name, and would wipe the new
  // header's values of the same names if it came later.
  if (formerOrNull) GetExtensionHeaderResources(formerOrNull)->DetachView(view);
  if (!headerOrNull) return;
  LYREAfrCommandHeaderResources* resources = GetExtensionHeaderResources(headerOrNull);
  if (headerOrNull->HasResources()) view->SetExtraDataBlock(resources->CreateHeaderDataBlock().Get(), "");
  resources->AttachView(view);  // the first resource may come later
}

HRESULT LYREAfrCommandHeaderResources::AddResource(const LYRUnicodeString& name, const LYRUnicodeString& type,
                                                   const LYRBaseUnknown_var& value) {
  // try_emplace leaves an existing entry as it is, so a duplicate name changes neither type nor
  // value.
  if (!_resources.try_emplace(name, Resource{type, value}).second) return E_FAIL;
  // Example: A is added and shown, then B is added. The block has only A, so it is stale. If no
  // block exists yet, the first one takes both from the map and nothing is stale.
  _isStale = bool(_block);
  static_cast<LYRCommandHeader*>(GetImpl())->SetHasResources();
  return S_OK;
}

HRESULT LYREAfrCommandHeaderResources::SetResourceValue(const LYRUnicodeString& name, const LYRBaseUnknown_var& value) {
  const auto found = _resources.find(name);
  if (found == _resources.end() || found->second.value == value) return E_FAIL;
  // Map and block must change together: the map feeds later blocks, the block feeds the views of
  // today.
  found->second.value = value;
  if (_block) _block->SetProperty(LYRString(name).CastToCharPtr(), value);
  return S_OK;
}

LYRBaseUnknown_var LYREAfrCommandHeaderResources::GetResourceValue(const LYRUnicodeString& name) {
  const auto found = _resources.find(name);
  return found == _resources.end() ? LYRBaseUnknown_var() : found->second.value;
}

// Resources without a value are in the block, too, so that views follow them.
LYRHandle<LYRSYPDataBlock> LYREAfrCommandHeaderResources::CreateHeaderDataBlock() {
  if (_block && !_isStale) return _block;
  _block = LYRNew<LYRSYPDataBlock>();
  _isStale = false;
  for (const auto& [name, resource] : _resources) _block->SetProperty(LYRString(name).CastToCharPtr(), resource.value);
  return _block;
}

void LYREAfrCommandHeaderResources::AttachView(LYRAfrModelView* view) {
  if (!LYR_CHECK(view, "ipModelView")) return;
  // Each change of workbench makes new views: those that have ended go, too.
  std::erase_if(_views, [view](const auto& attached) { return !attached || attached.Get() == view; });
  // The same view was erased above, so attaching it twice still leaves one entry.
  _views.push_back(view);
}

void LYREAfrCommandHeaderResources::DetachView(LYRAfrModelView* view) {
  std::erase(_views, LYRWeak<LYRAfrModelView>(view));
  for (const auto& [name, resource] : _resources) {
    const LYRString property(name);
    // The link goes before the property is emptied, or a later change of the block could fill it
    // again.
    LYRSYP::Disconnect(_block.Get(), property.CastToCharPtr(), view, property.CastToCharPtr());
    // The next header may have none of that name: no text, or no picture.
    if (FAILED(LYRSYP::Set(view, property.CastToCharPtr(), LYRUnicodeString())))
      LYRSYP::SetValue(view, property.CastToCharPtr(), nullptr);
  }
}

void LYREAfrCommandHeaderResources::UpdateResourceViews() {
  // A missing block counts as out of date, too: views may have been attached before the first
  // resource came.
  if (_block && !_isStale) return;
  const LYRHandle<LYRSYPDataBlock> block = CreateHeaderDataBlock();
  // Loops over a copy, so that a view attached or detached during the call cannot invalidate the
  // iteration.
  for (const LYRWeak<LYRAfrModelView>& view : std::vector(_views))
    if (view) view.Get()->SetExtraDataBlock(block.Get(), "");
}

void LYREAfrCommandHeaderResources::Copy(const LYREAfrCommandHeaderResources* other) {
  if (!LYR_CHECK(other, "ipCmdHdrRscCopy") || other == this) return;
  // Only the resources are taken over. The attached views remain those of this object, and the
  // other's block is not shared, so later changes to one header do not reach the views of the
  // other.
  _resources = other->_resources;
  _block = nullptr;  // made when a view asks
  _isStale = false;
  if (HasNewResources()) static_cast<LYRCommandHeader*>(GetImpl())->SetHasResources();
}
