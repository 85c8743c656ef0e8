// Plays another program, which embeds our documents in its own. The command "Container" takes the steps that it does: "new open".
#include <QImage>
#include <sstream>

#include "CClassFactory.h"
#include "Dravo.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRCommandHeader.h"
#include "LYREnvironment.h"
#include "LYROleDocument.h"
#include "LYRSession.h"
#include "LYRStorage.h"

namespace {

// A storage in memory: Write replaces all earlier bytes and Read gives back the last ones written.
struct Memory : IStorage {
  HRESULT Read(LYRBinary& out) override { return out = bytes, S_OK; }
  HRESULT Write(const LYRBinary& in) override { return bytes = in, S_OK; }
  LYRBinary bytes;
};
// Kept until the program ends, so that "load" can read what an earlier step or an earlier
// Container command saved.
Memory& Storage() {
  static auto* const storage = new Memory;
  return *storage;
}

// The one embedded document that all steps share. It is empty until Insert succeeds, so steps such
// as "open" or "save" need "new", "load", "link" or "offer" before them.
LYRHandle<LYROleDocument>& Object() {
  static auto* const object = new LYRHandle<LYROleDocument>;
  return *object;
}

struct Site : IOleClientSite {
  HRESULT SaveObject() override {
    std::puts("the user saves");
    return Object()->SaveToStorage(&Storage(), 1);
  }
};

// Makes an object through the class factory, as a foreign program would, but does not fill it:
// "new", "load" and "link" do that next. On failure Object keeps what it held.
void Insert() {
  const LYRHandle<IClassFactory> factory = LYREmbedding::FindClass(*CClassFactory::FindClassId("LYRPart"));
  LYRHandle<IUnknown> made;
  if (!factory || FAILED(factory->CreateInstance(nullptr, IID_IUnknown, made.Out())))
    return void(std::puts("nothing is offered"));
  Object() = made;
  // The handle to the site ends with this statement, so only a reference that the document takes
  // keeps the site alive.
  Object()->SetClientSite(LYRNew<Site>().Get());
}

// Without a picture the image is null, so this prints "picture 0 x 0, empty".
void Show(const std::unique_ptr<LYRBinary>& picture) {
  const QImage image = picture ? QImage::fromData(QByteArray(picture->GetData(), int(picture->GetSize())), "PNG") : QImage();
  bool drawn = false;
  // Looks only at the middle row, row 50 of 100; one pixel there that is not fully transparent is
  // enough.
  for (int x = 0; x < image.width(); ++x) drawn |= qAlpha(image.pixel(x, image.height() / 2)) != 0;
  std::printf("picture %d x %d, %s\n", image.width(), image.height(), drawn ? "drawn" : "empty");
}

// Runs one step; an unknown word does nothing.
void Do(const std::string& step) {
  auto& dravo = *static_cast<Dravo*>(LYRApplication::MainApplication());
  const LYRUnicodeString file = LYRUnicodeString(LYRGetEnv("HOME")) + "/bolt.LYRPart";
  if (step == "offer") Insert();
  if (step == "new") Insert(), Object()->InitNew(&Storage());
  if (step == "load") Insert(), Object()->LoadFromStorage(&Storage());
  if (step == "link") Insert(), Object()->Load(file, 0);
  if (step == "open") Object()->OpenEdit(nullptr);
  if (step == "picture") Show(Object()->GetData(LYRIDocumentEdit::Picture));
  if (step == "save") Object()->SaveToStorage(&Storage(), 1);
  if (step == "copy") {
    // The copy gets a storage of its own, so the bytes in Storage stay as they were.
    Memory other;
    const HRESULT rc = Object()->SaveToStorage(&other, 0);
    std::printf("copy: %x, %s\n", unsigned(rc), other.bytes.GetSize() ? "written" : "empty");
  }
  // Compared with S_OK because the answer for "unchanged", S_FALSE, also counts as success.
  if (step == "changed") std::puts(Object()->IsDirty() == S_OK ? "changed" : "as saved");
  if (step == "saveas") std::puts(LYRCommandHeader::GetHeaderFromList("FileSaveAs", 1)->IsAvailable() ? "save as" : "no save as");
  if (step == "running") std::puts(LYREmbedding::FindRunning(file) ? "running" : "not running");
  if (step == "close") Object()->Close(LYROleDocument::NoSave);
  if (step == "release") Object() = nullptr;
  if (step == "count") {
    // AddRef2 counts this call as well, hence the minus one: 3 means 2 other holders. Release2
    // takes it back.
    std::printf("%lu holders, %d documents\n", dravo.AddRef2() - 1, LYRSession::GetPtrSession()->GetDocuments().Size());
    dravo.Release2();
  }
}

class Container : public LYRCommand {
  LYR_CLASS(Container)
 public:
  // Splits the argument at white space and runs the words in order, all within the constructor;
  // the output is flushed once at the end.
  explicit Container(const LYRString* steps) : LYRCommand(nullptr, ClassName()) {
    std::istringstream words(steps->CastToCharPtr());
    for (std::string step; words >> step;) Do(step);
    std::fflush(stdout);
    RequestDelayedDestruction();
  }
};
LYR_DEFINE_CLASS(Container, LYRCommand)
LYR_CREATOR(Container, LYRString*)

}  // namespace
