/*
 * Keeps three tables in LYRIoState: class factories, running documents by file name, and the
 * references that containers hold on objects. Registering hands out a cookie that later revokes or
 * updates the row. The rest is arithmetic for screen resolution and scaling.
 */
#include "LYREmbedding.h"

#include <algorithm>
#include <chrono>
#include <limits>
#include <QGuiApplication>
#include <QScreen>

#include "LYRIoState.h"

namespace {

int64_t Now() {
  using namespace std::chrono;
  return duration_cast<nanoseconds>(system_clock::now().time_since_epoch()).count();
}

// The pointer leads into the vector, so it is good only until a row is added or removed.
template <class Row>
Row* Find(std::vector<Row>& rows, unsigned cookie) {
  auto found = std::find_if(rows.begin(), rows.end(), [=](const Row& row) { return row.cookie == cookie; });
  return found == rows.end() ? nullptr : &*found;
}

template <class Row>
void Revoke(std::vector<Row>& rows, unsigned cookie) {
  std::erase_if(rows, [=](const Row& row) { return row.cookie == cookie; });
}

}  // namespace

unsigned LYREmbedding::RegisterClass(const CLSID& id, IClassFactory* factory) {
  LYRIoState& state = LYRIoState::Get();
  // Counting up first makes 1 the first cookie. Classes and running objects share the counter, so
  // a number isn't used in both tables.
  state.classes.push_back({++state.lastCookie, id, factory});
  return state.lastCookie;
}

void LYREmbedding::RevokeClass(unsigned cookie) { Revoke(LYRIoState::Get().classes, cookie); }

LYRHandle<IClassFactory> LYREmbedding::FindClass(const CLSID& id) {
  for (const LYRIoState::ClassRow& row : LYRIoState::Get().classes)
    if (row.id == id) return row.factory;
  return nullptr;
}

unsigned LYREmbedding::RegisterRunning(const LYRUnicodeString& file, IUnknown* object) {
  LYRIoState& state = LYRIoState::Get();
  state.running.push_back({++state.lastCookie, file, object, Now()});
  return state.lastCookie;
}

void LYREmbedding::RevokeRunning(unsigned cookie) { Revoke(LYRIoState::Get().running, cookie); }

void LYREmbedding::NoteChange(unsigned cookie) {
  if (LYRIoState::RunningRow* row = Find(LYRIoState::Get().running, cookie)) row->changed = Now();
}

LYRBaseUnknown_var LYREmbedding::FindRunning(const LYRUnicodeString& file, int64_t* changed) {
  for (const LYRIoState::RunningRow& row : LYRIoState::Get().running) {
    // The table holds weak references, so a row can outlive its object. Such a row is passed over,
    // and a later one with the same name can still match.
    if (row.name != file || !row.object.Get()) continue;
    if (changed) *changed = row.changed;
    return row.object.Get();
  }
  return nullptr;
}

void LYREmbedding::LockExternal(IUnknown* object, int lock) {
  if (!object || object->IsNull()) return;
  object = object->GetImpl();  // one row for all its interfaces
  auto& locks = LYRIoState::Get().locks;
  auto row = std::find_if(locks.begin(), locks.end(), [=](const LYRIoState::LockRow& one) { return one.object.Get() == object; });
  if (lock) {
    object->AddRef();
    // insert may move the whole vector, so `row` has to be taken anew from its result.
    if (row == locks.end()) row = locks.insert(row, {object, 0});
    ++row->count;
  } else if (row != locks.end()) {
    // The table is finished before Release, which may destroy the object; its destructor may call
    // Disconnect and change the same table. An unlock without a row does nothing, so it can't take
    // away a reference that others hold.
    if (--row->count == 0) locks.erase(row);
    object->Release();
  }
}

void LYREmbedding::Disconnect(IUnknown* object) {
  if (!object) return;
  object = object->GetImpl();
  auto& locks = LYRIoState::Get().locks;
  // Rows of objects that have died; when this runs in the object's destructor, its own row, too.
  std::erase_if(locks, [](const LYRIoState::LockRow& one) { return !one.object.Get(); });
  auto row = std::find_if(locks.begin(), locks.end(), [=](const LYRIoState::LockRow& one) { return one.object.Get() == object; });
  if (row == locks.end()) return;
  // The count is copied and the row erased first, for the same reason: a call of Disconnect from
  // within Release then finds no row and gives nothing back twice.
  const int count = row->count;
  locks.erase(row);
  for (int i = 0; i < count; ++i) object->Release();
}

int LYRGetScreenDpi(int vertical) {
  const QScreen* screen =
      qobject_cast<QGuiApplication*>(QCoreApplication::instance()) ? QGuiApplication::primaryScreen() : nullptr;
  // Without a graphical application or a screen, 96 is the answer.
  if (!screen) return 96;
  return qRound(vertical ? screen->logicalDotsPerInchY() : screen->logicalDotsPerInchX());
}

int LYRMulDiv(int value, int times, int by) {
  if (by == 0) return -1;
  // In 64 bits the product of two ints can't overflow.
  const int64_t product = int64_t(value) * times, divisor = by;
  const int64_t half = std::abs(divisor) / 2;
  const bool negative = (product < 0) != (divisor < 0);
  // Works on absolute values, since division cuts towards zero. For 5 * 1 / 2 it is (5 + 1) / 2 =
  // 3, and -5 gives -3.
  const int64_t rounded = (std::abs(product) + half) / std::abs(divisor);
  const int64_t result = negative ? -rounded : rounded;
  return std::in_range<int>(result) ? int(result) : -1;
}
