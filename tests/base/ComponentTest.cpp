/*
 * Checks the component model: objects, the extensions that add interfaces to them, the handles
 * that keep both alive, and also boxed values and GUIDs. The small classes declare themselves with
 * the LYR macros, which enter them in a dictionary by name. A query for an interface goes through
 * this dictionary, creates the extension if needed and answers with a forwarder. The counter of
 * living objects shows when an object and its extensions are really gone.
 */
#include <gtest/gtest.h>

#include "LYRBase.h"
#include "LYRBoxedValue.h"
#include "LYRIAlias.h"

namespace {

// Both constructors and destructors of TestPart and TestCounter keep it. A copy made by the
// implicit copy constructor is not counted, so CopyStartsAlone adds it by hand.
int living = 0;  // components of the classes below

class LYRITestCounter : public LYRBaseUnknown {
 public:
  virtual int Next() = 0;
};
LYR_INTERFACE(LYRITestCounter)
class LYRITestUnanswered : public LYRBaseUnknown {};
// No class has an adapter for this interface, so each query for it has to fail.
LYR_INTERFACE(LYRITestUnanswered)

}  // namespace

// The specialization must stand in the namespace of the template itself, which is why the unnamed
// namespace is closed before it and opened again after it.
template <class T>
struct LYRTie<LYRITestCounter, T> : LYRTieTo<LYRITestCounter, T> {
  // The base depends on T, so without "this->" the compiler would not look for Impl there.
  int Next() override { return this->Impl()->Next(); }
};

namespace {

class TestPart : public LYRBaseUnknown {
  LYR_CLASS(TestPart)
 public:
  TestPart() { ++living; }
  ~TestPart() override { --living; }
  // Not an override, for TestPart does not derive from LYRIAlias. The adapter below makes the
  // forwarder that calls it.
  HRESULT GetAlias(LYRUnicodeString& out) {
    out = "Part.1";
    return S_OK;
  }
};
LYR_DEFINE_CLASS(TestPart, LYRBaseUnknown)
LYR_CREATOR(TestPart)
LYR_ADAPTER(LYRIAlias, TestPart)

class TestScrew : public TestPart {
  LYR_CLASS(TestScrew)
};
// There is no adapter here: a TestScrew answers to LYRIAlias and LYRITestCounter through its base
// TestPart.
LYR_DEFINE_CLASS(TestScrew, TestPart)

class TestPlainScrew : public TestScrew {};  // without LYR_CLASS

// Extends the class TestPart and the mere name "TestMereName". LYRTie forwards the calls of its interface.
class TestCounter : public LYRBaseUnknown {
  LYR_CLASS(TestCounter)
 public:
  // GetImpl must give the extended object even while the extension is being built. The test
  // compares the name stored here with "TestPart".
  TestCounter() : ownerAtBirth(GetImpl()->IsA()) { ++living; }
  ~TestCounter() override {
    --living;
    // Takes and drops a reference while the whole is being destroyed, which must not start a
    // second destruction.
    const LYRBaseUnknown_var extended = GetImpl();  // the extended object can still be used
  }
  int Next() { return ++_value; }
  void ChangeComponentState(int, int to) override { state = to; }
  const LYRString ownerAtBirth;
  int state = 0;

