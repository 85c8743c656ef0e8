#pragma once

#include <functional>
#include <optional>
#include <unordered_map>

#include "LYRApplicationFrame.h"
#include "LYRCmdWorkshop.h"

class LYRAfrBottomToolbar;
class LYRAfrDialogDisplayManager;
class LYRFrmBarMenu;
class LYRFrmContext;
class LYRFrmEditor;
class LYRFrmPowerInput;
class LYRHeaderAttributes;

struct LYRAfrFrameGeometry {  // of the main window
  std::optional<int> x, y;    // empty: the desktop chooses the place
  int width = 900, height = 700;
  bool maximized = false;
};

// The letter of the application frame, and at the same time the global workshop "Global": its headers, menus and toolbars are
// those of the frame itself. The other workshops are its next siblings. The frame knows which workshop is current, and performs
// the change from one to another.
//
// To change the workshop, call SetCurrentWorkshop. Only LYRFrmContext calls SetCurrentWorkshopFromContext. `full` has the meaning
// that it has in LYRCmdContainer::ClearViews.
//
// LYRApplicationFrame explains the functions that it has as well.
class l_LYRApplicationFrame : public LYRCmdWorkshop {
  LYR_CLASS(l_LYRApplicationFrame)
 public:
  l_LYRApplicationFrame(LYRInteractiveApplication* application, const LYRString& name);

  static l_LYRApplicationFrame* GetFrame();  // null until the frame is made, and once the main window has ended
  static void ForgetFrame();                 // called by the main window as it ends
  static LYRCmdContainer* GetFrameMenu();    // the menu bar, or null
  void SetMenu(LYRCmdContainer* menuBar) override;
  void BuildConditionnedUIComponents();  // makes the main window and the frame's menus and toolbars
  void Destroy();

  // Windows
  void CreateMainWindow(LYRInteractiveApplication* application);
  LYRApplicationDocument* GetApplicationDocument() const;
  void SetMainWindow(LYRApplicationDocument* window);
  void SetMainMenu(LYRFrmBarMenu* menuBar);
  LYRDialog* GetMainWindow() const;
  LYRDialog* GetPermanentDialogArea() const;
  LYRDialog* GetViewer() const;
  void SetViewer(LYRDialog* viewer);
  LYRDlgFrame* GetViewerFrame() const;
  using LYRCmdWorkshop::SetVisibility;  // keeps SetVisibility(unsigned char) of LYRAfrModelBase
  void SetVisibility(int visibility);   // shows or hides the main window
  int ShowPalette(const LYRString& toolbar, int unused = 3);
  int HidePalette(const LYRString& toolbar);
  void ShowKeyboard() {}
  void HideKeyboard() {}
  int IsMessageLogVisible() const;
  void ToggleMessageLog();
  static void SetBusyCursor() { LYRApplicationFrame::SetBusyCursor(); }
  void SetMessage(LYRApplicationFrame::MessageType type, const LYRUnicodeString& text);
  LYRCallbackManager* GetDispatcher() { return GetCallbackManager(); }

  // Workshops
  LYRCmdWorkshop* GetCurrentWorkshop() const { return _currentWorkshop.Get(); }
  LYRString GetCurrentWorkshopName() const;
  void SetCurrentWorkshop(const LYRString& name);
  void SetCurrentWorkshop(LYRCmdWorkshop* workshopOrNull, int full);
  unsigned char SetCurrentWorkshopFromContext(const LYRString& name);  // 0: nothing had to be done
  void SetCurrentWorkshopFromContext(LYRCmdWorkshop* workshopOrNull, int full);
  LYRCmdWorkshop* GetFirstWorkshop() const { return NextWorkshop(this); }  // behind the global one
  LYRCmdWorkshop* GetStartWorkshop();  // what GetFirstWorkshop answered when this was first called. The frame does not use it
  static LYRCmdWorkshop* GetWorkshop(LYRCmdWorkshop* first, const LYRString& name);
  static LYRCmdWorkshop* NextWorkshop(const LYRCmdWorkshop* workshop);
  // Adds all workbenches that the workshop can have, as placeholders: see LYRCmdWorkbenchLoader.
  void GetConfigurations(const LYRString& workshopName, const LYRString& workbenchInterface, LYRCmdWorkshop* workshop);
  LYRCmdWorkshop* ReloadWorkshop(LYRCmdWorkshop* workshop);  // builds a new one in its place; null: the old one stays

