/*
 * Links a context to its editor by a weak reference, so GetEditor gives null once the editor is
 * gone. The destructor announces DestroyEvent to listeners that still refer to the context.
 */
#include "LYREditingContext.h"

#include "LYRFrmEditor.h"

LYR_DEFINE_CLASS(LYREditingContext, LYREventSubscriber)
LYR_DEFINE_EVENT(LYREditingContext, DestroyEvent)

LYREditingContext::LYREditingContext(LYRFrmEditor* editorOrNull) : _editor(editorOrNull) {}
LYREditingContext::~LYREditingContext() { Announce(DestroyEvent()); }
LYRFrmEditor* LYREditingContext::GetEditor() const { return _editor.Get(); }

const LYRString& LYREditingContext::GetCurrentWorkshop() const {
  static const LYRString none;
  return none;
}
const LYRString& LYREditingContext::GetCurrentWorkbench() const { return GetCurrentWorkshop(); }
