#include "LYRMarshalling.h"

#include <cstring>
#include <unordered_map>
#include <vector>

#include "LYRChecks.h"
#include "LYRCreation.h"
#include "LYRMetaClass.h"

namespace {

// An item is a tag, the length of its content, and the content. The content of a record is its class name, then its items.
enum Tag : char { kNone = 0, kInt = 'i', kFloat = 'f', kText = 't', kNull = 'n', kRecord = 'r', kAgain = 'a' };
constexpr size_t kHead = 1 + sizeof(uint32_t);

constexpr int kDeepest = 4096;

}  // namespace

struct LYRArchive::Part {                // the base part or referenced object that is read next
  LYRMarshallableCorba* form = nullptr;  // null when the part is known already, or cannot be read
  size_t place = 0, next = 0;
  bool isNull = false;
};

struct LYRArchive::State {
  struct Item {
    char tag = kNone;  // kNone: there is no whole item at this place
    size_t place = 0, begin = 0, end = 0;
  };
  struct Record {
    size_t place, end, next;  // next: where reading goes on after EndRead
  };
  struct Written {
    LYRBaseUnknown_var object;  // a reference, so that no new object gets its address meanwhile
    uint32_t place;
  };

  HRESULT Fail(const char* className, const char* reason) {  // the first reason counts
    if (!std::exchange(failed, true)) {
      LYRCheckFailed((LYRString("Marshalling of ") + className + ": " + reason).CastToCharPtr(), __FILE__, __LINE__);
    }
    return E_FAIL;
  }
  LYRMarshallableCorba* FormOf(const LYRString& className) {
    const auto [form, isNew] = forms.try_emplace(className);
    if (isNew) form->second = LYRExtensionOf<LYRMarshallableCorba>(className);
    if (!form->second) Fail(className.CastToCharPtr(), "no LYRMarshallableCorba");
    return form->second.Get();
  }

  void Put(char tag, const void* content, size_t size) {
    const uint32_t length = uint32_t(size);
    bytes += tag;
    bytes.append(reinterpret_cast<const char*>(&length), sizeof length);
    bytes.append(static_cast<const char*>(content), size);
  }

  uint32_t NumberAt(size_t place) const {
    uint32_t number;
    memcpy(&number, bytes.data() + place, sizeof number);
    return number;
  }
  Item ItemAt(size_t place, size_t limit) const {
    if (place > limit || limit - place < kHead) return {};
    const size_t begin = place + kHead;
    const size_t length = NumberAt(place + 1);
    return length > limit - begin ? Item{} : Item{bytes[place], place, begin, begin + length};
  }
  Item Next() const { return ItemAt(at, records.empty() ? bytes.size() : records.back().end); }
  Item RecordOf(const Item& item) const {  // the item itself, or for kAgain the earlier record that it names
    if (item.tag == kRecord) return item;
    if (item.tag != kAgain || item.end - item.begin != sizeof(uint32_t) || NumberAt(item.begin) >= item.place) return {};
    const Item earlier = ItemAt(NumberAt(item.begin), bytes.size());
    return earlier.tag == kRecord ? earlier : Item{};
  }
  LYRString ClassOf(const Item& record) const {
    const Item name = ItemAt(record.begin, record.end);
    return name.tag == kText ? LYRString(bytes.data() + name.begin, name.end - name.begin) : LYRString();
  }

  Part FindBase(LYRBaseUnknown* fill);
  Part FindReference(const char* expectedClass);
  void Keep(size_t place, LYRBaseUnknown* made);
  HRESULT Answer(size_t place, const char* expectedClass, LYRBaseUnknown_var& out);

  std::string bytes;
  bool failed = false;
  bool isBase = false;  // the next record is the base part of the one around it
  int depth = 0;        // of references
  std::unordered_map<LYRString, LYRMarshallableCorba_var> forms;

  std::vector<size_t> open;  // places of the records being written
  std::unordered_map<const LYRBaseUnknown*, Written> written;

  size_t at = 0;
  std::vector<Record> records;                             // being read
  std::unordered_map<size_t, LYRBaseUnknown_var> objects;  // by the place of the record; empty while not yet known
};

LYRArchive::LYRArchive() : _state(new State) {}
LYRArchive::LYRArchive(const LYRBinary& content) : _state(new State) {
  _state->bytes.assign(content.GetData(), content.GetSize());
}
LYRArchive::~LYRArchive() = default;

