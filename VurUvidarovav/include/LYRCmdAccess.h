#pragma once
#include <cstdio>

#include "LYRAfrModelBase.h"

class LYRAccessCatalogs;
class LYRCmdRep;
class LYRDialog;

// An entry of a menu, a toolbar, a contextual menu or the action bar, and the node of the trees that describe them.
//
// An access owns its next sibling, and a container its first child. Functions that set such a link take over the caller's
// reference; what was linked before is not released, but the caller's again. Parent and representation are not owned.
class LYRCmdAccess : public LYRAfrModelBase {
  LYR_CLASS(LYRCmdAccess)
 public:
  enum Persistence { User, Default, Code };  // User: the user made or customised the entry. Default, Code: the program made it
  // The frame takes a local entry out of its menus and bars when the user leaves its workshop (Workshop) or workbench (Config).
  enum LocalMode { Workshop, Config };
  enum DumpMode { TraceClasses = 1, TraceAddresses, StandardOutput };
  enum LYRAfrAccessRepTypeDef { ToolbarRep, MenuRep, ContextMenuRep };

  explicit LYRCmdAccess(Persistence persistence = Code);
  // An alias becomes the name that it stands for. local only shows in dumps.
  LYRCmdAccess(const LYRString& name, Persistence persistence, int local = 0);
  LYRCmdAccess(LYRCmdAccess& source);  // without links and representation

  LYR_EVENT(DeleteEvent)
  LYR_EVENT(EditEvent)  // not sent by the frame
  LYR_EVENT(SetIconEvent)
  LYR_EVENT(SetMnemonicEvent)
  LYR_EVENT(SetNextEvent)    // on the access whose next sibling changed
  LYR_EVENT(UnsetNextEvent)  // on the sibling that is not next any more, before SetNextEvent
  LYR_EVENT(SetTitleEvent)
  LYR_EVENT(UnsetChildEvent)  // on the access that was its container's first child

  LYRCmdAccess* GetNext() const { return _next; }
  void SetNext(LYRCmdAccess* next);      // the former one is the caller's again
  LYRCmdAccess* GetNextVisible() const;  // passes over siblings of the same name: they show as one entry
  // The entry as it was before the user customised it: the next sibling, which has the same name. Null: he has not changed it, or
  // has made it himself.
  LYRCmdAccess* GetUnchanged() const;
  LYRCmdAccess* GetParent() const { return _parent; }
  void SetParent(LYRCmdAccess* parent);  // of the siblings that follow, too
  virtual LYRCmdAccess* GetChild() const { return nullptr; }
  // Copies the entry with all below it. onlyThis 0: also the siblings that follow. Menus and bars often show copies. A derived
  // class has to override Clone: without that, its copies are objects of the base class.
  virtual LYRCmdAccess* Clone(int onlyThis);
  virtual void ParentChanged() {}  // called when this access, or one above it, has got another parent
  // Called by LYRCmdWorkshop::SetEditingContext for all entries in the workshop's own toolbars, not in those of its workbenches.
  virtual void EditingContextChanged() {}
  bool IsFilteredOut(Persistence persistence, int keepOnly) const;  // keepOnly 0: it has this persistence; 1: it has another
  // Releases following siblings, and entries up to `depth` levels below, if IsFilteredOut is true for them.
  virtual void FilterPersistence(Persistence persistence, int keepOnly, int depth);

  using LYRAfrModelBase::SetName;
  // user 1, here and below: the user customises, so the persistence becomes User. notify 1: announces the change.
  void SetName(const LYRString& name, int user);
  // What the constructor got, perhaps an alias. Empty for a copy that Clone has made.
  const LYRString& GetOriginalName() const { return _constructionName; }
  LYRString GetAliasName() const;                     // the alias that stands for GetName(), else GetName()
  const LYRString& GetType() const { return _type; }  // "Starter", "Separator", "Toolbar" ...
  virtual void SetType(const LYRString& /*type*/) {}

  virtual const LYRUnicodeString& GetTitle();  // its own, else from the catalogs, else its name
  virtual void SetTitle(const LYRUnicodeString& title, int user = 0);
  int HasTitle() const { return _hasTitle; }  // of its own, or found by GetTitle in the catalogs
  void UnsetTitle(int notify, int user);
  virtual LYRString GetIconName() { return _iconName; }
  virtual void SetIconName(const LYRString& icon, int user = 0);
  void UnsetIconName(int notify, int user);
  LYRUnicodeChar GetMnemonic();  // its own, else from the catalogs; 0: none
  void SetMnemonic(LYRUnicodeChar mnemonic, int user = 0);
  void UnsetMnemonic(int notify, int user);
  const LYRString& GetCustomerName() const;  // key of its texts and icons; its name, when none was given
  void SetCustomerName(const LYRString& name) { _customerName = name; }
  void UnsetCustomerName() { _customerName = ""; }
  const LYRString& GetRepresentationType() override;  // "": a classic toolbar or menu entry

  // The sibling before which a merge puts the entry.
  const LYRString& GetAnchorName() const { return _anchorName; }
  const LYRString& GetOriginalAnchorName() const { return _originalAnchorName; }  // before aliases were resolved
  LYRString GetAnchor() const;  // GetOriginalAnchorName, or "Unknown" without one
  void SetAnchorName(const LYRString& anchor);
  void SetAnchor(const LYRString& anchor) { SetAnchorName(anchor); }
  float GetWeight() const { return _weight; }  // the new look's bars put what has less than 1 behind the others
  void SetWeight(float weight) { _weight = weight; }