  // Reps: the widgets that show the menus and toolbars of the frame and, unless it is null, of the workshop
  void CreateReps(LYRCmdWorkshop* workshopOrNull);  // if there are reps already, call DestroyReps first
  void DestroyReps(LYRCmdWorkshop* workshopOrNull, int full);
  void TakeToolbars(LYRCmdWorkbench& owner);              // in the new look: copies the owner's toolbars into the action bar
  LYRAfrDialogDisplayManager* GetDisplayManager() const;  // null in the classic look
  void ExpectMissingReps() { _allRepsExist = false; }     // tells CreateMissingReps that reps are missing
  void CreateMissingReps();                               // makes all reps anew, when some are missing
  static void PrimarySecondaryCommandsCheck(LYRCmdAccess* access);  // puts entries of a weight below 1 behind the others
  // These write into the statistics which workbench is used, and for how long.
  void StartWorkbenchRecord(LYRCmdWorkshop* workshop);
  void EndWorkbenchRecord();

  // Load the add-ins that answer the interface and that the catalogs admit. GetAddins adds them to the workshop or workbench,
  // whose name is `name`. If both are null, it only makes the command headers of the add-ins. These are the add-ins of the
  // current workshop if `name` is its name, else those of the current workbench.
  void GetAddins(const LYRString& name, const LYRString& addinInterface, LYRCmdWorkshop* workshop, LYRCmdWorkbench* workbench);
  void GetAddinsHeaders(const LYRString& addinInterface, const LYRString& workshop, const LYRString& workbench);
  void GetAddinsToobars(const LYRString& addinInterface, LYRCmdContainer* container);  // no headers. The frame does not use it
  void LoadSignatureMenu();                                                            // the top bar, from its file
  // Add-ons can add commands and, in the classic look, buttons to a toolbar of the frame (LYRIAfrStatusBarAddin).
  void GetStatusBarAddinHeaders();
  void GetStatusBarAddinsToobarComponents();
  void LoadRAZToolbarAddins();  // calls GetStatusBarAddinHeaders and, in the classic look, GetStatusBarAddinsToobarComponents
  void ReloadTopBarMenusAndAppsPanelHeaders() {}
  LYRAfrBottomToolbar* GetSignatureBar() const;  // null in the classic look

  // Aliases of accesses. UpdateTables reads the alias of accessName from the catalog GetAccessUnderConstruction() + "Alias",
  // where its key is accessName + ".Access". GetAliasId and GetNameId know only what was read. E_FAIL: no alias.
  HRESULT UpdateTables(const LYRString& accessName);
  HRESULT GetAliasId(const LYRString& name, LYRString& alias) const;
  HRESULT GetNameId(const LYRString& alias, LYRString& name) const;

  // Headers that an administrator forbids: see LYRAfrForbiddenHeaders
  bool IsAdminForbiddenHeaders(const LYRString& headerId) const;
  void UpdateWksAdminForbiddenCommandHeaders(const LYRListValLYRString& ids);
  void UpdateWkbAdminForbiddenCommandHeaders(const LYRListValLYRString& ids);
  void _LoadForbiddenHeaders() override;
  void MergeAdminSettings() override;

  // For add-ons, to announce on the current LYRFrmLayout. LockTlbEvent disables the list in which the user shows and hides
  // toolbars (LYRCmdTlbRep), and UnlockTlbEvent enables it again. Nothing hears RestoreSectionsPositionFromCustomize.
  LYR_EVENT(LockTlbEvent)
  LYR_EVENT(UnlockTlbEvent)
  LYR_EVENT(RestoreSectionsPositionFromCustomize)

