/*
 * Clears and searches a collection through its interface alone.
 */
#include "LYRSYPCollections.h"

HRESULT LYRSYPCollection_helper::Clear(LYRISYPCollection* collection) {
  HRESULT result = S_OK;
  // Backwards, since a removal may shift the elements behind it. A failed Remove does not stop the
  // loop; the last failure is returned.
  for (int i = collection->GetCount() - 1; i >= 0; --i) {
    const HRESULT rc = collection->Remove(collection->GetAt(i));
    if (FAILED(rc)) result = rc;
  }
  return result;
}

int LYRSYPCollection_helper::Contains(LYRISYPCollection* collection, const LYRBaseUnknown_var& element) {
  for (int i = 0, count = collection->GetCount(); i < count; ++i) {
    if (collection->GetAt(i) == element) return 1;
  }
  return 0;
}