LYRBinary LYRArchive::GetContent() const { return LYRBinary(_state->bytes.data(), _state->bytes.size()); }
bool LYRArchive::IsSound() const { return !_state->failed && _state->open.empty() && _state->records.empty(); }

int LYRArchive::Begin(const char* className, LYRBaseUnknown* object) {
  State& s = *_state;
  const uint32_t place = uint32_t(s.bytes.size());
  if (!std::exchange(s.isBase, false)) {
    const auto [known, isNew] = s.written.try_emplace(object->GetImpl(), State::Written{object, place});
    if (!isNew) {
      s.Put(kAgain, &known->second.place, sizeof place);
      return 0;
    }
  }
  s.Put(kRecord, nullptr, 0);  // End writes the length
  s.open.push_back(place);
  s.Put(kText, className, strlen(className));
  return 1;
}

void LYRArchive::End() {
  State& s = *_state;
  if (!LYR_CHECK(!s.open.empty(), "LYRArchive: End without Begin")) return;
  const uint32_t length = uint32_t(s.bytes.size() - s.open.back() - kHead);
  memcpy(s.bytes.data() + s.open.back() + 1, &length, sizeof length);
  s.open.pop_back();
}

int LYRArchive::WriteBase(const char* baseClass, LYRBaseUnknown* object) {
  LYRMarshallableCorba* form = _state->FormOf(baseClass);
  if (!form) return 0;
  _state->isBase = true;
  return WriteRecord(*form, object);
}

int LYRArchive::WriteReference(LYRBaseUnknown* object) {
  State& s = *_state;
  if (!object) {
    s.Put(kNull, nullptr, 0);
    return 1;
  }
  LYRMarshallableCorba* form = s.FormOf(object->GetImpl()->IsA());
  if (!form) return 0;
  if (s.depth >= kDeepest) {
    s.Fail(object->IsA(), "nested too deep");
    return 0;
  }
  ++s.depth;
  const int done = WriteRecord(*form, object);
  --s.depth;
  return done;
}

// A writer that fails stops without ending its record.
int LYRArchive::WriteRecord(LYRMarshallableCorba& form, LYRBaseUnknown* object) {
  const size_t open = _state->open.size();
  const size_t size = _state->bytes.size();
  form.Marshal(*this, object);
  if (_state->open.size() != open || _state->bytes.size() == size) _state->Fail(object->IsA(), "was not written");
  return !_state->failed;
}

LYRBaseUnknown* LYRArchive::BeginRead(LYRBaseUnknown* fill) {
  State& s = *_state;
  const bool isBase = std::exchange(s.isBase, false);
  const State::Item item = s.Next();
  const State::Item record = s.RecordOf(item);
  if (!record.tag || (fill && !fill->GetImpl()->IsAKindOf(s.ClassOf(record).CastToCharPtr()))) {
    s.Fail(fill ? fill->IsA() : "an object", "its record cannot be read");
    s.records.push_back({s.at, s.at, s.at});  // an empty record: the calls up to EndRead read nothing
    return nullptr;
  }
  if (!isBase) {
    LYRBaseUnknown_var& object = s.objects[record.place];
    if (!fill && object) {
      s.at = item.end;
      return LYRBaseUnknown_var(object).Detach();
    }
    object = fill;
  }
  s.records.push_back({record.place, record.end, item.end});
  s.at = s.ItemAt(record.begin, record.end).end;
  return nullptr;
}

void LYRArchive::EndRead() {
  State& s = *_state;
  if (!LYR_CHECK(!s.records.empty(), "LYRArchive: EndRead without BeginRead")) return;
  s.at = s.records.back().next;
  s.records.pop_back();
}

// The class name of the part comes from the file. It must be a base of the object's class, or its extension would take the object
// for something else.
LYRArchive::Part LYRArchive::State::FindBase(LYRBaseUnknown* fill) {
  const Item item = Next();
  const size_t place = records.empty() ? 0 : records.back().place;
  const LYRString base = ClassOf(item);
  const LYRString derived = ClassOf(ItemAt(place, bytes.size()));
  const LYRMetaClass* meta = fct_FindMetaObject(derived.CastToCharPtr());
  if (item.tag != kRecord || base == derived || !meta || !meta->IsAKindOf(base.CastToCharPtr())) {
    Fail(fill->IsA(), "no base part");
    return {};
  }
  const auto known = objects.find(place);
  if (known != objects.end() && !known->second) known->second = fill;  // from now on others may refer to it
  return {FormOf(base), item.place, item.end};
}

