#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "LYRCommand.h"
#include "LYRMath.h"

struct IStorage;
class LYRActiveObject;
class LYRCSO;
class LYRCmdContainer;
class LYRCommandHeaderList;
class LYRCommandSelector;
class LYRDiaNoEngine;
class LYRDlgDecorator;
class LYRDocument;
class LYREditingContext;
class LYRFrmCompassCommand;
class LYRFrmDropSource;
class LYRFrmDropTarget;
class LYRFrmWindow;
class LYRHSO;
class LYRP3Editor;
class LYRIContainer;
class LYRISO;
class LYRInPlaceSite;
class LYROleDocument;
class LYRPSO;
class LYRPathElement;
class LYRSDO;

// The editor of an open document, made by LYRDocumentEditing. It holds the commands, the selection and the active object. One
// editor is current at a time, and the commands that the user starts run under its selector.
//
// An editor ends by Close, never by Release. After EDITOR_CLOSE_ENDED nobody may call it.
class LYRFrmEditor : public LYRCommand {
  LYR_CLASS(LYRFrmEditor)
 public:
  // With a parent, both editors share the selection and the other sets. The new editor's selector is a child of the parent's.
  explicit LYRFrmEditor(LYRDocument* documentOrNull, LYRFrmEditor* parent = nullptr);
  explicit LYRFrmEditor(LYRIContainer* container, LYRFrmEditor* parent = nullptr);

  // Events. They are announced on the current LYRFrmLayout; only UIACTIVEOBJECT_CHANGECOMPLETED is on the editor itself.
  LYR_EVENT(EDITOR_ACTIVATED)                // the sender is the current editor now
  LYR_EVENT(EDITOR_DEACTIVATED)              // the sender was the current editor, and no other one follows
  LYR_EVENT(EDITOR_CLOSE_ENDED)              // its windows are gone
  LYR_EVENT(UIACTIVEOBJECT_TOBECHANGED)      // the active or UI-active path will change; sent by the LYRActiveObject
  LYR_EVENT(UIACTIVEOBJECT_CHANGED)          // it has changed; sent by the LYRActiveObject
  LYR_EVENT(UIACTIVEOBJECT_CHANGECOMPLETED)  // sent after the change, mostly when the command that made it has ended
  LYR_EVENT(LYRFRM_CURRENT_COMMAND_END)      // an exclusive command takes over from the current one; without a sender
  LYR_EVENT(CURRENTLOCALAXISSYSTEM_CHANGED)
  LYR_EVENT(CURRENTLOCALAXISSYSTEM2D_CHANGED)
  LYR_EVENT(SELECTIONSET_ACTIVATED)  // not sent by the frame

  // The current editor
  static LYRFrmEditor* GetCurrentEditor();                   // null: none
  static void SetCurrentEditor(LYRFrmEditor* editorOrNull);  // brings no window to the front: see ActivateByWindow
  // The editor in which an object is being entered or left: one that is closing, else the current editor.
  static LYRFrmEditor* GetEditorAtWork();
  using LYRCommand::Activate;
  // Called when the editor has to become the current one. LYRFrmEditor does nothing here: override it, and call
  // SetCurrentEditor(this). LYRFrmObjectEditor does that already.
  virtual void Activate() {}
  virtual void Deactivate() {}                           // called by LYRFrmObjectEditor::Activate on the former current editor
  virtual void Init(LYROleDocument* /*container's*/) {}  // called by LYROleDocument::InitNew, which has made the document
  // The frame calls neither InitSelect, ResetSelect, SetGroup nor ResetGroup.
  virtual void InitSelect() {}
  virtual void ResetSelect() {}
  virtual void SetGroup() {}
  virtual void ResetGroup() {}

  // What it edits: a document or a container, as the constructor got it. The other one is null.
  virtual LYRDocument* GetDocument();
  virtual LYRIContainer* GetContainer();
  LYRFrmEditor* GetParent() const { return _parent.Get(); }
  void SetEditedContents(LYRBaseUnknown* contents) { _editedContents = contents; }
  LYRBaseUnknown* GetEditedContents() const;         // with a reference for the caller; null: none, or gone
  virtual int Close();                               // with all its windows; asks nobody. 1: it is closing already
  virtual int CloseDocument() { return 0; }          // not called by the frame
  int GetClosingStatus() const { return _closing; }  // not 0 while its windows are being closed
  // sameAsLoad 0: saves a copy. Call LYRSysOLEAddrValidate(storage, 0) before and (storage, 1) after it. Answers S_OK or E_FAIL.
  int SaveToStorage(IStorage* storage, int sameAsLoad);
  unsigned Release() override;
  int LogicalDeath() override;