 private:
  int _value = 0;
};
LYR_DEFINE_EXTENSION(TestCounter, LYRBaseUnknown, "TestPart", "TestMereName")
LYR_ADAPTER(LYRITestCounter, TestCounter)

TEST(Component, ExtensionIsOneWithItsObject) {
  LYRHandle<TestPart> part = LYRNew<TestPart>();
  LYRITestCounter_var counter = part;
  ASSERT_TRUE(counter);
  EXPECT_EQ(counter->Next(), 1);
  // One part and one extension, which the query has created.
  EXPECT_EQ(living, 2);
  const LYRWeak<TestPart> weak = part.Get();
  const LYRWeak<LYRITestCounter> weakCounter = counter.Get();

  // Goes from the interface back to the extension itself. GetImpl(0) is then the object it extends
  // and GetImpl(1) the extension.
  LYRHandle<TestCounter> code = counter;
  EXPECT_STREQ(code->IsA(), "TestCounter");
  EXPECT_EQ(code->ownerAtBirth, "TestPart");
  EXPECT_EQ(code->GetImpl(0), part.Get());
  EXPECT_EQ(code->GetImpl(1), code.Get());
  EXPECT_STREQ(counter->IsA(), "TestCounter");
  // Handles to the part, its extension and the interface count as equal, because they all stand
  // for one object.
  EXPECT_TRUE(counter == part && code == part && part == counter);
  // The call is made on the part, but the extension hears it and stores the second number.
  part->ChangeComponentState(1, 2);
  EXPECT_EQ(code->state, 2);

  code = nullptr;
  part = nullptr;  // `counter`, a reference to the extension, keeps the object alive
  // The query goes through the part again and finds the same extension: its value goes on from 1
  // to 2.
  LYRITestCounter_var again = weak.Get();
  EXPECT_EQ(again.Get(), counter.Get());
  EXPECT_EQ(again->Next(), 2);
  EXPECT_EQ(weakCounter.Get(), counter.Get());
  // Only `counter` and `again` hold references; the two weak ones do not count.
  EXPECT_EQ(counter->GetRefCount(), 2u);

  again = counter = nullptr;
  EXPECT_EQ(living, 0);
  EXPECT_FALSE(weak.Get() || weakCounter.Get());
}

TEST(Component, QueryFollowsClassesAndNames) {
  // `counts` tells whether LYRITestCounter answers, which needs just the right name. `hasAlias`
  // needs the code of TestPart, so an LYRObject that is merely called "TestScrew" counts but has
  // no alias.
  struct {
    LYRBaseUnknown_var object;
    bool counts, hasAlias;
    const char* isA;
  } const cases[] = {
      {LYRNew<TestPart>(), true, true, "TestPart"},
      {LYRNew<TestScrew>(), true, true, "TestScrew"},
      {LYRNew<TestPlainScrew>(), true, true, "TestScrew"},
      {LYRNew<LYRObject>("TestMereName"), true, false, "TestMereName"},
      {LYRNew<LYRObject>("TestScrew"), true, false, "TestScrew"},  // an LYRObject with the name of a class, but not its code
      {LYRNew<LYRObject>("TestUnknownName"), false, false, "TestUnknownName"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.isA);
    EXPECT_STREQ(c.object->IsA(), c.isA);
    LYRITestCounter_var counter = c.object;
    EXPECT_EQ(bool(counter), c.counts);
    EXPECT_TRUE(!counter || counter == c.object);
    LYRIAlias_var alias = c.object;
    EXPECT_EQ(bool(alias), c.hasAlias);
    EXPECT_EQ(bool(LYRHandle<TestPart>(c.object)), c.hasAlias);
    // Starts with a value that is not null, so the check below proves that a failed query clears
    // it.
    void* out = &out;
    EXPECT_EQ(c.object->QueryInterface(IID_LYRITestUnanswered, &out), E_NOINTERFACE);
    EXPECT_EQ(out, nullptr);
  }
  // A forwarder answers like the object behind it, and LYRSysDynamicCast finds that object.
  LYRIAlias_var alias = cases[1].object;
  EXPECT_STREQ(alias->IsA(), "TestScrew");
  EXPECT_TRUE(alias->IsAKindOf("TestPart"));
  EXPECT_FALSE(alias->IsAKindOf("TestNobody"));
  EXPECT_EQ(LYRSysDynamicCast<TestPart>(alias.Get()), cases[1].object.Get());
  EXPECT_EQ(LYRAliasOf(alias.Get()), "Part.1");
  // Nothing answers to LYRIAlias here, so the name of the object's class takes the place of the
  // alias.
  EXPECT_EQ(LYRAliasOf(cases[3].object.Get()), "TestMereName");
}

TEST(Component, DictionaryTellsWhoAnswers) {
  LYRListValLYRString classes;
  LYRMetaClass::ListOfSupportedClass("LYRITestCounter", classes);
  // Lists the names that the extension was declared for. TestScrew is absent, although its objects
  // answer by inheritance.
  EXPECT_EQ(classes, (LYRListValLYRString{"TestPart", "TestMereName"}));
  EXPECT_STREQ(LYRQueryFramework("TestMereName", "LYRITestCounter"), "Tests");
  EXPECT_STREQ(LYRQueryFramework("TestMereName", "LYRIAlias"), "");
  EXPECT_STREQ(fct_FindMetaObject("TestScrew")->GetBase()->GetName(), "TestPart");
  // The name occurs only in the dictionary of extensions; no class with code stands behind it.
  EXPECT_EQ(fct_FindMetaObject("TestMereName"), nullptr);
  LYRString name;
  EXPECT_EQ(QueryDicoIIDNameByIID(IID_LYRITestCounter, name), S_OK);
  EXPECT_EQ(name, "LYRITestCounter");
  EXPECT_EQ(QueryDicoIIDNameByIID(IID{}, name), E_FAIL);
  // The failed search has cleared the name found before.
  EXPECT_EQ(name, "");
}

// Its destructor does what easily ends an object twice or revives it: it takes a reference to
// itself, asks weak references and sends an event. It also listens to its own event.
class TestMortal : public LYRBaseUnknown {
  LYR_CLASS(TestMortal)
 public:
  LYR_EVENT(Dying)
  TestMortal() : _self(this) { AddCallback(this, this, Dying(), &TestMortal::OnDying); }
  ~TestMortal() override {
    ++ends;
    // When this handle goes, the count falls again, but the destructor must not run a second time.
    LYRBaseUnknown_var reference = this;
    EXPECT_EQ(_self.Get(), nullptr);
    EXPECT_EQ(LYRWeak<TestMortal>(this).Get(), nullptr);
    EXPECT_TRUE(IsNull());
    // Others still hear this last event, but the object itself, already in its destructor, no
    // longer does.
    Announce(Dying());
  }
  static int ends, heardByItself;

