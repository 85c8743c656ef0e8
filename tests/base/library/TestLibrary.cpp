// Classes that the program learns of only when this library is loaded.
#include "LYRCreation.h"
#include "LYRIAlias.h"

// Does not derive from LYRIAlias; the adapter below connects the two, so GetAlias overrides
// nothing here.
class TestLateCommand : public LYRBaseUnknown {
  LYR_CLASS(TestLateCommand)
 public:
  // Copies the text, so the pointer must not be null but need not outlive the call.
  explicit TestLateCommand(LYRString* name) : _name(*name) {}
  HRESULT GetAlias(LYRUnicodeString& out) {
    out = _name;
    return S_OK;
  }

 private:
  LYRString _name;
};
LYR_DEFINE_CLASS(TestLateCommand, LYRBaseUnknown)
LYR_CREATOR(TestLateCommand, LYRString*)
LYR_ADAPTER(LYRIAlias, TestLateCommand)

class TestLateAlias : public LYRIAlias {
  LYR_CLASS(TestLateAlias)
 public:
  HRESULT GetAlias(LYRUnicodeString& out) override {
    out = "named late";
    return S_OK;
  }
};
// Extends a class known only by this name, which need not be defined here.
LYR_DEFINE_EXTENSION(TestLateAlias, LYRIAlias, "TestLateName")
LYR_ADAPTER(LYRIAlias, TestLateAlias)
