#pragma once

#include "LYRCmdContainer.h"

class LYRICAfrMenuEntryPoint;

// A menu of the newer bars. With the RegisteredFlag it is filled from the files of its name (LYRMenuFiles), and by the code
// behind them: what answers LYRICAfrMenuEntryPoint under the name of a file.
class LYRCAfrMenu : public LYRCmdContainer {
  LYR_CLASS(LYRCAfrMenu)
 public:
  LYRCAfrMenu();
  LYRCAfrMenu(LYRCAfrMenu& source);

  LYR_EVENT(MenuDeployed)  // it has been opened

  static void LoadMenuHeader();  // makes the headers of all menu files in the current table

  // An element completes the one that has its name already. Refuses needless separators. A component stands behind the entries,
  // and shows while the menu is open.
  HRESULT AddChildElement(LYRAfrModelBase* element) override;
  LYRAfrModelBase* GetFirstChildElement() const override;
  LYRAfrModelBase* GetChildElement(const LYRString& name) const override;  // an entry or a component
  LYRAfrModelBase* GetFirstComponent() const { return LYRAfrModelBase::GetFirstChildElement(); }
  HRESULT RemoveAll();                       // called by the code behind a file: only what came from that file
  bool UseNewMenuInfra() const;              // there are files for it
  LYRAfrModelBase* GetSelectedItem() const;  // while ItemSelected is announced

  bool GetUsefulFlag();  // worth a place in a bar: it holds something, starts a command, or is filled when it opens
  const LYRUnicodeString& GetLongTooltip() const { return _longTooltip; }
  void SetLongTooltip(const LYRUnicodeString& text);
  const unsigned char& GetEnableFlag() const { return _enabled; }  // these two: of the command that it stands for
  void SetEnableFlag(const unsigned char& available);
  const unsigned char& GetActivatedFlag() const { return _activated; }
  void SetActivatedFlag(const unsigned char& running);

  const unsigned char& GetContentVisibleFlag() const { return _contentVisible; }
  void SetContentVisibleFlag(unsigned char visible, unsigned char notify);

  void OnOpen() override;
  void OnClose() override;
  void OnOwnCommand(LYRBaseUnknown* senderOrNull = nullptr);  // the one that it stands for has been started
  void BeginDump() { OnOpen(); }                              // the code behind the files fills it before it is written
  void EndDump(long) { OnClose(); }

  LYRCmdAccess* Clone(int onlyThis) override;
  LYRCommand* GenericRepCreation(LYRCommand* parentView) override;
  void GenericRepDeletion() override;
  LYRCmdRep* CreateCtxMenuRep(LYRDialog* parent) override;

 private:
  friend struct LYRCAfrMenuSYPMembers;
  void Init();
  LYRCmdAccess* GetLastChild() const;
  HRESULT AddComponent(LYRAfrModelBase* component);
  template <class Chosen>
  void RemoveComponents(Chosen&& isChosen);
  void TakeOut(LYRAfrModelBase* child) override;
  bool IsRemovable(LYRAfrModelBase& element) const;
  bool HasSomethingToSeparate() const;
  void RemoveWithoutCommand();
  void Order(const std::vector<LYRString>& names);
  LYRCAfrMenu* GetOriginalMenu() { return static_cast<LYRCAfrMenu*>(GetOriginal()); }
  bool Open();  // false: its controller keeps it closed
  bool Agrees(const char* action, LYRBaseUnknown* senderOrNull = nullptr);
  void CloseWithItem(LYRCallbackEvent, void*, LYRNotification* args, void*, LYRCallback);

  // For events of an add-on's view.
  void HandleEventMenuDeployed(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { OnOpen(); }
  void HandleEventMenuHidden(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { OnClose(); }
  void HandleEventItemSelected(LYRCallbackEvent, void*, LYRNotification* args, void*, LYRCallback);
  void HandleEventSelectText(LYRCallbackEvent, void* sender, LYRNotification*, void*, LYRCallback);
  void HandleEventTextActivated(LYRCallbackEvent, void* sender, LYRNotification*, void*, LYRCallback);
  void HandleActionEvent(LYRCallbackEvent, void* sender, LYRNotification*, void*, LYRCallback);

  template <class F>
  void CallEntryPoints(F&& call);

  LYRUnicodeString _loadingFile;     // its name while it is loaded or called
  LYRWeak<LYRNotification> _choice;  // lives as long as it is announced
  LYRUnicodeString _longTooltip;
  unsigned char _contentVisible = 0, _enabled = 1, _activated = 0;
  bool _initialised = false;
  bool _filledWhenOpened = false;
};