 private:
  void OnDying(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ++heardByItself; }
  LYRWeak<TestMortal> _self;
};
int TestMortal::ends = 0;
int TestMortal::heardByItself = 0;
LYR_DEFINE_CLASS(TestMortal, LYRBaseUnknown)
LYR_DEFINE_EVENT(TestMortal, Dying)

class TestMourner : public LYRBaseUnknown {
 public:
  void OnDying(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ++heard; }
  int heard = 0;
};

TEST(Component, EndsOnceWhateverItsDestructorDoes) {
  TestMourner mourner;  // on the stack: handles must not delete it
  { LYRBaseUnknown_var borrowed = &mourner; }
  LYRHandle<TestMortal> mortal = LYRNew<TestMortal>();
  LYRBaseUnknown::AddCallback(&mourner, mortal.Get(), TestMortal::Dying(), &TestMourner::OnDying);
  // Both listeners hear this one. The destructor sends the second, so the mourner ends with 2 and
  // the object with 1, while `ends` is 1.
  mortal->Announce(TestMortal::Dying());
  EXPECT_EQ(TestMortal::heardByItself, 1);
  mortal = nullptr;
  EXPECT_EQ(TestMortal::ends, 1);
  EXPECT_EQ(TestMortal::heardByItself, 1);
  EXPECT_EQ(mourner.heard, 2);
}

TEST(Component, CopyStartsAlone) {
  LYRHandle<TestPart> part = LYRNew<TestPart>();
  LYRITestCounter_var(part)->Next();
  const LYRWeak<TestPart> weak = part.Get();
  // The copy takes over neither the count of references nor the weak references nor the extension
  // of the original. Its own counter therefore starts at 1, although that of the part has already
  // been used.
  TestPart copy = *part.Get();
  ++living;
  EXPECT_EQ(copy.GetRefCount(), 1u);
  EXPECT_FALSE(weak == LYRWeak<TestPart>(&copy));
  EXPECT_EQ(LYRITestCounter_var(&copy)->Next(), 1);
}

TEST(Handle, EmptyOneThrowsTheSystemError) {
  // TestMourner does not answer to LYRIAlias, so the handle stays empty.
  LYRIAlias_var empty = LYRNew<TestMourner>();
  EXPECT_TRUE(empty == nullptr);
  try {
    LYRUnicodeString name;
    empty->GetAlias(name);
    FAIL();
  } catch (LYRError* error) {
    // The error is thrown as a pointer to a counted object, so whoever catches it has to release
    // it.
    error->Release();
  }
}

TEST(BoxedValue, KeepsItsType) {
  int number = 5;
  bool flag = false;
  LYRString text;
  LYRUnicodeString characters;
  EXPECT_EQ(LYRUnbox(LYRBox(7), number), S_OK);
  EXPECT_EQ(number, 7);
  EXPECT_EQ(LYRUnbox(LYRBox("literal"), text), S_OK);
  EXPECT_EQ(text, "literal");
  // No conversion takes place: an int does not become a bool, nor an LYRUnicodeString an
  // LYRString. A failure leaves the target as it was, so `text` is still "literal" afterwards.
  EXPECT_EQ(LYRUnbox(LYRBox(1), flag), E_FAIL);
  EXPECT_EQ(LYRUnbox(LYRBox(characters), text), E_FAIL);
  EXPECT_EQ(LYRUnbox(nullptr, text), E_FAIL);
  EXPECT_EQ(text, "literal");
  const LYRHandle<LYRBoxedValue> box = LYRBox(1.5);
  EXPECT_STREQ(box->IsA(), "LYRBoxingOfdouble");
  EXPECT_STREQ(box->GetType(), "double");
  EXPECT_TRUE(box->Equals(LYRBox(1.5).Get()));
  // 1.5f has the same value as 1.5, but boxes of different types are never equal.
  EXPECT_FALSE(box->Equals(LYRBox(1.5f).Get()) || box->Equals(LYRBox(2.5).Get()) || box->Equals(nullptr));
}

TEST(Guid, IsReadWholeOrNotAtAll) {
  GUID id;
  EXPECT_EQ(ConvertStringToGUID("b27b7fcd-5adc-11d2-9c4e-0060B0CFE5B9", id), S_OK);
  // The bytes keep the order of the digits in the text, so the first pair gives byte 0 and the
  // last pair byte 15. Capital and small letters mean the same.
  EXPECT_EQ(id.bytes[0], 0xb2);
  EXPECT_EQ(id.bytes[15], 0xb9);
  GUID braced;
  EXPECT_EQ(ConvertStringToGUID("{b27b7fcd-5adc-11d2-9c4e-0060b0cfe5b9}", braced), S_OK);
  EXPECT_EQ(braced, id);
  // Among these are texts with a digit too few, a letter that is no digit, a hyphen in the wrong
  // place and digits left over.
  for (const char* text : {"", "LYRIAlias", "b27b7fcd-5adc-11d2-9c4e-0060b0cfe5b", "b27b7fcd-5adc-11d2-9c4e-0060b0cfe5bg",
                           "b27b7fcd5adc-11d2-9c4e--0060b0cfe5b9", "b27b7fcd-5adc-11d2-9c4e-0060b0cfe5b900",
                           "{b27b7fcd-5adc-11d2-9c4e-0060b0cfe5b9"}) {
    EXPECT_EQ(ConvertStringToGUID(text, id), E_INVALIDARG) << text;
    // The first round starts with the valid value from above, so it proves that a failure sets the
    // result to zero instead of leaving it.
    EXPECT_EQ(id, GUID{}) << text;
  }
}

}  // namespace
