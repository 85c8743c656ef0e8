#pragma once
#include "LYRBase.h"

class LYRDocument;
class LYRFrmEditor;

// What a document, or an element of one, can be asked.

class LYRIPersistent : public LYRBaseUnknown {
 public:
  virtual int IsDirty() = 0;
  virtual HRESULT Save() = 0;
};
LYR_INTERFACE(LYRIPersistent)
template <class T>
struct LYRTie<LYRIPersistent, T> : LYRTieTo<LYRIPersistent, T> {
  int IsDirty() override { return this->Impl()->IsDirty(); }
  HRESULT Save() override { return this->Impl()->Save(); }
};

class LYRILinkableObject : public LYRBaseUnknown {
 public:
  virtual LYRDocument* GetDocument() = 0;  // the document that it belongs to, or null
};
LYR_INTERFACE(LYRILinkableObject)
template <class T>
struct LYRTie<LYRILinkableObject, T> : LYRTieTo<LYRILinkableObject, T> {
  LYRDocument* GetDocument() override { return this->Impl()->GetDocument(); }
};

class LYRIReferenceDocument : public LYRBaseUnknown {
 public:
  virtual LYRDocument* GetReferenceDocument() = 0;  // the other document that this element shows, or null
};
LYR_INTERFACE(LYRIReferenceDocument)

class LYRIEditor : public LYRBaseUnknown {
 public:
  virtual LYRFrmEditor* GetEditor() = 0;  // made on the first request; no reference. Null: the document cannot be edited
};
LYR_INTERFACE(LYRIEditor)

class LYRInit : public LYRBaseUnknown {  // for extensions of a document class, or of LYRFrmObjectEditor
 public:
  // An extension of a document class is called with 1 for each new document, to fill it, and not when a document is opened.
  // Set the values directly there: LYRDocument::Change would mark the new document as modified.
  // An extension of LYRFrmObjectEditor is called with 0 when an editor has been made, and with 1 when it has closed.
  virtual void Init(int how) = 0;
};
LYR_INTERFACE(LYRInit)

class LYRIContainer : public LYRBaseUnknown {};  // what an LYRFrmEditor can edit in place of a document
LYR_INTERFACE(LYRIContainer)
