#pragma once

#include <vector>

#include "LYRCommand.h"

class LYRCmdAccess;
class LYRCmdContainer;
class LYRCmdRep;
class LYRFrameDnDNotification;
class LYRPalette;

// Lets the user change a toolbar: while he customises, commands can be dropped on its buttons, and the buttons dragged elsewhere.
//
// A toolbar that he changes becomes his own (LYRCmdAccess::User). Until Restore, LYRCmdAccess::GetUnchanged answers the toolbar
// as it was before.
class LYRPaletteCustomiser : public LYRCommand {
  LYR_CLASS(LYRPaletteCustomiser)
 public:
  explicit LYRPaletteCustomiser(LYRPalette* toolbar);  // the toolbar owns it

  void SetDragDropMode(LYRCmdRep* button);
  void UnsetDragDropMode(LYRCmdRep* button);
  void SetDragDropMode();  // of all buttons
  void UnsetDragDropMode();
  void AnalyseDragStep(const LYRFrameDnDNotification& step);  // called when a button is dragged or double-clicked

  static bool Restore(LYRCmdContainer& toolbar);  // false: the user has not changed it
  // SetButtons and RemoveCommand are for toolbars that the user has changed: Restore cannot undo them in any other toolbar.
  // SetButtons puts copies of `buttons` in the place of those in the toolbar.
  static void SetButtons(LYRCmdContainer& toolbar, const std::vector<LYRHandle<LYRCmdAccess>>& buttons);
  // FindCommand answers the first button of the command, or null. RemoveCommand takes all of them out. Both look into the icon
  // boxes of the toolbar, too.
  static LYRCmdAccess* FindCommand(const LYRCmdContainer& toolbar, const LYRString& headerId);
  static void RemoveCommand(LYRCmdContainer& toolbar, const LYRString& headerId);
  static bool IsPlaceholder(LYRCmdAccess* buttonOrNull);  // true: "NoCmd", which keeps the place in an empty toolbar or icon box

 private:
  LYRCmdContainer* GetModel() const;
  void DragOverCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void DragLeaveCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void DropCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void Remove(LYRCmdAccess* button);

  const LYRWeak<LYRPalette> _toolbar;
};
