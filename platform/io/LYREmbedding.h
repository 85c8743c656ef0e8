// Documents embedded in others. It works inside the process: no other program takes part.
#pragma once

#include "LYRBase.h"

typedef LYRBaseUnknown IUnknown;
inline constexpr IID IID_IUnknown{{0, 0, 0, 0, 0, 0, 0, 0, 0xC0, 0, 0, 0, 0, 0, 0, 0x46}};

constexpr HRESULT E_UNEXPECTED = HRESULT(0x8000FFFF);
constexpr HRESULT CLASS_E_NOAGGREGATION = HRESULT(0x80040110);
constexpr HRESULT OLE_E_PROMPTSAVECANCELLED = HRESULT(0x8004000C);  // the user wants neither to save nor to lose his changes

class IClassFactory : public IUnknown {
 public:
  virtual HRESULT CreateInstance(IUnknown* outer, const IID& iid, void** out) = 0;
  virtual HRESULT LockServer(int lock) = 0;
};
LYR_INTERFACE(IClassFactory)

class IOleClientSite : public IUnknown {  // the container, as the embedded document knows it
 public:
  virtual HRESULT SaveObject() = 0;  // stores the document in the container
};
LYR_INTERFACE(IOleClientSite)

class IOleAdviseHolder : public IUnknown {  // tells containers what happens to the document
 public:
  virtual HRESULT SendOnSave() = 0;
  virtual HRESULT SendOnClose() = 0;
};
LYR_INTERFACE(IOleAdviseHolder)

struct LYREmbedding {
  static unsigned RegisterClass(const CLSID& id, IClassFactory* factory);  // cookie above 0; holds a reference
  static void RevokeClass(unsigned cookie);
  static LYRHandle<IClassFactory> FindClass(const CLSID& id);  // for a container that wants to embed such a document

  static unsigned RegisterRunning(const LYRUnicodeString& file, IUnknown* object);  // cookie above 0; holds no reference
  static void RevokeRunning(unsigned cookie);
  static void NoteChange(unsigned cookie);  // sets the time of the object's last change to now
  // changed: when it last changed, in nanoseconds since 1970.
  static LYRBaseUnknown_var FindRunning(const LYRUnicodeString& file, int64_t* changed = nullptr);

  static void LockExternal(IUnknown* object, int lock);  // 1 adds a reference for a container, 0 gives one back
  static void Disconnect(IUnknown* object);              // gives back all references of LockExternal; safe in a destructor
};

// Tells the user's desktop which files the program opens: copies the installation's "resources/desktop" into his data folder.
// VORNAUnregister deletes the copies. mode and name are not used.
HRESULT VORNARegister(int mode = 1, const char* name = nullptr);
HRESULT VORNAUnregister();
int LYRGetScreenDpi(int vertical);
int LYRMulDiv(int value, int times, int by);  // rounds half away from zero; -1 when the result is no int