  Persistence GetPersistence() const { return _persistence; }
  void SetPersistence(Persistence persistence);
  // mode: a LocalMode. IsLocal() and MakeLocal() are about another mark, which only shows in dumps.
  int IsLocal() const { return _local; }
  int IsLocal(int mode) const { return mode == Workshop ? _localToWorkshop : mode == Config ? _localToWorkbench : 0; }
  void MakeLocal();                         // this entry, the siblings that follow, and all below them
  void MakeLocal(int mode, int recursive);  // recursive 0: only this entry
  // Notes which add-in made this entry, the siblings that follow, and all below them. head 1: this is the first that it made.
  void SetAddin(const LYRString& addin, int head);
  int GetAddin(LYRString& addin) const;         // 0: made by no add-in, addin unchanged
  int IsAddin() const { return _isAddinHead; }  // 1: the first entry that an add-in made. For the others ask GetAddin

  int IsSwitchedOff() const;  // 1: the current workshop's resources want it neither in menus nor in bars
  LYRCmdRep* GetRep() const;
  void SetRep(LYRCmdRep* rep);
  // Makes the button, menu item or submenu that shows the entry. Null: it does not show, or shows as a component view.
  // parent: a toolbar or menu; in the bars of the new look, the view that the entry stands in.
  LYRCmdRep* RepCreation(LYRBaseUnknown* parent, LYRAfrAccessRepTypeDef kind);
  void RepDeletion(LYRAfrAccessRepTypeDef kind);
  // RepCreation calls one of these functions: GenericRepCreation for the bars of the new look, the others for classic widgets.
  // Overrides call SetRep with the new rep. For each Create function that you override, override the Destroy function, too, and
  // call EndRep there.
  virtual LYRCmdRep* CreateToolbarRep(LYRDialog* /*parent*/) { return nullptr; }
  virtual void DestroyToolbarRep() {}
  virtual LYRCmdRep* CreateMenuRep(LYRDialog* /*parent*/) { return nullptr; }
  virtual void DestroyMenuRep() {}
  virtual LYRCmdRep* CreateCtxMenuRep(LYRDialog* /*parent*/) { return nullptr; }
  virtual void DestroyCtxMenuRep() {}
  LYRCommand* GenericRepCreation(LYRCommand* parentView) override;
  void GenericRepDeletion() override;

  // GetDump answers the tree as text, FlatDump writes it. An entry shows as Name(Class), or as Name[Class] if its persistence is
  // User.
  LYRString GetDump(DumpMode mode = StandardOutput, int onlyThis = 0) const;
  void FlatDump(DumpMode mode, int onlyThis) const;  // to stdout, or to the trace "FRAME"
  // Writes the tree as calls like those of LYRAfrAccessFactory: to read, not to compile. `variable` is what the entry is called
  // there; an empty one gets a new name.
  virtual void SaveAsSource(FILE* file, LYRString& variable, int noNext);

  // The same links, for code that knows only LYRAfrModelBase.
  void SetNextElement(LYRAfrModelBase* element) override;
  LYRAfrModelBase* GetNextElement() const override { return _next; }
  void SetParentElement(LYRAfrModelBase* element) override;
  LYRAfrModelBase* GetParentElement() const override;
  void SetFirstChildElement(LYRAfrModelBase* element) override;
  LYRAfrModelBase* GetFirstChildElement() const override { return GetChild(); }
  HRESULT AddChildElement(LYRAfrModelBase* element) override;

 protected:
  ~LYRCmdAccess() override;

  void AnnounceDelete();  // only once: derived destructors may call it early
  LYRAccessCatalogs GetCatalogs() const;
  static void ReleaseChain(LYRCmdAccess* first);                   // without recursion: chains may be long
  void CopySiblingsTo(LYRCmdAccess* copy) const;                   // clones of the siblings that follow, behind the copy
  void StoreIconName(const LYRString& icon) { _iconName = icon; }  // for an icon from the catalogs: no event

  // Ends the representation and its widget, when they still live.
  void EndRep();
  // Not null: parentView is in a panel of commands or properties, where GenericRepCreation calls CreateToolbarRep.
  LYRDialog* GetPanel(LYRCommand* parentView);

  virtual void WriteDump(LYRString& text, DumpMode mode, int onlyThis) const;
  void WriteDumpEntry(LYRString& text, DumpMode mode) const;
  void WriteNewAccess(FILE* file, LYRString& variable, const char* className);  // names the variable: class and number

  LYRString _type;

 private:
  template <class F>
  void ForAllFromHere(F visit);
  void DisplayChanged(LYRCallbackEvent eventOrNull, int user);
  bool HasComponentView();

  LYRCmdAccess *_next = nullptr, *_parent = nullptr;
  LYRWeak<LYRCmdRep> _rep;
  LYRString _constructionName, _customerName, _iconName, _addin, _anchorName, _originalAnchorName;
  LYRUnicodeString _title;
  LYRUnicodeChar _mnemonic = 0;
  float _weight = 1;
  Persistence _persistence;
  bool _hasTitle = false, _titleLookedUp = false, _mnemonicResolved = false, _isAddinHead = false, _deleteAnnounced = false;
  bool _local = false, _localToWorkshop = false, _localToWorkbench = false;
};
