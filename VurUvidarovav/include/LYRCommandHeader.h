#pragma once

#include <memory>
#include <optional>

#include "LYRBase.h"

struct l_LYRCmdHeader;
class l_LYRCommandHeader;
class LYRAfrAvailabilityMode;
class LYRAfrCommandHeaderArgs;
class LYRCmdRep;
class LYRCmdStarter;
class LYRCommand;
class LYRCommandHeaderList;
class LYRDialog;
class LYRFrmEditor;

typedef unsigned LYRFrmState;  // whether the user can start the command: 0 no, anything else yes

// A user command with a name: what it starts, how it is shown, whether it may run now.
//
// A new header enters the current header table (LYRCommandHeaderList). The table owns it: don't delete or release it. Keep the
// ID, not the pointer, and ask GetHeaderFromList: each editor has a table for each workshop, with clones of its own. A new header
// replaces one of the same ID in its table. But when both start the same class, the old one stays, and the new one may soon be
// deleted.
// Clones share what is started (l_LYRCmdHeader); all headers of one ID in the process share texts, icons and shortcut
// (l_LYRCommandHeader).
class LYRCommandHeader : public LYREventSubscriber {
  LYR_CLASS(LYRCommandHeader)
 public:
  // LYRAfrHeaderCheck: each start switches the header on or off. The command's constructor finds the new state, 1 or 0, in
  // LYRAfrGetArguments under "LYRAfrCheckState". While that constructor runs, GetCmdState still answers the old state.
  enum LYRAfrHeaderBehavior { LYRAfrHeaderStandard, LYRAfrHeaderCheck };
  enum LYRAfrAccessRepType { LYRAfrBarRep, LYRAfrMenuRep, LYRAfrContextRep };
  typedef int LYRCmdAccessRepVisu;  // for headers that make reps of their own; the frame passes 0

