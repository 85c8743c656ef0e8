#pragma once
#include <vector>

#include "LYRAfrPathComponent.h"
#include "LYRCmdAccess.h"

class LYRCommandHeader;
class LYRPalette;

// An entry that holds others: a menu, a toolbar, a section of the action bar; workbenches and workshops derive from it.
class LYRCmdContainer : public LYRCmdAccess {
  LYR_CLASS(LYRCmdContainer)
 public:
  // Of a toolbar. UnDock: in a window of its own. CompassWest: beside the compass that an add-on brings.
  enum ComponentPosition { Top, Bottom, Left, Right, UnDock, CompassWest };

  explicit LYRCmdContainer(Persistence persistence = Code);
  LYRCmdContainer(const LYRString& name, Persistence persistence);
  LYRCmdContainer(LYRCmdContainer& source);  // without children, menus and LYRPalette

  LYR_EVENT(SetChildEvent)
  LYR_EVENT(StartTransaction)
  LYR_EVENT(StopTransaction)
  LYR_EVENT(ShowEvent)
  LYR_EVENT(HideEvent)
  LYR_EVENT(SetActiveEvent)  // SetActive(1) was called, also when it was active

  // AddChild puts the chain before the child named anchor, or else at the end. It answers 1 when the container has taken the
  // chain. It answers 0 when a child before that place has the same name as the chain's first access: then the chain stays yours.
  int AddChild(LYRCmdAccess* chain, const LYRString& anchor = "");
  void SetChild(LYRCmdAccess* first);  // the former chain is the caller's again
  LYRCmdAccess* GetChild() const override { return _child; }
  LYRCmdAccess* GetChild(const LYRString& name) const;
  LYRCmdAccess* GetChildByTitle(const LYRUnicodeString& title) const;
  int GetNumberOfChildren() const;
  // Takes out and releases the first child of that name. With a parentName, it looks among the children of that child.
  void RemoveChild(const LYRString& name, const LYRString& parentName = "");
  // likeThese and its siblings name a run of children, in their order. Releases that run, up to the first name that differs.
  void RemoveChild(const LYRCmdAccess* likeThese, const LYRString& parentName = "");
  void BeginTransaction() { Announce(StartTransaction()); }  // put around many changes: menus and bars follow once, at the end
  void EndTransaction() { Announce(StopTransaction()); }

  // These functions rearrange children. They reach menus and bars that show this container, but no copy of it: see GetOriginal.
  LYRCmdAccess* CutRun(LYRCmdAccess* first, LYRCmdAccess* last);      // takes out first to last; they are the caller's
  void InsertBefore(LYRCmdAccess* chain, LYRCmdAccess* placeOrNull);  // place null: at the end
  void InsertBehind(LYRCmdAccess* chain, LYRCmdAccess* placeOrNull);  // place null: in front
  void MoveBehind(LYRCmdAccess* child, LYRCmdAccess* placeOrNull);    // place null: to the front
  void Drop(LYRCmdAccess* child);                                     // takes it out and releases it
  void Replace(LYRCmdAccess* child, LYRCmdAccess* by);                // child is released

  // Copies the entries that only `other` has, each in front of the child that its GetAnchorName names. Containers of the same
  // name are merged in the same way. But if the one in `other` has the persistence User, a copy of it replaces the one here
  // (flag 1) or goes in front of it (flag 0).
  void Merge(LYRCmdContainer* other, int flag);

  LYRCmdAccess* Clone(int onlyThis) override;
  // The original that this copy follows, or itself. Bars and menus show copies of containers. The copy of an LYRCAfrMenu, or of a
  // container with the RegisteredFlag, follows its original until the user rearranges the copy. To add an entry to the original
  // and its copies, call AddElement of the original's LYRICAfrComponent: AddChild does not reach the copies.
  LYRCmdContainer* GetOriginal();
  void FilterPersistence(Persistence persistence, int keepOnly, int depth) override;
  void ParentChanged() override;
  void EditingContextChanged() override;
  void SetType(const LYRString& type) override { _type = type; }
  void SaveAsSource(FILE* file, LYRString& variable, int noNext) override;
  void SetFirstChildElement(LYRAfrModelBase* element) override;
  HRESULT AddChildElement(LYRAfrModelBase* element) override;

  // ID of a header for the container itself, in the bars of the new look. The container shows the helps of that header, and is
  // disabled while that header is unavailable. A click on the container also starts the header's command, if it has one.
  const LYRString& GetContainerCommand() const { return _containerCommand; }
  void SetContainerCommand(const LYRString& headerId);
  LYRCommandHeader* GetHeader();
  unsigned char GetValidCommandHeaderFlag() { return GetHeader() != nullptr; }

  LYRString GetIconName() override;  // its own, else from the catalogs
  LYRString GetIcon() { return GetIconName(); }
  LYRUnicodeString GetShortHelp();  // from the catalogs, else its tooltip
  void SetIcon(const LYRString& icon);
  const LYRAfrPathComponent& GetPathComponent() const { return _pathComponent; }  // for add-ons: the frame does not read it
  void SetPathComponent(const LYRAfrPathComponent& path);
  // 1: copies follow the container (see GetOriginal). If a file sets the flag, LYRCAfrGetComponent can find the container by its
  // name.
  const unsigned char& GetRegisteredFlag() const { return _registered; }
  void SetRegisteredFlag(const unsigned char& registered);  // only once, from 0
  void NoCusto() { _noCusto = true; }                       // the user cannot rearrange it
  int IsNoCusto() const { return _noCusto; }

