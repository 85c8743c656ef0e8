#pragma once

#include <memory>

#include "LYRBinary.h"
#include "LYREmbedding.h"

class LYRDocument;
class LYRFrmEditor;
struct IStorage;

// Lets another document in this process, the container, embed one of our documents or link to its file. A container gets its
// LYROleDocument from CClassFactory. For a document that has no container, the editor makes the LYROleDocument.
//
// When the last reference is released, the document closes; a window holds one, too. References also keep a program alive that
// was started to serve containers (Dravo::AddRef2).
class LYROleDocument : public IUnknown {
  LYR_CLASS(LYROleDocument)
 public:
  enum InsertionType { NotInserted, Linked, Embedded };
  enum SaveOption : unsigned long { SaveIfDirty, NoSave, PromptSave };

  explicit LYROleDocument(const LYRString& documentType, LYRFrmEditor* editorOrNull = nullptr);
  using IUnknown::QueryInterface;
  HRESULT QueryInterface(const IID& iid, void** out) override;  // IUnknown alone
  unsigned AddRef() override;
  unsigned Release() override;

  // Where the document comes from and goes to. A storage is used during the call alone.
  HRESULT InitNew(IStorage* storage);
  HRESULT LoadFromStorage(IStorage* storage);
  HRESULT SaveToStorage(IStorage* storage, int sameAsLoad);  // 0: a copy, the document still belongs to its own storage
  HRESULT Load(const LYRUnicodeString& file, unsigned long unused);
  HRESULT SaveEmbed();                  // asks the container to save the document, which it does by SaveToStorage
  HRESULT Close(unsigned long option);  // a SaveOption. Not S_OK: still open, since the user or a failed save kept it
  HRESULT IsDirty() const;              // S_OK: yes, S_FALSE: no
  void GetClassId(GUID* id) const;      // id stays as it is for a type that containers cannot ask for
  HRESULT GetCurFile(LYRUnicodeString& name) const;  // a path; when embedded, the name of its storage

  // How the container shows it
  HRESULT OpenEdit(IOleClientSite* unused);                   // in a window of this program
  std::unique_ptr<LYRBinary> GetData(unsigned short format);  // a picture as large as the extent, by LYRIDocumentEdit::MemoryDraw
  void SetExtent(unsigned long aspect, int width, int height);  // aspect 1; in hundredths of a millimetre
  // Names the document "<type> in <object>".
  HRESULT SetHostNames(const LYRUnicodeString& application, const LYRUnicodeString& object);
  int GetWidth() const { return _width; }  // pixels
  int GetHeight() const { return _height; }

  // The container's objects
  void SetClientSite(IOleClientSite* site) { _clientSite = site; }
  void SetAdviseHolder(IOleAdviseHolder* holder) { _adviseHolder = holder; }
  void SetHeldInterface(IUnknown* held) { _held = held; }  // keeps a reference until Close
  void NotifyDataChange();                                 // sets the time of the last change in the table of running objects
  void NotifySave();                                       // linked files only: NotifyDataChange, then tells the advise holder

  // In the table of running objects, where containers look for a file that is open
  void ROTRegister(const LYRString& name);
  void ROTRevoke();
  unsigned GetRotRegister() const { return _runningCookie; }  // 0: not there

  // For the editor
  InsertionType GetInsertionType() const { return _insertion; }
  void SetFrmEditor(LYRFrmEditor* editor);
  void SetKeepEditor(int keep) { _keepsEditor = keep != 0; }  // 1: the document stays open when the container lets go
  // lock 1: a window of the user holds the document.
  void LockByWindow(int lock);
  bool IsAbandoned() const;  // the container has let go, and only the user's window keeps it
  void GiveToUser();         // Save As calls it: the document no longer belongs to the container
  unsigned GetCount() const { return GetRefCount(); }

  static int ShouldRegister();  // 1 with REGISTER_CLASS_FACTORIES=TRUE: CClassFactory may offer documents to containers
  static int IsOleActivated();  // 1: CClassFactory has offered documents to containers
  static void SetOleActivated(int activated);

 protected:
  ~LYROleDocument() override;

 private:
  LYRDocument* GetDocument() const;
  HRESULT Open(const LYRUnicodeString& name);
  HRESULT Attach(LYRDocument* documentOrNull, bool isNew);
  HRESULT SaveForContainer();
  void LetGoOfEditor();

  LYRString _type;
  LYRWeak<LYRFrmEditor> _editor;
  InsertionType _insertion = NotInserted;
  bool _leavesEditor = false, _keepsEditor = false, _lockedByWindow = false;
  int _width = 600, _height = 400;
  unsigned _runningCookie = 0;
  LYRHandle<IOleClientSite> _clientSite;
  LYRHandle<IOleAdviseHolder> _adviseHolder;
  LYRHandle<IUnknown> _held;
};

// Lengths on the screen and in hundredths of a millimetre
int XformWidthInHimetricToPixels(int width);
int XformHeightInHimetricToPixels(int height);
int XformWidthInPixelsToHimetric(int width);
int XformHeightInPixelsToHimetric(int height);