  // The paths to its active objects: see LYRActiveObject. `edition` 0: a passing change, without an undo step. SetActivePath
  // works only in the current editor, and answers below 0 when it is refused.
  virtual const LYRPathElement& GetActivePath();
  virtual void SetActivePath(const LYRPathElement& path);
  virtual HRESULT SetActivePath(LYRPathElement* path, unsigned char edition);
  virtual const LYRPathElement& GetUIActiveObject();
  virtual void SetUIActiveObject(const LYRPathElement& path);
  virtual LYRHandle<LYRInPlaceSite> GetActivationSite();    // where the next object would be entered
  virtual LYRHandle<LYRInPlaceSite> GetDeactivationSite();  // where the UI-active object was entered
  LYRActiveObject* InternalGetActiveObject() const;

  // Commands
  LYRCommandSelector* GetCommandSelector() const;
  void SetCommandSelector(LYRCommandSelector* selector);
  const LYRString* GetDefaultCommand() const { return _defaultCommand.get(); }  // ID of the header that starts when nothing runs
  void SetDefaultCommand(const LYRString& headerId);
  void UnsetDefaultCommand() { _defaultCommand.reset(); }
  // start 1: the default command starts the next time that this editor becomes current.
  void SetStartDefaultCmd(int start) { _startDefault = start; }
  // ID of the header that starts in place of the default one, after a double click on its button; null: none.
  const LYRString* GetRepeatedCommand() const { return _repeatedCommand.get(); }
  void SetRepeatedCommand(const LYRString& headerId);
  void UnsetRepeatedCommand();
  virtual LYRCmdContainer* GetContextualMenu();
  LYREditingContext* GetEditingContext() const;  // what to pass to LYRCmdWorkshop::SetEditingContext for this editor
  LYRP3Editor* GetP3Editor();                    // made on first use
  LYRDiaNoEngine* GetNoEngine() const;  // connects the editor with the undo history; null during construction and destruction

  // Sets of objects: those that are selected (CSO), highlighted (HSO) and under the pointer (PSO); those that commands show for a
  // while, in three kinds of display (LYRISO); those that show themselves in a toolbar (SDO).
  LYRCSO* GetCSO() const;
  LYRHSO* GetHSO() const;
  LYRPSO* GetPSO() const;
  LYRISO* GetISO() const;
  LYRISO* GetFurtiveISO() const;
  LYRISO* GetBackgrdISO() const;
  LYRSDO* GetSDO() const;
  void SetCSO(LYRCSO* set);
  void SetHSO(LYRHSO* set);
  void SetPSO(LYRPSO* set);
  // SetISO, SetFurtiveISO and SetBackgrdISO empty the former set, unless it is the parent's. They add no viewers to the new set:
  // call LYRISO::AddViewer, or nobody sees its objects.
  void SetISO(LYRISO* set);
  void SetFurtiveISO(LYRISO* set);
  void SetBackgrdISO(LYRISO* set);
  void SetSDO(LYRSDO* set);
  // The prompt names what is under the pointer. CloseCBPSO stops that, and OpenCBPSO starts it again.
  void OpenCBPSO();
  void CloseCBPSO();

  // The editor's own command headers: one table for each workshop that it has been in.
  LYRCommandHeaderList* GetHeaderList(const LYRString& workshop) const;         // null: it has not been in that workshop
  void SetHeaderList(const LYRString& workshop, LYRCommandHeaderList* orNull);  // takes it over, and deletes the former one
  LYRCommandHeaderList* GetUnsubscribedHeaderList();  // keeps the old headers of workshops that were built anew

  // Windows
  virtual LYRFrmWindow* CreateDefaultWindow() { return nullptr; }  // override it: makes the window for Show
  void Show();                                                     // opens its first window, unless it has one
  void ActivateByWindow();  // brings the document to the front, in the window that was used last
  int GetWindowCount() const { return _windowCount; }
  void SetWindowName(const LYRUnicodeString& name);
  void AddWindow(LYRFrmWindow* window);  // called by the window itself, as RemoveWindow is
  // 1: the window has to stay: it is the last one, and goes when the document has been closed.
  int RemoveWindow(LYRFrmWindow* window);
  LYRDlgDecorator* GetDecorator() const;  // parent of its windows and boxes. The boxes show only while the editor is current

  void SetPrompt(const LYRUnicodeString& text);  // shows when the editor becomes current
  void DisplayPrompt();                          // shows it now, even if the editor is not current

  // Drag and drop
  virtual LYRFrmDropSource* GetDropSource();
  virtual void SetDropSource(LYRFrmDropSource* source);
  virtual LYRFrmDropTarget* GetDropTarget();
  virtual void SetDropTarget(LYRFrmDropTarget* target);

  // Axes
  const LYRMathTransformation& GetModelMatrix() const { return _modelMatrix; }  // from the UI-active object to the root
  void SetModelMatrix(const LYRMathTransformation& matrix) { _modelMatrix = matrix; }
  const LYRMathAxis& GetCurrentLocalAxisSystem() const { return _axis; }
  void GetCurrentLocalAxisSystemInfo(LYRUnicodeString& name, int& isAbsolute) const;  // 0: in the axes of the active object
  // nameOrNull null: the former name stays.
  void SetCurrentLocalAxisSystem(const LYRMathAxis& axis, const LYRUnicodeString* nameOrNull, int isAbsolute);
  const LYRMathAxis2D& GetCurrentLocalAxisSystem2D() const { return _axis2D; }
  void SetCurrentLocalAxisSystem2D(const LYRMathAxis2D& axis);