  // Menus that a workshop, workbench or add-in has beside its toolbars: for the menu bar, and for the top bar of the new look.
  // SetMenu gets a container that holds these menus as its children, even if there is only one; so does SetSignatureBarMenu.
  // The setters take over the caller's reference and release the menu that was set before. Null: none, or it is gone.
  virtual LYRCmdContainer* GetMenu() const { return _menu.Get(); }
  virtual void SetMenu(LYRCmdContainer* menu);
  LYRCmdContainer* GetSignatureBarMenu() const { return _signatureBarMenu.Get(); }
  void SetSignatureBarMenu(LYRCmdContainer* menu);

  int GetSelect() const { return _select; }  // position of the child that a flyout shows on its button, from 1
  void SetSelect(int position, int notify);  // notify 1: the child sends LYRCmdStarter::SetSelectEvent
  const LYRCAfrEnum::ContainerState& GetState() const { return _state; }
  void SetState(const LYRCAfrEnum::ContainerState& state);
  unsigned char GetActive() const { return (_state & LYRCAfrEnum::Active) != LYRCAfrEnum::None; }
  void SetActive(unsigned char active);  // opens or closes a section of the action bar

  // Display. A classic toolbar shows in an LYRPalette; menus and the bars of the new look need none.
  LYRPalette* GetPalette() const;
  // Makes it a toolbar: with columns -1 a hidden one, else a visible one.
  virtual void AddView(int columns, ComponentPosition position);
  virtual void AddView(LYRPalette* palette);
  ComponentPosition GetPosition() const;
  void SetPosition(ComponentPosition position);
  int GetVisibility();  // 1: not hidden. Says nothing about a classic menu
  using LYRCmdAccess::SetVisibility;
  void SetVisibility(int visible);  // a toolbar that the user has shown or hidden himself stays so. Classic menus ignore it
  // The frame calls FillViews and ClearViews when it enters and leaves a workshop or workbench. parent: the main window.
  virtual int FillViews(LYRDialog* parent);  // 0: nothing was made
  virtual void ClearViews(int full);         // ends the toolbar, or with full 0 hides it if its buttons can be used again
  virtual int Show(LYRDialog* parent);       // also when the user has closed it
  virtual void Hide(int state);              // an LYRPalette::HiddenState
  virtual int IsDisplayed();                 // 0 hidden by the user or no toolbar, -1 HiddenByWorkbench, 2 HiddenBySystem, else 1
  int IsPrevDisplayed() const;               // the LYRPalette::HiddenState before HiddenBySystem: 0 means shown

  LYRCmdRep* CreateToolbarRep(LYRDialog* parent) override;
  void DestroyToolbarRep() override;
  LYRCmdRep* CreateMenuRep(LYRDialog* parent) override;
  void DestroyMenuRep() override;
  LYRCmdRep* CreateCtxMenuRep(LYRDialog* parent) override;
  void DestroyCtxMenuRep() override;
  virtual void OnOpen() {}   // the user opens it: the last moment to fill it. Classic menus call it only for an LYRCAfrMenu
  virtual void OnClose() {}  // the user closes it
  LYRString GetTypeBelow(LYRAfrModelBase* parentOrNull) override;
  LYRCommand* GenericRepCreation(LYRCommand* parentView) override;
  void GenericRepDeletion() override;

 protected:
  ~LYRCmdContainer() override;
  void CopyChildrenTo(LYRCmdContainer* copy);
  // Copies new children of the original, and drops copies of those that have gone. changed: a child to copy anew.
  void FollowOriginal(const LYRAfrModelBase* changedOrNull = nullptr);

 private:
  LYRCmdRep* CreateMenu(LYRDialog* parent, LYRAfrAccessRepTypeDef kind);
  void EndContainerRep(LYRAfrAccessRepTypeDef kind);
  LYRCmdAccess* GetPrevious(const LYRCmdAccess* childOrNull) const;  // null: the last child
  void Link(LYRCmdAccess* previousOrNull, LYRCmdAccess* next);
  LYRCmdContainer* GetScope(const LYRString& childOrEmpty);
  void ReplaceMenu(LYRWeak<LYRCmdContainer>& menu, LYRCmdContainer* by);
  void BeginToFollow(LYRCmdContainer& source);
  void OriginalCB(LYRCallbackEvent event, void* original, LYRNotification* args, void* clientData, LYRCallback id);

  struct Copied {
    LYRWeak<LYRCmdAccess> from, to;
  };
  LYRCmdAccess* _child = nullptr;
  LYRWeak<LYRCmdContainer> _original;
  std::vector<Copied> _copied;  // children, in their order
  LYRWeak<LYRPalette> _palette;
  LYRWeak<LYRCmdContainer> _menu, _signatureBarMenu;
  LYRString _containerCommand;
  LYRAfrPathComponent _pathComponent;
  LYRCAfrEnum::ContainerState _state = LYRCAfrEnum::None;
  int _select = 1;
  unsigned char _registered = 0;
  bool _noCusto = false, _iconLookedUp = false;
};
