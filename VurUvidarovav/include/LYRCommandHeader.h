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

typedef unsigned LYRFrmState;  // 0 no, anything else yes

// A user command with a name: what it starts, how it is shown, whether it may run now.
//
// A new header enters the current header table, which takes over the maker's reference: nobody deletes a header. Keep its ID
// and ask the table again; a pointer kept across a change of workshop or editor belongs to another table, and a header that was
// declared before for the same command goes when the program is idle.
// Every table has clones of its own. They share what is started (l_LYRCmdHeader); all headers of one ID in the process share
// texts, icons and shortcut (l_LYRCommandHeader).
class LYRCommandHeader : public LYREventSubscriber {
  LYR_CLASS(LYRCommandHeader)
 public:
  enum LYRAfrHeaderBehavior { LYRAfrHeaderStandard, LYRAfrHeaderCheck };  // check: each start switches it on or off
  enum LYRAfrAccessRepType { LYRAfrBarRep, LYRAfrMenuRep, LYRAfrContextRep };
  typedef int LYRCmdAccessRepVisu;  // handed on to the reps

  LYRCommandHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument, LYRFrmState state);
  // Without a class the command is made by its name alone, here and below: the third text is no class but what the command gets,
  // as LYRString*. Without a name the ID is taken.
  LYRCommandHeader(const LYRString& id, const LYRString& name, const LYRString& argument, LYRFrmState state);
  LYRCommandHeader(const LYRString& id, const LYRString& name, LYRFrmState state);
  LYRCommandHeader(const LYRString& id, LYRFrmState state);
  LYRCommandHeader();  // for templates, which hold what they make: Initialize follows, and gives the table a reference of its own
  ~LYRCommandHeader() override;

  void Initialize(const LYRString& id, const LYRString& library, const LYRString& className);
  void Initialize(const LYRString& id, const LYRString& clsid);  // the frame creates nothing for it
  virtual LYRCommandHeader* Clone();                             // enters the current table

  // Events. Who subscribes to Generic hears all but the last four.
  LYR_EVENT(Generic)
  LYR_EVENT(Activate)  // this and the next three: of the started command
  LYR_EVENT(Deactivate)
  LYR_EVENT(Cancel)
  LYR_EVENT(Delete)
  LYR_EVENT(CommandStarted)
  LYR_EVENT(CommandFailed)
  LYR_EVENT(BecomeAvailableEvent)
  LYR_EVENT(BecomeUnavailableEvent)
  LYR_EVENT(CheckedEvt)
  LYR_EVENT(BehaviorChanged)
  LYR_EVENT(SetIconEvent)
  LYR_EVENT(HeaderDeleted)
  LYR_EVENT(SetTitleEvent)  // this and the next two: without a notification
  LYR_EVENT(SetAcceleratorEvent)
  LYR_EVENT(SetUserAliasEvent)
  LYR_EVENT(LYRFRM_COMMAND_ACTIVATED)  // on the layout

  // Lookup in the current table. load 1: the workbenches of the workshop may be loaded to find it.
  static LYRCommandHeader* GetHeaderFromList(const LYRString& id, unsigned char load);
  static LYRCommandHeader* GetHeaderFromList(int position);  // from 1
  static int GetHeaderCount(unsigned char load);
  static LYRCommandHeader* GetHeaderFromNoCurrentList(const LYRString& id, LYRFrmEditor* editor, unsigned char load);

  // Identity
  const char* GetID() const;  // "<null letter>" before Initialize
  void SetID(const LYRString& id);
  const char* GetAlias() const;  // null before Initialize
  l_LYRCommandHeader* GetLetterObject() const;
  l_LYRCmdHeader* GetCmdLetterObject() const { return _definition.get(); }
  virtual const char* GetFW() const;  // framework that declared it; null: unknown
  void SetFW(const LYRString& framework) { _framework = framework; }
  // Catalogs of its texts and icons, own first. The chain ends with "LYRCommandHeader", or where a name repeats.
  virtual LYRString GetResourceFile(int level);
  LYRString GetResourceFile() { return GetResourceFile(0); }
  void SetResourceFile(const LYRString& catalog);
  const LYRString& GetOrigin() const { return _origin; }  // access that was being built when it was made, or "default"
  const LYRString& GetOriginWorkbench() const { return _originWorkbench; }  // likewise the workbench
  const LYRString& GetRGID() const { return _radioGroup; }                  // radio group that it belongs to
  void SetRGID(const LYRString& id) { _radioGroup = id; }
  const LYRString* GetOption() const { return _option.IsEmpty() ? nullptr : &_option; }
  void SetOption(const LYRString& option) { _option = option; }
  int GetAuthorizationLevel() const { return _authorizationLevel; }
  void SetAuthorizationLevel(int level) { _authorizationLevel = level; }
  // It never takes the button of its flyout, which goes on showing the command that was chosen before. So it is with what only
  // opens a list or panel to choose from.
  bool OnlyOpensList() const { return _onlyOpensList; }
  void SetOnlyOpensList() { _onlyOpensList = true; }
  float GetHdrWeight() const { return _weight; }
  void SetHdrWeight(float weight) { _weight = weight; }
  LYRBaseUnknown_var GetItem() { return this; }
  int GetLastStatisticIdentifier() const { return _statistics; }  // of the open record; -1: none

  void IncrementUseCount();
  void DecrementUseCount() { --_useCount; }
  void ExcludeOfMostUsed();
  int GetUseCount() const { return _useCount; }

  // What it starts
  virtual const LYRString& GetClass();
  virtual const LYRString& GetName();  // the library, or the name to create by
  const LYRString& GetStarted() { return GetClass().IsEmpty() ? GetName() : GetClass(); }  // the name of the command itself
  virtual const LYRString& GetClsidName();
  virtual void SetName(const LYRString& library);
  const LYRString& GetClassName() { return GetClass(); }
  const LYRString& GetClassNameW() { return GetClass(); }
  void SetClassName(const LYRString& name);
  const LYRString& GetSharedLibraryName() { return GetName(); }
  void SetSharedLibraryName(const LYRString& name);
  int HasCommand() const { return _commandKind; }  // 0 only an ID, 1 a class or name, 2 only a CLSID name
  virtual bool IsBrought();                        // false: no library has the class that it names, or it starts nothing
  int GetRepeatability() const;
  void SetRepeatability(int repeatability);

  // Arguments. The command reads the named ones with LYRAfrGetArguments, in its constructor.
  LYRHandle<LYRAfrCommandHeaderArgs> GetArgs();
  LYRString GetArgument() const { return _stringArgument; }
  void SetArgument(const LYRString& text) { _stringArgument = text; }
  void SetArgument(const char* text) { _stringArgument = text; }
  void* GetPtrArgument() const { return _lent.value_or(_argument); }
  void SetArgument(void* object) { _argument = object; }
  void SetArgument(std::nullptr_t) { _argument = nullptr; }
  const LYRString& GetCharArgument() const { return _charArgument; }
  void SetCharArgument(const LYRString& text);  // the command gets this text
  bool TakesText();  // a text of its own, or none, is all that the command gets: with another one it does the same for that
  static const LYRString& GetCurrentArgument();  // text of the header that was started last

  // Texts, icons and shortcut, those of all headers of this ID. Empty before Initialize.
  virtual const LYRUnicodeString& GetTitle();
  virtual void SetTitle(const LYRUnicodeString& title);
  virtual LYRUnicodeString GetShownTitle() { return GetTitleOrID(); }  // in menus and toolbars: "Undo Pad"
  const LYRUnicodeString& GetDefaultTitle() const;                     // before the user changed it; likewise the other defaults
  const LYRUnicodeString& GetUserAlias();                              // word for the power input
  virtual void SetUserAlias(const LYRUnicodeString& alias);
  const LYRUnicodeString& GetDefaultUserAlias() const;
  const LYRUnicodeString& GetAccelerator();
  void SetAccelerator(const LYRUnicodeString& keys);
  const LYRUnicodeString& GetDefaultAccelerator() const;
  virtual LYRString GetIconName(int state);  // 0 normal, 2 pressed, 4 focused; 1 and 3 a second pair
  LYRString GetIconName() { return GetIconName(0); }
  void SetIconName(const LYRString& name, int state = 0);
  LYRString GetDefaultIconName(int state = 0) const;
  virtual const LYRString& GetHelpRsc();
  void SetHelpRsc(const LYRString& catalog);
  virtual const LYRUnicodeString& GetHelp();
  void SetHelp(const LYRUnicodeString& text);
  virtual const LYRUnicodeString& GetShortHelp();
  void SetShortHelp(const LYRUnicodeString& text);
  virtual void ShowLongHelp() {}
  virtual const LYRUnicodeString& GetDialogLongHelp();
  void SetDialogLongHelp(const LYRUnicodeString& text);
  virtual const LYRUnicodeString& GetContextualHelp();  // help topic
  virtual void SetContextualHelp(const LYRUnicodeString& id);
  virtual LYRString GetContextualDocModule();
  virtual void SetContextualDocModule(const LYRString& module);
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
  const LYRUnicodeString& GetCategory2();
  void SetCategory2(const LYRUnicodeString& category);
  virtual const LYRString& GetOptionPage();
  virtual int GetResourceValue(const LYRString& key, LYRString& value);  // 0 found; 1 not, value unchanged
  virtual int GetResourceValue(const LYRString& key, LYRUnicodeString& value);
  bool HasResources() const { return _hasResources; }  // LYRIAfrCommandHeaderResources has some to show
  void SetHasResources() { _hasResources = true; }

  // Availability: one bit for each mode of the application in which it may run, named by LYRAfrAvailabilityMode. Bit 1 is the
  // header's own switch, bit 2 the lock.
  int IsAvailable();
  void SetAvailability(unsigned bit, LYRFrmState state);  // always announced
  int GetAvailability(unsigned bits) const { return (_availability & bits) != 0; }
  virtual void BecomeAvailable();
  virtual void BecomeUnavailable();
  virtual void BecomeAlwaysAvailable();
  void SetAvailable(int available);
  int GetAvailable() const { return _available; }
  void SetApplicativeAvailability(int status);  // 0 available
  int GetApplicativeAvailability() const;
  LYRAfrAvailabilityMode GetAvailabilityMode() const;
  void SetAvailabilityMode(const LYRAfrAvailabilityMode& mode);
  // Locked as long as there is a reason. The lock without a name is one reason more.
  void SetLockUnavailable(unsigned char lock);
  void SetLockUnavailable(const LYRString& reason, unsigned char lock);
  virtual int GetVisibility();  // 0: in no menu, toolbar or list
  void SetVisibility(int visibility);
  virtual int GetCtxComponentVisibility();
  void SetCtxComponentVisibility(int visibility);

  // Start and stop. All roads to a command end in StartCommand. It may end this header: the start can leave the workbench.
  virtual LYRCommand* StartCommand();    // null: refused, failed, or a kind that has no command
  LYRCommand* StartWith(void* object);   // in place of its own argument, this time only
  virtual LYRCommand* ExecuteCommand();  // makes the command
  virtual void Repeat();                 // second click: by repeatability starts, stops, or repeats until something else starts
  void StopCommand() { StopCommandImpl(); }
  static LYRCommand* StartCommand(const LYRString& id);  // an unknown ID becomes a header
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
  virtual void TableCopied() {}                        // a clone hears that all others of its table are there

  static LYRString LastCommandName;      // ID of the command that can be repeated
  static LYRString LastCommandArgument;  // its text; "#LYRAfrNoRepeat#": nothing is noted

  // Representations. The starter of the access tree asks for them, and owns them.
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
  virtual bool HasOwnControl() const { return false; }  // true: the newer bars show what CreateToolbarRep makes, too
  virtual void DestroyToolbarRep(LYRCmdStarter* starter);
  virtual void SetDragDropModeForCommand(LYRDialog* parent, LYRCmdRep* rep);  // while customising
  virtual void UnsetDragDropModeForCommand(LYRCmdRep* rep);
  virtual LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent);
  virtual void DestroyCtxMenuRep(LYRCmdStarter* starter);
  void AddRep();
  void ReleaseRep();
  int NbRep() const { return _repCount; }
  void SetRepEnabler(int (*enabler)()) { _repEnabler = enabler; }
  int CanCreateRep() const { return _repEnabler ? _repEnabler() : 1; }

 protected:
  LYRCommandHeader(const LYRCommandHeader& source);  // for Clone

  virtual void Init(const LYRString& id, const LYRString& library, const LYRString& className);
  virtual void DoShow() {}  // the first rep is coming
  virtual void DoHide() {}  // the last one has gone
  virtual void StopCommandImpl();
  // Of the command: methods for AddCallback
  virtual void DeleteCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id);
  virtual void CancelCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id);
  virtual void ActivateCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id);
  virtual void DeactivateCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id);

  // First of all in each StartCommand that goes ahead: the radio group hears of it. False: it is on, and has to stay on.
  bool BeginStart();
  int IsDoubleClicked() const;  // 1 while Repeat starts it; -1 without check behaviour
  void ActivateRep();           // buttons show it as started, and as suspended
  void DeactivateRep();
  static void EndRep(LYRCmdStarter* starter);  // at once, with all items that it keeps
  void SetCurrentArgument();

  LYRFrmEditor* GetEditor() const;  // that was current when it was made; null when there was none

  unsigned char _recordAsLastCommand = 1;  // 0: its start leaves the command that can be repeated

 private:
  friend class LYRCommandHeaderList;
  friend class LYRHeaderIdleWork;

  l_LYRCommandHeader& Letter();  // an empty one, only to read, before there is an ID
  const l_LYRCommandHeader& Letter() const;
  const l_LYRCmdHeader& Definition() const;  // likewise
  l_LYRCmdHeader& MakeDefinition();
  void Enter(bool clone);
  void EnterTable(bool clone);
  bool OnlyKeepsPlace();
  void CopyResources(const LYRCommandHeader& source);
  const LYRString* GetTextForCommand() const;  // null: the command gets an object of somebody else, or nothing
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
  bool HasCatalog() { return GetResourceFile(0) != "LYRCommandHeader"; }  // else nobody has declared it: it was only started

  std::shared_ptr<l_LYRCmdHeader> _definition;
  LYRHandle<l_LYRCommandHeader> _letter;
  LYRCommandHeaderList* _table = nullptr;  // takes itself out when it goes
  LYRWeak<LYRFrmEditor> _editor;
  LYRHandle<LYRAfrCommandHeaderArgs> _args;  // made on first use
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
  int _startMode = 3;  // of the command started last, while it runs
  int _commandState = CmdState::Idle;
  int _available = 1;
  unsigned _availability = ~0u;
  int _authorizationLevel = 0;
  int _useCount = -1;  // -1 never used
  float _weight = 1;
  int _statistics = -1;
  LYRAfrHeaderBehavior _behavior = LYRAfrHeaderStandard;
};

// First line of a kind of header: its class, its clone by the copy constructor, and its own catalog before those of its base.
#define LYR_HEADER_KIND(X, Base)                                                                               \
  LYR_CLASS(X)                                                                                                 \
 public:                                                                                                       \
  LYRCommandHeader* Clone() override { return new X(*this); }                                                  \
  LYRString GetResourceFile(int level) override { return level <= 0 ? #X : Base::GetResourceFile(level - 1); } \
  using Base::GetResourceFile;                                                                                 \
  const char* GetFW() const override { return LYR_FRAMEWORK; }                                                 \
                                                                                                               \
 private:
