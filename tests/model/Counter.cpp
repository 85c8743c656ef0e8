/*
 * Implements the small document type of the model tests, which stores its number as decimal text,
 * and the fixture that gives each test a fresh session and records what that session announces.
 */
#include "Counter.h"

LYR_DEFINE_CLASS(Counter, LYRDocument)
LYR_CREATOR(Counter)

HRESULT Counter::Write(LYRBinary& bytes) const {
  const LYRString text = LYRString::BuildFromNum(_value);
  bytes = LYRBinary(text.CastToCharPtr(), text.GetView().size());
  return S_OK;
}

HRESULT Counter::Read(const LYRBinary& bytes) {
  // The whole content must be a number: "1;" fails, which the tests use as a damaged file.
  return LYRString(bytes.GetData(), bytes.GetSize()).ConvertToNum(_value) ? S_OK : E_FAIL;
}

ModelTest::ModelTest() {
  LYRSession::Create_Session("test");
  AddCallback(this, LYRSession::GetPtrSession(), nullptr, &ModelTest::Heard);
}

ModelTest::~ModelTest() {
  // Settling first lets go of references that are held until the next turn; only then does a
  // remaining Counter mean a leak.
  LYRNotifier::Settle();
  LYRResetModel();
  EXPECT_EQ(Counter::made, 0) << "documents left behind";
}

LYRDocument* ModelTest::New(const char* type) {
  LYRDocument* document = nullptr;
  EXPECT_EQ(LYRDocumentServices::New(type, document), S_OK);
  return document;
}

void ModelTest::Heard(LYRCallbackEvent event, void*, LYRNotification* notification, void*, LYRCallback) {
  LYRDocument* document = static_cast<LYRDocumentNotification*>(notification)->GiveDocument();
  heard += event == LYRSession::InitializeDocument() ? "+" : event == LYRSession::RemoveDocument() ? "-" : "save-";
  heard += LYRString(document->displayName()) + " ";
  if (event == LYRSession::RemoveDocument()) OnRemove(document);
}
