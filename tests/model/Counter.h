#pragma once

#include <gtest/gtest.h>

#include "LYRDocument.h"
#include "LYRIModelUndoRedoManager.h"
#include "LYRNotifier.h"
#include "LYRSession.h"
#include "PrintTexts.h"

// A document type that holds one number.
class Counter : public LYRDocument {
  LYR_CLASS(Counter)
 public:
  Counter() { ++made; }
  int Get() const { return _value; }
  void Set(int value) {
    Change([this, value] { _value = value; }, [this, old = _value] { _value = old; });
  }
  static inline int made = 0;

 protected:
  ~Counter() override { --made; }
  HRESULT Write(LYRBinary& bytes) const override;
  HRESULT Read(const LYRBinary& bytes) override;

 private:
  int _value = 0;
};

// A session of its own for each test, and what it announces.
class ModelTest : public LYRBaseUnknown, public testing::Test {
 protected:
  ModelTest();
  ~ModelTest() override;

  static Counter* NewCounter() { return static_cast<Counter*>(New("Counter")); }
  static LYRDocument* New(const char* type);
  void Heard(LYRCallbackEvent event, void* session, LYRNotification* notification, void*, LYRCallback);
  virtual void OnRemove(LYRDocument* /*document*/) {}

  LYRString heard;  // "+Counter1 save-Counter1 -Counter1 "
};

// The undo of a document, without the arguments that never change.
struct UndoOf {
  explicit UndoOf(LYRDocument* document) : manager(document) {}
  int New() { return manager->NewTransaction(context, error); }
  HRESULT Undo(unsigned id) { return manager->UndoTransactions(id, id, error); }
  HRESULT Redo(unsigned id) { return manager->RedoTransactions(id, id, error); }
  HRESULT Delete(unsigned from, unsigned to) { return manager->DeleteTransactions(from, to, error); }
  HRESULT Concatenate(unsigned later, unsigned earlier) { return manager->ConcatenateTransactions(later, earlier, error); }

  LYRIModelUndoRedoManager_var manager;
  OmbUndoRedoContext context;
  OmbUndoRedoErrorId error = OMBUNDO_NO_ERROR;
};
