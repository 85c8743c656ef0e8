/*
 * Holds the data of the current drag and hands it out by format. LYRSetDrag gathers data in a
 * waiting list, and LYRCloseDrag moves that list into the slot that LYRGetDrag reads. When the
 * drag comes from outside, LYRGetDrag instead takes text from the foreign data object and wraps
 * it. All of this lives in LYRModelState.
 */
#include "LYRDrag.h"

#include <cstring>

#include "LYRDataObject.h"
#include "LYRModelState.h"

LYR_DEFINE_CLASS(LYRTextTempo, LYRIText)
LYR_ADAPTER(LYRIText, LYRTextTempo)

HRESULT LYRTextTempo::SetText(const LYRString& text) {
  _text = text;
  return S_OK;
}
HRESULT LYRTextTempo::GetText(LYRString& text) {
  text = _text;
  return S_OK;
}

namespace {

LYRBaseUnknown* Find(const LYRModelState::DragDataList& list, const char* format) {
  for (const LYRModelState::DragData& item : list) {
    if (item.format == format) return item.data.Get();
  }
  return nullptr;
}

}  // namespace

// Clears the waiting list and the foreign drag but not the slot, which keeps its data until
// LYRCloseDrag replaces it.
void LYROpenDrag() {
  LYRModelState& state = LYRModelState::Get();
  state.opened.RemoveAll();
  state.foreign.RemoveAll();
  state.foreignDrag = nullptr;
  state.isTarget = false;
}

void LYRSetDrag(const char* format, LYRBaseUnknown* data) { LYRModelState::Get().opened.Append({format, data}); }

void LYRSetSystemDrag(LYRDataObject* data) {
  LYRModelState::Get().isTarget = true;
  LYRModelState::Get().foreignDrag = data;
}

void LYRCloseDrag(int) {
  LYRModelState& state = LYRModelState::Get();
  // After LYRSetSystemDrag a close only means that the drag has left the program, so the slot
  // stays. LYROpenDrag resets isTarget, so open and close in a row put an empty list into the
  // slot.
  if (!state.isTarget) {
    state.drag = state.opened;
    // It was made from the former slot, so the next LYRGetSystemDrag must build it again.
    state.systemDrag = nullptr;
  }
  LYROpenDrag();
}

LYRDataObject* LYRGetSystemDrag() {
  LYRModelState& state = LYRModelState::Get();
  if (!state.systemDrag) {
    state.systemDrag = LYRNew<LYRDataObject>();
    for (const LYRModelState::DragData& item : state.drag) {
      LYRString content;
      const LYRIText_var text = item.data;
      // Data that is no text, or fails to give it, is left out.
      if (text && SUCCEEDED(text->GetText(content))) state.systemDrag->SetData(item.format, content);
    }
  }
  return state.systemDrag.Get();
}

LYRBaseUnknown* LYRGetDrag(const char* format) {
  LYRModelState& state = LYRModelState::Get();
  // A source that died in the middle of its drag leaves data behind; it must not turn up in a drag from outside.
  const bool fromOutside = state.foreignDrag && state.foreignDrag.Get() != state.systemDrag.Get();
  if (!fromOutside) return Find(state.drag, format);

  LYRString content;
  if (!strcmp(format, CommandBindNativeFormat) || FAILED(state.foreignDrag->GetData(format, content))) return nullptr;
  // The list owns the wrapped text, so the pointer answered below lives until the next
  // LYROpenDrag, and asking again gives the same object.
  if (!Find(state.foreign, format)) {
    const auto text = LYRNew<LYRTextTempo>();
    text->SetText(content);
    state.foreign.Append({format, text});
  }
  return Find(state.foreign, format);
}

LYRString LYRGetDraggedCommand() {
  LYRString id;
  if (const LYRIText_var text = LYRGetDrag(CommandBindNativeFormat)) text->GetText(id);
  return id;
}