LYRArchive::Part LYRArchive::State::FindReference(const char* expectedClass) {
  const Item item = Next();
  if (item.tag == kNull) return {nullptr, 0, item.end, true};
  const Item record = RecordOf(item);
  const bool isKnown = objects.contains(record.place);
  if (!record.tag || (!isKnown && depth >= kDeepest)) {
    Fail(expectedClass, record.tag ? "nested too deep" : "no reference");
    return {};
  }
  return {isKnown ? nullptr : FormOf(ClassOf(record)), record.place, item.end};
}

// Unmarshal may call ReadBase or ReadReference again, thousands deep. So these two and ReadPart have few local variables: all of
// them are on the stack then.
LYRBaseUnknown* LYRArchive::ReadPart(const Part& part, LYRBaseUnknown* fill) {
  const size_t open = _state->records.size();
  LYRBaseUnknown* object = part.form->Unmarshal(*this, fill);
  _state->records.resize(open);  // a reader that gave up did not end its record
  return object;
}

HRESULT LYRArchive::ReadBase(LYRBaseUnknown* fill) {
  const Part part = _state->FindBase(fill);
  if (!part.form) return E_FAIL;
  _state->isBase = true;
  const bool done = ReadPart(part, fill) != nullptr;
  _state->at = part.next;
  return done ? S_OK : _state->Fail(fill->IsA(), "its base part is unreadable");
}

HRESULT LYRArchive::ReadReference(const char* expectedClass, LYRBaseUnknown_var& out) {
  out = nullptr;
  const Part part = _state->FindReference(expectedClass);
  if (part.form) {
    ++_state->depth;
    _state->Keep(part.place, ReadPart(part, nullptr));
    --_state->depth;
  }
  if (!part.next) return E_FAIL;
  _state->at = part.next;
  return part.isNull ? S_FALSE : _state->Answer(part.place, expectedClass, out);
}

HRESULT LYRArchive::ReadOwned(const char* expectedClass, LYRBaseUnknown_var& out) {
  if (_state->Next().tag != kAgain) return ReadReference(expectedClass, out);
  out = nullptr;
  return _state->Fail(expectedClass, "has two holders");
}

void LYRArchive::State::Keep(size_t place, LYRBaseUnknown* made) { objects[place] = LYRBaseUnknown_var::Adopt(made); }

HRESULT LYRArchive::State::Answer(size_t place, const char* expectedClass, LYRBaseUnknown_var& out) {
  const LYRBaseUnknown_var& object = objects[place];
  if (!object || !object->IsAKindOf(expectedClass)) return Fail(expectedClass, "refers to something else");
  out = object;
  return S_OK;
}

template <class T>
requires LYRArchivable<T>
void LYRArchive::Write(const T& value) {
  if constexpr (std::is_arithmetic_v<T>) {
    _state->Put(std::is_same_v<T, int> ? kInt : kFloat, &value, sizeof value);
  } else {
    const LYRString text(value);
    _state->Put(kText, text.CastToCharPtr(), text.GetView().size());
  }
}

template <class T>
requires LYRArchivable<T>
int LYRArchive::Read(T& value) {
  State& s = *_state;
  const State::Item item = s.Next();
  const char* content = s.bytes.data() + item.begin;
  if constexpr (std::is_arithmetic_v<T>) {
    if (item.tag != (std::is_same_v<T, int> ? kInt : kFloat) || item.end - item.begin != sizeof value) return 0;
    memcpy(&value, content, sizeof value);
  } else {
    if (item.tag != kText) return 0;
    value = T(content, item.end - item.begin);
  }
  s.at = item.end;
  return 1;
}

template void LYRArchive::Write(const int&);
template void LYRArchive::Write(const float&);
template void LYRArchive::Write(const LYRString&);
template void LYRArchive::Write(const LYRUnicodeString&);
template int LYRArchive::Read(int&);
template int LYRArchive::Read(float&);
template int LYRArchive::Read(LYRString&);
template int LYRArchive::Read(LYRUnicodeString&);
