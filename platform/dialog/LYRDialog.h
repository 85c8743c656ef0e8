#pragma once

#include <memory>

#include "LYRBase.h"
#include "LYRCommand.h"
#include "LYRDlgNotifications.h"
#include "LYRDlgValues.h"

class LYRDlgContextualMenu;
class LYRDlgWindow;
struct LYRDialogData;

struct LYRDlgRect {
  int x, y, width, height;
  bool operator==(const LYRDlgRect& other) const = default;
};

// A widget: a command of mode 3 that has a Qt object. It keeps the state that callers asked for and answers from there, never
// from Qt. The parent holds it on screen and ends it; the father is its place in the command tree. At first both are the same.
class LYRDialog : public LYRCommand {
  LYR_CLASS(LYRDialog)
 public:
  LYRDialog* GetParentDialog() const;
  LYRDlgWindow* GetFatherWindow() const;  // nearest window on screen; a window answers itself, decorators are passed over
  int GetChildCount() const;
  LYRDialog* GetChild(int number) const;      // from 0, in order of creation; null outside
  void Reparent(LYRDialog* newParentOrNull);  // keeps children, subscriptions, weak references, asked state and father

  virtual void SetVisibility(int visibility);
  int GetVisibility() const;  // as asked
  void SetSensitivity(unsigned long sensitivity);
  int GetSensitivity() const;

  void SetTitle(const LYRUnicodeString& title);  // not called: the text name + ".Title" from the catalogs of its window
  const LYRUnicodeString& GetTitle() const;      // what SetTitle was given; empty before
  void SetMnemonic(LYRUnicodeChar character);
  void SetAcceleratorString(const LYRUnicodeString& keys);  // shown, not bound
  void RemoveAccelerator();
  void SetIconName(const LYRString& normal, const LYRString& pressed = "", const LYRString& focused = "");
  void SetHelp(const LYRUnicodeString& text);       // in the status bar while the pointer is on it
  void SetShortHelp(const LYRUnicodeString& text);  // tooltip; empty: none
  void SetLongHelp(const LYRUnicodeString& text);   // help mode
  void SetLongHelpId(const LYRUnicodeString& id);
  void SetPowerInputHelp(const LYRUnicodeString& text);  // second line of the tooltip

  void SetRectDimensions(const LYRDlgRect& rect);  // width or height -1: natural
  void SetRectPosition(int x, int y);
  LYRDlgRect GetRectDimensions() const;  // right before the first showing too

  // Placing children. Lines are the borders between the cells of a grid: a child from line 0 to line 2 covers cells 0 and 1.
  // Children that nobody placed follow each other in the default orientation.
  void SetDefaultOrientation(int orientation);                         // LYRDlgBesideEachOther, or 0: one under the other
  void Attach4Sides(LYRDialog* child);                                 // fills this
  void AttachUnder(LYRDialog* child, LYRDialog* above);                // moves it directly below that one
  void SetHorizontalAttachment(int line, int side, LYRDialog* child);  // side 1: its left edge is on that line; 4: its right edge
  void SetVerticalAttachment(int line, int side, LYRDialog* child);    // 1 upper edge, 4 lower edge
  // Of this widget in its parent. Justification: LYRDlgNaturalSize, or 0 to fill the cell.
  void SetGridConstraints(int row, int column, int columnSpan, int rowSpan, int justification);
  void SetGridRowResizable(int row, int on);
  void SetGridColumnResizable(int column, int on);

  virtual LYRDlgContextualMenu* GetContextualMenu();  // the attached one, or null; a viewer makes one when asked
  void SetContextualMenu(LYRDlgContextualMenu* menu);
  void SetUserData(void* data);
  void* GetUserData() const;
  void* GetWindowHandle() const;  // native handle; null without a display

  virtual const char* GetResourceFilename(int level);  // catalogs of its texts, own first; null ends the walk
  LYRString GetResourceIdentifier() const;             // given by AddResourcePath, else the name
  void AddResourcePath(const LYRString& catalog, const LYRString& identifier);  // asked before the others
  HRESULT GetResourceValueFromKey(const char* key, LYRUnicodeString& value);    // missing in all of them: E_FAIL, value unchanged

  int LogicalDeath() override;

  LYR_EVENT(ShownOrHidden)  // as the notification Visibility, which only commands hear
  LYR_SENDS(Visibility)
  LYR_SENDS(DragButton)
  LYR_SENDS(EndDrop)
  LYR_SENDS(CancelDrag)
  LYR_SENDS(DragEnter)
  LYR_SENDS(DragOver)
  LYR_SENDS(DragLeave)
  LYR_SENDS(Drop)

 protected:
  LYRDialog(LYRCommand* parent, const LYRString& name, LYRDlgStyle style);
  ~LYRDialog() override;

 private:
  void LeaveScreen();

  friend struct LYRDialogData;
  std::unique_ptr<LYRDialogData> _data;  // LYRDlgQt.h
};

struct LYRDialogProtected {
  static void Deletion(LYRDialog* dialog);  // at once, as LYRCommandDeletion; null: nothing
};
