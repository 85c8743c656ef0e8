#pragma once

#include <map>
#include <vector>

#include "LYRAfrHeaderInterfaces.h"
#include "LYRSYP.h"

class LYRAfrModelView;
class LYRCommandHeader;

// Named values that a header's views show beside its title and icon. Each header has one object of this class: ask
// the header for LYRIAfrCommandHeaderResources. A clone of the header begins with the same values.
class LYREAfrCommandHeaderResources : public LYRIAfrCommandHeaderResources {
  LYR_CLASS(LYREAfrCommandHeaderResources)
 public:
  static LYREAfrCommandHeaderResources* GetExtensionHeaderResources(LYRCommandHeader* header);  // null only for null
  // Lets the view show the resources of the header and follow their changes.
  // formerOrNull: the header that the view showed before.
  static void Show(LYRCommandHeader* headerOrNull, LYRAfrModelView* view, LYRCommandHeader* formerOrNull = nullptr);

  // E_FAIL: there is one of that name.
  HRESULT AddResource(const LYRUnicodeString& name, const LYRUnicodeString& type, const LYRBaseUnknown_var& value) override;
  // E_FAIL: there is none, or it has this value already.
  HRESULT SetResourceValue(const LYRUnicodeString& name, const LYRBaseUnknown_var& value) override;
  LYRBaseUnknown_var GetResourceValue(const LYRUnicodeString& name) override;
  void UpdateResourceViews() override;                         // gives the attached views the resources that were added since
  void AttachView(LYRAfrModelView* view);                      // lets UpdateResourceViews reach the view; called by Show
  void DetachView(LYRAfrModelView* view);                      // also empties what the view shows of the resources
  LYRHandle<LYRSYPDataBlock> CreateHeaderDataBlock();          // one block for all views; a new one after AddResource
  int HasNewResources() const { return !_resources.empty(); }  // 1: there are resources, new or not
  void Copy(const LYREAfrCommandHeaderResources* other);

 private:
  struct Resource {
    LYRUnicodeString type;
    LYRBaseUnknown_var value;
  };
  std::map<LYRUnicodeString, Resource> _resources;
  LYRHandle<LYRSYPDataBlock> _block;
  bool _isStale = false;  // the block lacks resources
  std::vector<LYRWeak<LYRAfrModelView>> _views;
};