  // What the user has set
  void ReadPreferences();
  int SavePreferences();    // always 0
  int GetBalloons() const;  // 0: buttons have no tooltips
  void SetBalloons(int on);
  LYRCmdWorkshop* GetPreferences() const { return _preferences.Get(); }  // see LYRAfrUserToolbars; or null
  void SetPreferences(LYRCmdWorkshop* preferences) { _preferences = preferences; }
  void ForAllToolbars(const std::function<void(LYRCmdContainer&)>& visit);  // of all workshops and workbenches
  LYRHeaderAttributes* GetUserHeaders() const;                              // the records of LYRAfrUserCommands; or null
  void SetUserHeaders(LYRHeaderAttributes* records);

  // What is being built: see LYRAfrUnderConstruction.
  const LYRString& GetAccessUnderConstruction() const;
  void SetAccessUnderConstruction(const LYRString& name);
  const LYRString& GetWorkbenchUnderConstruction() const;
  void SetWorkbenchUnderConstruction(const LYRString& name);
  // Name of the application's catalog. A second catalog, of this name + "_GlobalConfig", turns off parts of the frame that the
  // application does not want.
  const LYRString& GetApplicationResourceFile() const { return _resourceFile; }
  void SetApplicationResourceFile(const LYRString& name) { _resourceFile = name; }
  int GetDisplayAlertsMode() const { return _displayAlerts; }
  void SetDisplayAlertsMode(int mode) { _displayAlerts = mode; }
  int IsAdvanced() const;                              // 1: the variable FRAMESOURCEDIR is set
  bool IsMenuEnabled() const { return _menuEnabled; }  // false: the catalogs of the application want no menu bar
  bool IsCurrentlyCustomizingByDnD() const { return _customizingByDnD; }
  void SetCurrentlyCustomizingByDnD(bool on) { _customizingByDnD = on; }
  bool IsCurrentlyDeactivatingOrDeletingWindowFlag() const { return _leavingWindow; }
  void SetCurrentlyDeactivatingOrDeletingWindowFlag(bool on) { _leavingWindow = on; }

 protected:
  ~l_LYRApplicationFrame() override;

 private:
  LYRCmdContainer* FindToolbar(const LYRString& name);
  bool IsCurrent(const LYRString& name) const;
  void Enter(const LYRString& name, LYRFrmEditor* editor);
  void DeclareHeadersAgain(LYRCmdWorkshop* workshop);
  LYRCmdWorkshop* BuildWorkshop(const LYRString& name);
  void GetProgConfigurations(const LYRString& workshopName, const LYRString& workbenchInterface, LYRCmdWorkshop* workshop);
  void TakePlace(LYRCmdWorkshop* workshop, LYRCmdWorkshop* former);
  static void LeaveWorkbench(const LYRCmdWorkshop& workshop);
  void CreateMenuReps(LYRCmdContainer* menuBar, LYRApplicationDocument* window);

  LYRInteractiveApplication* _application;
  LYRString _frameName, _resourceFile;
  LYRHandle<LYRFrmContext> _context;
  LYRWeak<LYRApplicationDocument> _mainWindow;
  LYRWeak<LYRFrmBarMenu> _mainMenu;
  LYRWeak<LYRCmdWorkshop> _currentWorkshop, _startWorkshop;
  LYRWeak<LYRFrmEditor> _editorOfLastSwitch;
  LYRHandle<LYRCmdWorkshop> _preferences;
  LYRHandle<LYRHeaderAttributes> _userHeaders;
  LYRHandle<LYRFrmPowerInput> _powerInput;
  LYRHandle<LYRAfrBottomToolbar> _topBar;
  LYRHandle<LYRAfrDialogDisplayManager> _displayManager;
  LYRAfrFrameGeometry _geometry;
  std::unordered_map<LYRString, LYRString> _aliases, _namesByAlias;
  int _uiClass = 1;
  int _displayAlerts = 1;
  int _workbenchRecord = -1;  // number of the record that is open in the statistics
  bool _isFrame = false;      // the first one made; its destructor ends the frame's singletons
  bool _menuEnabled = false;
  bool _statusToolbarShown = true;
  bool _customizingByDnD = false;
  bool _leavingWindow = false;
  bool _wasShown = false;  // false: the main window was never shown, so its place is not stored
  bool _allRepsExist = false;
  bool _ended = false;
};
