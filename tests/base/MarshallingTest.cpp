/*
 * Checks that objects written to an archive come back the same, with base parts, shared objects
 * and cycles, and that bad content is refused. A class takes part through a form, an extension
 * defined under the name of the class, whose Unmarshal must read the fields in the order in which
 * Marshal writes them. The helpers Write and Read put one object and all it refers to through an
 * archive, and the tests compare the result or damage the bytes in between.
 */
#include <gtest/gtest.h>

#include "LYRBase.h"
#include "LYRMarshalling.h"

namespace {

// Items with a name form a chain. TestSpecialItem also has a number, and refers to another item, `pal`.
class TestItem : public LYRBaseUnknown {
  LYR_CLASS(TestItem)
 public:
  LYRString name;
  LYRHandle<TestItem> next;
};
LYR_DEFINE_CLASS(TestItem, LYRBaseUnknown)

class TestSpecialItem : public TestItem {
  LYR_CLASS(TestSpecialItem)
 public:
  int number = 0;
  float weight = 0;
  LYRUnicodeString title;
  LYRBaseUnknown_var pal;
};
LYR_DEFINE_CLASS(TestSpecialItem, TestItem)

class TestItemForm : public LYRMarshallableCorba {
  LYR_CLASS(TestItemForm)
 public:
  int Marshal(LYRArchive& out, LYRBaseUnknown* object) override {
    TestItem* item = LYRSysDynamicCast<TestItem>(object);
    // If Begin returns false, no fields follow and End is not called either.
    if (!out.Begin("TestItem", item)) return 0;
    out.Write(item->name);
    // The next item is written inside this one, so a chain nests as deep as it is long. End is
    // left out when that fails.
    if (out.WriteReference(item->next.Get())) out.End();
    return 0;
  }
  LYRBaseUnknown* Unmarshal(LYRArchive& in, LYRBaseUnknown* fill) override {
    // An object that the archive already knows is returned as it is, without reading fields.
    if (LYRBaseUnknown* known = in.BeginRead(fill)) return known;
    // `fill` is the object of a derived class whose base part is being read. The fields must go
    // into it, not into a new item.
    TestItem* item = fill ? LYRSysDynamicCast<TestItem>(fill) : new TestItem;
    in.Read(item->name);
    LYRBaseUnknown_var next;
    in.ReadReference("TestItem", next);
    item->next = next;
    in.EndRead();
    return item;
  }
};
LYR_DEFINE_EXTENSION(TestItemForm, LYRMarshallableCorba, "TestItem")
LYR_ADAPTER(LYRMarshallableCorba, TestItemForm)

class TestSpecialItemForm : public LYRMarshallableCorba {
  LYR_CLASS(TestSpecialItemForm)
 public:
  int Marshal(LYRArchive& out, LYRBaseUnknown* object) override {
    TestSpecialItem* item = LYRSysDynamicCast<TestSpecialItem>(object);
    if (!out.Begin("TestSpecialItem", item)) return 0;
    // The base part comes first, and Unmarshal has to read it first too.
    out.WriteBase("TestItem", item);
    out.Write(item->number);
    out.Write(item->weight);
    out.Write(item->title);
    if (out.WriteReference(item->pal.Get())) out.End();
    return 0;
  }
  LYRBaseUnknown* Unmarshal(LYRArchive& in, LYRBaseUnknown* fill) override {
    if (LYRBaseUnknown* known = in.BeginRead(fill)) return known;
    TestSpecialItem* item = fill ? LYRSysDynamicCast<TestSpecialItem>(fill) : new TestSpecialItem;
    in.ReadBase(item);
    in.Read(item->number);
    in.Read(item->weight);
    in.Read(item->title);
    // `pal` may be of any class, so the most general name is expected here, while `next` asks for
    // a TestItem.
    in.ReadReference("LYRBaseUnknown", item->pal);
    in.EndRead();
    return item;
  }
};
LYR_DEFINE_EXTENSION(TestSpecialItemForm, LYRMarshallableCorba, "TestSpecialItem")
LYR_ADAPTER(LYRMarshallableCorba, TestSpecialItemForm)

LYRBinary Write(LYRBaseUnknown* object) {
  LYRArchive archive;
  EXPECT_TRUE(archive.WriteReference(object));
  EXPECT_TRUE(archive.IsSound());
  return archive.GetContent();
}

template <class T>
LYRHandle<T> Read(const LYRBinary& content) {
  LYRArchive archive(content);
  LYRBaseUnknown_var object;
  archive.ReadReference(T::ClassName(), object);
  // An object may have been made before the damage was found, so it is handed out only if the
  // archive is still sound.
  return archive.IsSound() ? LYRHandle<T>(object) : nullptr;
}

LYRHandle<TestSpecialItem> MakeItems() {  // a special item, whose `next` and `pal` are the same plain item
  LYRHandle<TestSpecialItem> special = LYRNew<TestSpecialItem>();
  special->name = "first";
  special->number = -7;
  special->weight = 0.5f;
  special->title = "Vis \xc3\xa0 bois";
  special->next = LYRNew<TestItem>();
  special->next->name = "second";
  special->pal = special->next;
  return special;
}

TEST(Marshalling, ComesBackWithBasePartsAndSharedObjects) {
  const LYRHandle<TestSpecialItem> read = Read<TestSpecialItem>(Write(MakeItems().Get()));
  ASSERT_TRUE(read);
  EXPECT_EQ(read->name, "first");
  EXPECT_EQ(read->number, -7);
  EXPECT_EQ(read->weight, 0.5f);
  EXPECT_EQ(read->title, "Vis \xc3\xa0 bois");
  EXPECT_EQ(read->next->name, "second");
  EXPECT_EQ(read->pal.Get(), read->next.Get());
  // The two references are `next` and `pal`. A higher count would mean that reading kept one too
  // many.
  EXPECT_EQ(read->next->GetRefCount(), 2u);
}

TEST(Marshalling, AnObjectMayReferToItself) {
  LYRHandle<TestSpecialItem> item = MakeItems();
  item->pal = item;
  const LYRHandle<TestSpecialItem> read = Read<TestSpecialItem>(Write(item.Get()));
  ASSERT_TRUE(read);
  EXPECT_EQ(read->pal.Get(), read.Get());
  // An object that holds itself is never freed, so both cycles are broken by hand.
  item->pal = read->pal = nullptr;
}

TEST(Marshalling, ThreeThousandSiblings) {
  LYRHandle<TestItem> first;
  const auto grow = [&](int count) {
    for (int i = 0; i < count; ++i) {
      LYRHandle<TestSpecialItem> item = LYRNew<TestSpecialItem>();
      // The new item takes over the chain and becomes its head, so a second call makes the same
      // chain longer.
      item->next = std::exchange(first, nullptr);
      first = item;
    }
  };
  grow(3000);
  int count = 0;
  for (LYRHandle<TestItem> item = Read<TestItem>(Write(first.Get())); item; item = item->next) ++count;
  EXPECT_EQ(count, 3000);

  grow(1200);  // more than the archive allows to nest
  LYRCheckReports reports;
  LYRArchive archive;
  // The chain now has 4200 items. The failure must pass through all open levels and still be
  // reported only once.
  EXPECT_FALSE(archive.WriteReference(first.Get()));
  EXPECT_FALSE(archive.IsSound());
  EXPECT_EQ(reports.texts.Size(), 1);
}

TEST(Marshalling, DamagedContentIsRefused) {
  const LYRBinary content = Write(MakeItems().Get());
  LYRCheckReports reports;
  // Every length short of the full one is tried, from empty content on. Each must be refused with
  // exactly one report, so the number of reports equals the size.
  for (size_t size = 0; size < content.GetSize(); ++size) {
    EXPECT_FALSE(Read<TestSpecialItem>(LYRBinary(content.GetData(), size))) << size;
  }
  EXPECT_EQ(size_t(reports.texts.Size()), content.GetSize());
  for (size_t i = 0; i < content.GetSize(); ++i) {  // whatever it answers, it must not crash
    for (int flip : {1, 0x16, 0xff}) {
      // A new copy each time, so that exactly one byte differs from the good content. None of the
      // three values is 0, so the byte always changes.
      std::string bytes(content.GetData(), content.GetSize());
      bytes[i] = char(bytes[i] ^ flip);
      Read<TestSpecialItem>(LYRBinary(bytes.data(), bytes.size()));
    }
  }
  EXPECT_FALSE(Read<TestSpecialItem>(Write(LYRNew<TestItem>().Get())));  // of another class than expected
  LYRArchive archive;
  EXPECT_FALSE(archive.WriteReference(LYRNew<LYRNotification>().Get()));  // of a class that has no form
}

}  // namespace