  // Compass and graphic properties, for the libraries that bring them. An editor has one compass: the levels 0 and 1 both
  // mean it. Before you set another one, call SetCompass(nullptr, -1). The editor holds no reference to the compass.
  LYRBaseUnknown* GetCompass(int level);
  void SetCompass(LYRBaseUnknown* compass, int level);
  LYRBaseUnknown* GetGraphicPropertiesToolbarManager() const { return _graphicProperties.Get(); }
  void SetGraphicPropertiesToolbarManager(LYRBaseUnknown* manager) { _graphicProperties = manager; }

  // The document as it is embedded in others. The editor makes an LYROleDocument of its own, until a container sets one; that
  // belongs to the container.
  LYROleDocument* GetOleDocument() const;
  void SetOleDocument(LYROleDocument* ofContainerOrNull);
  static void SetInitByOleDocument(int byIt);  // 1: the next editor makes no LYROleDocument
  int IsOleEmbedded() const;
  // NotifyDataChange, NotifySave, ROTRegister: see LYROleDocument.
  void NotifyDataChange();
  void NotifySave();
  void ROTRegister(const LYRString& name);
  virtual void* MemoryDraw(unsigned short /*format*/, int /*width*/, int /*height*/) { return nullptr; }  // see LYRIDocumentEdit

 protected:
  ~LYRFrmEditor() override;

 private:
  friend class LYRFrmContext;
  struct Sets {
    LYRHandle<LYRHSO> highlighted;
    LYRHandle<LYRPSO> preselected;
    LYRHandle<LYRCSO> selected;
    LYRHandle<LYRISO> interactive[3];
    LYRHandle<LYRSDO> displayed;
  };

  // Construction
  void Init(LYRFrmEditor* parent);
  void MakeSelector();
  void MakeSets();
  void MakeUndoEngine();
  void MakeDecorator();

  // Closing, step by step
  void LeaveActiveObject();
  void EndCompass();
  void LeaveDocument();
  void CloseWindows();
  void EndSelector();
  LYRCommand* CloseByHeader(const LYRString& headerId);
  void ReplaceISO(int type, LYRISO* set);

  // LYRFrmContext changes the current editor by SetCurrentEditorFromContext, and announces that by SendEditorChangeEvents.
  static void SetCurrentEditorFromContext(LYRFrmEditor* editorOrNull);
  static void SendEditorChangeEvents(LYRFrmEditor* former, LYRFrmEditor* current);
  void ForgetCurrentEditor();
  void ResumeCommands();
  void NoMoreCommandsCB(LYRCallbackEvent event, void* selector, LYRNotification* n, void* clientData, LYRCallback id);
  void RestartInBackground();
  void RestartCommand();
  void PSOChanged(LYRCallbackEvent event, void* set, LYRNotification* n, void* clientData, LYRCallback id);

  LYRWeak<LYRDocument> _document;
  LYRHandle<LYRIContainer> _container;
  LYRWeak<LYRFrmEditor> _parent;
  LYRBaseUnknown_WR _editedContents;

  LYRHandle<LYREditingContext> _editingContext;
  LYRHandle<LYRCmdContainer> _contextualMenu;
  LYRWeak<LYRCommandSelector> _selector;
  LYRCallback _noMoreCommands = 0, _preselection = 0;
  Sets _sets, _setsOfParent;  // what came from the parent stays as it is when this editor ends
  LYRHandle<LYRDiaNoEngine> _undoEngine;
  LYRHandle<LYRFrmDropSource> _dropSource;
  LYRHandle<LYRFrmDropTarget> _dropTarget;
  LYRHandle<LYRActiveObject> _activeObject;
  LYRWeak<LYRDlgDecorator> _decorator;
  LYRHandle<LYROleDocument> _ownOleDocument;
  LYRWeak<LYROleDocument> _oleDocument;  // that one, or a container's
  LYRWeak<LYRFrmCompassCommand> _compass;
  LYRHandle<LYRP3Editor> _p3Editor;
  LYRBaseUnknown_var _graphicProperties;

  std::unique_ptr<LYRString> _defaultCommand, _repeatedCommand;
  std::vector<std::pair<LYRString, std::unique_ptr<LYRCommandHeaderList>>> _headerLists;
  std::unique_ptr<LYRCommandHeaderList> _unsubscribedHeaders;
  LYRUnicodeString _prompt, _axisName;
  LYRMathTransformation _modelMatrix;
  LYRMathAxis _axis;
  LYRMathAxis2D _axis2D;
  int _axisType = 0, _windowCount = 0, _startDefault = 0, _closing = 0;
  bool _closed = false;
};