  // `library` has the command's class. The command's constructor gets `argument`: null, or an object of the type that
  // LYR_CREATOR(Class, Type*) names. The header and its clones keep the pointer, so the object has to last.
  LYRCommandHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument, LYRFrmState state);
  // The command's class is `name` or, without this parameter, `id`. `argument`: a text for its constructor.
  LYRCommandHeader(const LYRString& id, const LYRString& name, const LYRString& argument, LYRFrmState state);
  LYRCommandHeader(const LYRString& id, const LYRString& name, LYRFrmState state);
  LYRCommandHeader(const LYRString& id, LYRFrmState state);
  LYRCommandHeader();  // call Initialize next: it adds a reference for the table, and the caller keeps his
  ~LYRCommandHeader() override;

  void Initialize(const LYRString& id, const LYRString& library, const LYRString& className);
  void Initialize(const LYRString& id, const LYRString& clsid);  // starts nothing: a derived class overrides ExecuteCommand
  // The clone enters the current table. Each derived class needs a Clone of its own, which LYR_HEADER_KIND writes.
  virtual LYRCommandHeader* Clone();

  // Events. Who subscribes to Generic hears all those down to HeaderDeleted.
  LYR_EVENT(Generic)
  LYR_EVENT(Activate)  // Activate, Deactivate, Cancel and Delete: what happens to the started command
  LYR_EVENT(Deactivate)
  LYR_EVENT(Cancel)
  LYR_EVENT(Delete)
  LYR_EVENT(CommandStarted)
  LYR_EVENT(CommandFailed)
  LYR_EVENT(BecomeAvailableEvent)
  LYR_EVENT(BecomeUnavailableEvent)
  LYR_EVENT(CheckedEvt)  // the header was switched on or off
  LYR_EVENT(BehaviorChanged)
  LYR_EVENT(SetIconEvent)
  LYR_EVENT(HeaderDeleted)
  LYR_EVENT(SetTitleEvent)  // SetTitleEvent, SetAcceleratorEvent and SetUserAliasEvent come without a notification
  LYR_EVENT(SetAcceleratorEvent)
  LYR_EVENT(SetUserAliasEvent)
  // An exclusive or shared command has become active. Subscribe to the current LYRFrmLayout; your callback gets a null publisher.
  LYR_EVENT(LYRFRM_COMMAND_ACTIVATED)

  // Lookup in the current table. load has no effect, unless the level "AfrNoMoreLoadWorkbenches" is 0.
  static LYRCommandHeader* GetHeaderFromList(const LYRString& id, unsigned char load);
  static LYRCommandHeader* GetHeaderFromList(int position);  // from 1
  static int GetHeaderCount(unsigned char load);
  // Lookup in the table of another editor, for its present workshop. Null editor: the current one.
  static LYRCommandHeader* GetHeaderFromNoCurrentList(const LYRString& id, LYRFrmEditor* editor, unsigned char load);

  // Identity
  const char* GetID() const;        // "<null letter>" before Initialize
  void SetID(const LYRString& id);  // does nothing when it has one
  const char* GetAlias() const;     // another name by which the table finds it; null before Initialize
  l_LYRCommandHeader* GetLetterObject() const;
  l_LYRCmdHeader* GetCmdLetterObject() const { return _definition.get(); }
  virtual const char* GetFW() const;  // framework that declared it; null: unknown
  void SetFW(const LYRString& framework) { _framework = framework; }
  // Its catalogs of texts and icons. The frame looks into that of level 0 first, then 1 and so on, until the answer is
  // "LYRCommandHeader" or the same again.
  virtual LYRString GetResourceFile(int level);
  LYRString GetResourceFile() { return GetResourceFile(0); }
  void SetResourceFile(const LYRString& catalog);
  const LYRString& GetOrigin() const { return _origin; }  // workshop, workbench or add-in that declared it; else "Global"
  const LYRString& GetOriginWorkbench() const { return _originWorkbench; }  // workbench that declared it, or empty
  const LYRString& GetRGID() const { return _radioGroup; }                  // ID of its LYRAfrRadioGroup, or empty
  void SetRGID(const LYRString& id) { _radioGroup = id; }
  // For add-ons: the frame reads neither the option, the authorization level nor the weight.
  const LYRString* GetOption() const { return _option.IsEmpty() ? nullptr : &_option; }
  void SetOption(const LYRString& option) { _option = option; }
  int GetAuthorizationLevel() const { return _authorizationLevel; }
  void SetAuthorizationLevel(int level) { _authorizationLevel = level; }
  // True: it only opens a list or panel to choose from. When the user starts it from a flyout of the new look, the
  // flyout's button goes on showing the former command.
  bool OnlyOpensList() const { return _onlyOpensList; }
  void SetOnlyOpensList() { _onlyOpensList = true; }
  float GetHdrWeight() const { return _weight; }
  void SetHdrWeight(float weight) { _weight = weight; }
  LYRBaseUnknown_var GetItem() { return this; }                   // for add-ons: the frame does not call it
  int GetLastStatisticIdentifier() const { return _statistics; }  // of its open record in the usage statistics; -1: none

  // How often the command has become active while a classic toolbar showed it, for add-ons that list the commands used most.
  void IncrementUseCount();
  void DecrementUseCount() { --_useCount; }
  void ExcludeOfMostUsed();
  int GetUseCount() const { return _useCount; }  // -1: never; less: excluded

  // What it starts
  virtual const LYRString& GetClass();
  virtual const LYRString& GetName();  // the library; when GetClass is empty, the class
  const LYRString& GetStarted() { return GetClass().IsEmpty() ? GetName() : GetClass(); }  // name of the command's class
  virtual const LYRString& GetClsidName();                                                 // given to Initialize
  virtual void SetName(const LYRString& library);
  const LYRString& GetClassName() { return GetClass(); }
  const LYRString& GetClassNameW() { return GetClass(); }
  void SetClassName(const LYRString& name);
  const LYRString& GetSharedLibraryName() { return GetName(); }
  void SetSharedLibraryName(const LYRString& name);
  int HasCommand() const { return _commandKind; }  // 0 only an ID, 1 a class or name, 2 only a CLSID name
  virtual bool IsBrought();                        // false: the class that GetClass names is missing. True if GetClass is empty
  int GetRepeatability() const;                    // see Repeat
  void SetRepeatability(int repeatability);

  // Arguments. While the command is constructed, it finds those of GetArgs in LYRAfrGetArguments.
  LYRHandle<LYRAfrCommandHeaderArgs> GetArgs();
  // A text, which the command reads with GetCurrentArgument. Its constructor gets it, too, if this header was made with a text.
  LYRString GetArgument() const { return _stringArgument; }
  void SetArgument(const LYRString& text) { _stringArgument = text; }
  void SetArgument(const char* text) { _stringArgument = text; }
  void* GetPtrArgument() const { return _lent.value_or(_argument); }  // what the command's constructor gets
  void SetArgument(void* object) { _argument = object; }
  void SetArgument(std::nullptr_t) { _argument = nullptr; }
  const LYRString& GetCharArgument() const { return _charArgument; }
  void SetCharArgument(const LYRString& text);  // the command's constructor gets this text
  bool TakesText();  // false: its command takes an object or named arguments, so the user cannot type a text for it
  static const LYRString& GetCurrentArgument();  // GetArgument of the header that was started last

  // Texts, icons and shortcut. All headers of this ID share them. Empty before Initialize.
  virtual const LYRUnicodeString& GetTitle();
  virtual void SetTitle(const LYRUnicodeString& title);
  virtual LYRUnicodeString GetShownTitle() { return GetTitleOrID(); }  // in menus and toolbars: "Undo Pad"
  const LYRUnicodeString& GetDefaultTitle() const;                     // before the user changed it; likewise the other defaults
  const LYRUnicodeString& GetUserAlias();  // word that starts the command in the power input, where commands are typed
  virtual void SetUserAlias(const LYRUnicodeString& alias);
  const LYRUnicodeString& GetDefaultUserAlias() const;
  const LYRUnicodeString& GetAccelerator();
  void SetAccelerator(const LYRUnicodeString& keys);  // a header with the visibility 0 takes no new ones
  const LYRUnicodeString& GetDefaultAccelerator() const;
  virtual LYRString GetIconName(int state);  // 0 normal, 1 inactive, 2 pressed, 4 focused
  LYRString GetIconName() { return GetIconName(0); }
  void SetIconName(const LYRString& name, int state = 0);
  LYRString GetDefaultIconName(int state = 0) const;
  virtual const LYRString& GetHelpRsc();  // catalog of its help texts; empty: GetResourceFile has them
  void SetHelpRsc(const LYRString& catalog);
  virtual const LYRUnicodeString& GetHelp();  // shows in the status bar while the pointer is on the command
  void SetHelp(const LYRUnicodeString& text);
  virtual const LYRUnicodeString& GetShortHelp();  // tooltip
  void SetShortHelp(const LYRUnicodeString& text);
  virtual void ShowLongHelp() {}                        // for add-ons: the frame does not call it
  virtual const LYRUnicodeString& GetDialogLongHelp();  // longer: for lists of commands and help on context
  void SetDialogLongHelp(const LYRUnicodeString& text);
  virtual const LYRUnicodeString& GetContextualHelp();  // ID of its help topic
  virtual void SetContextualHelp(const LYRUnicodeString& id);
  virtual LYRString GetContextualDocModule();  // module of the documentation that has this topic. Clones lack it
  virtual void SetContextualDocModule(const LYRString& module);
  // Pictures in the tooltip (ShortHelp) and the longer help of the new look. Sizes outside of 150-300 by 75-200 are ignored.
  virtual const LYRString& GetShortHelpIconName();
  void SetShortHelpIconName(const LYRString& name);
  unsigned GetShortHelpIconWidth() const;
  unsigned GetShortHelpIconHeight() const;
  void SetShortHelpIconDimension(unsigned width, unsigned height);
  virtual const LYRString& GetLongHelpIconName();
  void SetLongHelpIconName(const LYRString& name);
  unsigned GetLongHelpIconWidth() const;
  unsigned GetLongHelpIconHeight() const;
  void SetLongHelpIconDimension(unsigned width, unsigned height);
  const LYRUnicodeString& GetCategory2();  // group in lists of commands
  void SetCategory2(const LYRUnicodeString& category);
  virtual const LYRString& GetOptionPage();  // page of the options that the contextual menu of its button opens
  // Reads a value from its catalogs: an LYRString from the .rsc files, an LYRUnicodeString from the .msg files. For the ID
  // CountOne, the key "Title" finds the line TallyWorkbench.CountOne.Title. 0: found; 1: not found, value unchanged. Without an
  // ID the answer is 0, too.
  virtual int GetResourceValue(const LYRString& key, LYRString& value);
  virtual int GetResourceValue(const LYRString& key, LYRUnicodeString& value);
  // True: the header has values from LYRIAfrCommandHeaderResources::AddResource. In the new look, its buttons show them.
  bool HasResources() const { return _hasResources; }
  void SetHasResources() { _hasResources = true; }

  // Availability: one bit of LYRAfrAvailabilityMode for each mode of the application in which it may run.
  int IsAvailable();
  void SetAvailability(unsigned bit, LYRFrmState state);  // always announced
  int GetAvailability(unsigned bits) const { return (_availability & bits) != 0; }
  virtual void BecomeAvailable();
  virtual void BecomeUnavailable();
  virtual void BecomeAlwaysAvailable();  // also in most other modes
  void SetAvailable(int available);      // BecomeAvailable or BecomeUnavailable, also for clones that are made later
  // What was given to the constructor or to SetAvailable. IsAvailable says whether the command may run now.
  int GetAvailable() const { return _available; }
  void SetApplicativeAvailability(int status);  // in the mode Editability; 0: available
  int GetApplicativeAvailability() const;
  LYRAfrAvailabilityMode GetAvailabilityMode() const;
  void SetAvailabilityMode(const LYRAfrAvailabilityMode& mode);
  // Unavailable as long as one lock is left. Each reason is one lock, however often it is set. All who name no reason share one.
  void SetLockUnavailable(unsigned char lock);
  void SetLockUnavailable(const LYRString& reason, unsigned char lock);
  virtual int GetVisibility();  // 0: not in lists of commands; menus and toolbars can show it
  void SetVisibility(int visibility);
  virtual int GetCtxComponentVisibility();  // for add-ons: the frame does not read it
  void SetCtxComponentVisibility(int visibility);

  // Start and stop. Every start goes through StartCommand, which may delete this header: the command can leave the workbench.
  virtual LYRCommand* StartCommand();    // null: refused, failed, or a kind that has no command
  LYRCommand* StartWith(void* object);   // StartCommand with this argument, once
  virtual LYRCommand* ExecuteCommand();  // makes the command
  // Called after a double click. Repeatability 0: starts the command, or stops it when it runs. 1: starts it again each time it
  // ends, until the user starts another one. -1, the default: asks a running LYRIRepeatableCommand to repeat itself. With
  // other commands, -1 is like 1 while the command runs and is exclusive, else like 0.
  virtual void Repeat();
  void StopCommand() { StopCommandImpl(); }              // does nothing with check behaviour
  static LYRCommand* StartCommand(const LYRString& id);  // an unknown ID gets a header, which starts the class of that name
  static void StopCommand(const LYRString& id);
  struct CmdState {
    enum { Idle, Active, Suspended, On };  // its command is active or suspended; a check header is switched on
  };
  virtual int GetCmdState();
  void SetCmdState(int state);  // Idle or On, and only where it can be switched on
  bool IsSwitchedOn() { return GetCmdState() == CmdState::On; }
  void SetSwitchedOn(bool on) { SetCmdState(on ? CmdState::On : CmdState::Idle); }
  LYRAfrHeaderBehavior GetBehavior() const { return _behavior; }
  void SetBehavior(LYRAfrHeaderBehavior behavior);
  virtual void CheckedRHCB(LYRCommandHeader* member);  // a radio group hears here that a member is being started
  virtual void TableCopied() {}                        // called on each clone when the whole header table has been copied

  static LYRString LastCommandName;      // ID of the command that can be repeated
  static LYRString LastCommandArgument;  // its text argument. While this is "#LYRAfrNoRepeat#", LastCommandName stays as it is

  // Reps (representations): the buttons and menu items that show the header. An LYRCmdStarter asks for them. To show another
  // control, override CreateToolbarRep, CreateMenuRep or CreateCtxMenuRep, and the matching Destroy function. parent: the toolbar
  // or menu. type: an LYRAfrAccessRepType.
  LYRCmdRep* RepCreation(LYRCmdStarter* starter, LYRBaseUnknown* parent, int type, LYRCmdAccessRepVisu visu = 0);
  void RepDeletion(LYRCmdStarter* starter, int type, LYRCmdAccessRepVisu visu = 0);
  virtual LYRCmdRep* BarRepCreation(LYRCmdStarter* starter, LYRBaseUnknown* parent, LYRCmdAccessRepVisu visu);
  virtual LYRCmdRep* MenuRepCreation(LYRCmdStarter* starter, LYRBaseUnknown* parent, LYRCmdAccessRepVisu visu);
  virtual LYRCmdRep* ContextRepCreation(LYRCmdStarter* starter, LYRBaseUnknown* parent, LYRCmdAccessRepVisu visu);
  virtual void BarRepDeletion(LYRCmdStarter* starter, LYRCmdAccessRepVisu visu);
  virtual void MenuRepDeletion(LYRCmdStarter* starter, LYRCmdAccessRepVisu visu);
  virtual void ContextRepDeletion(LYRCmdStarter* starter, LYRCmdAccessRepVisu visu);
  virtual LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent);
  virtual void DestroyMenuRep(LYRCmdStarter* starter);
  virtual LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent);
  virtual bool HasOwnControl() const { return false; }  // true: bars of the new look show what CreateToolbarRep makes, too
  virtual void DestroyToolbarRep(LYRCmdStarter* starter);
  virtual void SetDragDropModeForCommand(LYRDialog* parent, LYRCmdRep* rep);  // call it in CreateToolbarRep: lets users drag it
  virtual void UnsetDragDropModeForCommand(LYRCmdRep* rep);                   // call it in DestroyToolbarRep
  virtual LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent);
  virtual void DestroyCtxMenuRep(LYRCmdStarter* starter);
  void AddRep();      // the frame calls it for each new rep. The first one calls DoShow
  void ReleaseRep();  // called when a rep ends. The last one calls DoHide
  int NbRep() const { return _repCount; }
  // Asked before each rep. 0: none is made, so that menus and toolbars leave the command out.
  void SetRepEnabler(int (*enabler)()) { _repEnabler = enabler; }
  int CanCreateRep() const { return _repEnabler ? _repEnabler() : 1; }

 protected:
  LYRCommandHeader(const LYRCommandHeader& source);  // for Clone

  virtual void Init(const LYRString& id, const LYRString& library, const LYRString& className);
  virtual void DoShow() {}
  virtual void DoHide() {}
  virtual void StopCommandImpl();
  // Called when the started command is deleted, cancelled, activated or suspended.
  virtual void DeleteCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id);
  virtual void CancelCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id);
  virtual void ActivateCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id);
  virtual void DeactivateCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id);

  // Overrides of StartCommand call this first: it tells the radio group. False: start nothing, for this member of the group is on
  // already, and stays on.
  bool BeginStart();
  // 1: a double click is starting this header. Only a header with the repeatability 1 answers that. 0: no double click.
  // -1: GetBehavior is not LYRAfrHeaderCheck.
  int IsDoubleClicked() const;
  void ActivateRep();                          // announces CommandStarted; does not take back DeactivateRep
  void DeactivateRep();                        // announces Deactivate: its buttons are disabled, until BecomeAvailable
  static void EndRep(LYRCmdStarter* starter);  // deletes the starter's rep at once, with all buttons or items that it has made
  void SetCurrentArgument();                   // makes GetCurrentArgument answer the argument of this header

  LYRFrmEditor* GetEditor() const;  // the editor that was current when this header was made; null: none, or it has ended

  unsigned char _recordAsLastCommand = 1;  // 0: "repeat" goes on with the command that was started before this one

 private:
  friend class LYRCommandHeaderList;
  friend class LYRHeaderIdleWork;

  l_LYRCommandHeader& Letter();  // an empty one, only to read, before there is an ID
  const l_LYRCommandHeader& Letter() const;
  const l_LYRCmdHeader& Definition() const;  // an empty one, before there is an ID
  l_LYRCmdHeader& MakeDefinition();
  void Enter(bool clone);
  void EnterTable(bool clone);
  bool OnlyKeepsPlace();
  void CopyResources(const LYRCommandHeader& source);
  const LYRString* GetTextForCommand() const;  // text for the command's constructor; null: it gets an object, or nothing
  void ReplaceBy(LYRCommandHeader* newer);
  bool IsSpareCopy();
  void ShowAgain();

  void NoteStart();
  void CloseStatistics();
  void Follow(LYRCommand* command);
  void RecordAsLastCommand();
  void NoteMode(LYRCommand* command);
  void Ended(LYRCommand* command, LYRNotification* event);
  void RecordAsRepeatedCommand();
  void UnsetRepeatedCommand(bool ofThisHeader);
  void ToggleCheckState();
  void ShowMessage(int type, const char* key, const char* otherwise);
  LYRUnicodeString GetTitleOrID();
  // False: no catalog has texts for this header. It may have been made only to start a command by its name.
  bool HasCatalog() { return GetResourceFile(0) != "LYRCommandHeader"; }

  std::shared_ptr<l_LYRCmdHeader> _definition;
  LYRHandle<l_LYRCommandHeader> _letter;
  LYRCommandHeaderList* _table = nullptr;  // null once the table has ended
  LYRWeak<LYRFrmEditor> _editor;
  LYRHandle<LYRAfrCommandHeaderArgs> _args;
  bool _hasResources = false, _onlyOpensList = false;
  LYRString _stringArgument, _charArgument;
  void* _argument = nullptr;   // what the command gets: one of these two texts, or an object
  std::optional<void*> _lent;  // what it gets in the start that is going on; no copy has it
  LYRString _resourceFile, _framework, _origin, _originWorkbench, _radioGroup, _option, _contextualDocModule;
  std::vector<LYRCommand*> _running;  // started and not ended yet, the latest last
  std::vector<LYRString> _locks;
  int (*_repEnabler)() = nullptr;
  int _repCount = 0;
  int _commandKind = 0;
  int _startMode = 3;  // GetStartMode of the command started last; LYRCommandBackground when that has ended
  int _commandState = CmdState::Idle;
  int _available = 1;
  unsigned _availability = ~0u;
  int _authorizationLevel = 0;
  int _useCount = -1;
  float _weight = 1;
  int _statistics = -1;
  LYRAfrHeaderBehavior _behavior = LYRAfrHeaderStandard;
};

// First line of a class X that derives from the header class Base: X is cloned by its copy constructor, and its texts stand in
// the catalog X, or else in those of Base.
#define LYR_HEADER_KIND(X, Base)                                                                               \
  LYR_CLASS(X)                                                                                                 \
 public:                                                                                                       \
  LYRCommandHeader* Clone() override { return new X(*this); }                                                  \
  LYRString GetResourceFile(int level) override { return level <= 0 ? #X : Base::GetResourceFile(level - 1); } \
  using Base::GetResourceFile;                                                                                 \
  const char* GetFW() const override { return LYR_FRAMEWORK; }                                                 \
                                                                                                               \
 private:
