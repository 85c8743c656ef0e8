#pragma once

#include <memory>

#include "LYRBase.h"
#include "LYRCommand.h"
#include "LYRDlgNotifications.h"
#include "LYRDlgValues.h"

class LYRDlgContextualMenu;
class LYRDlgWindow;
struct LYRDialogData;

// In pixels. Boxes, panels, floating toolbars and the main window have their place on the screen, all others in their parent.
struct LYRDlgRect {
  int x, y, width, height;
  bool operator==(const LYRDlgRect& other) const = default;
};

// A widget: a background command that has a Qt object. GetVisibility, GetSensitivity and GetTitle answer what was set last, not
// what shows on the screen. The parent holds the widget on screen and ends it; the father is its place in the command tree.
// At first both are the same. Styles are sums of bits; see LYRDlgValues.h.
class LYRDialog : public LYRCommand {
  LYR_CLASS(LYRDialog)
 public:
  LYRDialog* GetParentDialog() const;
  LYRDlgWindow* GetFatherWindow() const;  // the window that it stands in, never an LYRDlgDecorator; a window answers itself
  int GetChildCount() const;
  LYRDialog* GetChild(int number) const;  // from 0, in the order in which they came; null outside
  // Moves the widget, with its children, to another parent; the father stays. Null: the widget leaves the screen, but still ends
  // with the former parent.
  void Reparent(LYRDialog* newParentOrNull);

  virtual void SetVisibility(int visibility);      // LYRDlgShown or LYRDlgHidden
  int GetVisibility() const;                       // as asked
  void SetSensitivity(unsigned long sensitivity);  // LYRDlgSensitive or LYRDlgInsensitive
  int GetSensitivity() const;

  void SetTitle(const LYRUnicodeString& title);  // without it, the text name + ".Title" of its window's catalogs shows
  const LYRUnicodeString& GetTitle() const;      // what SetTitle was given; empty before
  void SetMnemonic(LYRUnicodeChar character);
  void SetAcceleratorString(const LYRUnicodeString& keys);  // shows in a menu entry only; binds no keys
  void RemoveAccelerator();
  void SetIconName(const LYRString& normal, const LYRString& pressed = "", const LYRString& focused = "");
  void SetHelp(const LYRUnicodeString& text);            // in the status bar while the pointer is on the widget
  void SetShortHelp(const LYRUnicodeString& text);       // tooltip; empty: none
  void SetLongHelp(const LYRUnicodeString& text);        // shows when the user clicks the widget in help mode
  void SetLongHelpId(const LYRUnicodeString& id);        // sent with ContextHelp, in place of showing the long help
  void SetPowerInputHelp(const LYRUnicodeString& text);  // second line of the tooltip

  // Width or height -1: the natural size. The grid of a parent ignores a size that is smaller than the natural one.
  void SetRectDimensions(const LYRDlgRect& rect);
  void SetRectPosition(int x, int y);
  LYRDlgRect GetRectDimensions() const;  // place and size now; also correct before the widget shows for the first time

  // Placing children. Lines are the borders between the cells of a grid: a child from line 0 to line 2 covers cells 0 and 1.
  // Children that nobody placed follow each other in the default orientation.
  void SetDefaultOrientation(int orientation);           // LYRDlgBesideEachOther, or 0: one under the other
  void Attach4Sides(LYRDialog* child);                   // child fills this widget
  void AttachUnder(LYRDialog* child, LYRDialog* above);  // child stands directly below `above`; construct `above` before child
  // Put one edge of the child on a line between columns, or between rows.
  void SetHorizontalAttachment(int line, int side, LYRDialog* child);  // side 1: the left edge, 4: the right one
  void SetVerticalAttachment(int line, int side, LYRDialog* child);    // side 1: the upper edge, 4: the lower one
  // Places this widget in the grid of its parent. Justification: LYRDlgNaturalSize, or 0 to fill the cells.
  void SetGridConstraints(int row, int column, int columnSpan, int rowSpan, int justification);
  void SetGridRowResizable(int row, int on);
  void SetGridColumnResizable(int column, int on);

  virtual LYRDlgContextualMenu* GetContextualMenu();  // the attached one, or null; a viewer makes one when asked
  void SetContextualMenu(LYRDlgContextualMenu* menu);
  void SetUserData(void* data);
  void* GetUserData() const;
  void* GetWindowHandle() const;  // native handle of the top-level window around it; null without a display

  // Catalogs with the texts of a window and of the widgets in it. First those of AddResourcePath are searched, then those that
  // GetResourceFilename answers for level 0, 1 and so on, until it answers null. The base has one, "Dialog".
  virtual const char* GetResourceFilename(int level);
  LYRString GetResourceIdentifier() const;  // the identifier that AddResourcePath was given last, else the name
  // Keys in the catalog: identifier + ".Title" for the title of a window; for a widget in the window, its name + ".Title".
  void AddResourcePath(const LYRString& catalog, const LYRString& identifier);
  HRESULT GetResourceValueFromKey(const char* key, LYRUnicodeString& value);  // E_FAIL: in no catalog, value unchanged

  int LogicalDeath() override;

  LYR_EVENT(ShownOrHidden)  // like Visibility, for subscribers that are no commands; not sent when a menu opens or closes
  LYR_SENDS(Visibility)
  LYR_SENDS(DragButton)  // only with the style LYRDlgDraggable; the handler calls LYRInteractiveApplication::StartDrag
  LYR_SENDS(EndDrop)
  LYR_SENDS(CancelDrag)
  LYR_SENDS(DragEnter)
  LYR_SENDS(DragOver)
  LYR_SENDS(DragLeave)
  LYR_SENDS(Drop)  // only if a handler of DragEnter or DragOver has called LYRInteractiveApplication::SetDropEffect

 protected:
  LYRDialog(LYRCommand* parent, const LYRString& name, LYRDlgStyle style);
  ~LYRDialog() override;

 private:
  void LeaveScreen();

  friend struct LYRDialogData;
  std::unique_ptr<LYRDialogData> _data;  // LYRDlgFaceQt.h
};

struct LYRDialogProtected {
  static void Deletion(LYRDialog* dialog);  // ends it at once, as LYRCommandDeletion does; null: nothing
};
