// Components written into a flat sequence of bytes, and read back.
#pragma once

#include <memory>

#include "LYRBinary.h"
#include "LYRHandle.h"
#include "LYRString.h"
#include "LYRUnicodeString.h"

class LYRArchive;

// An extension that writes and reads the objects of a class. Marshal and Unmarshal get the object as a parameter.
class LYRMarshallableCorba : public LYRBaseUnknown {
 public:
  virtual int Marshal(LYRArchive& out,
                      LYRBaseUnknown* object) = 0;  // the answer is ignored: LYRArchive::IsSound tells of failure
  // Answers `fill`, or when that is null a new object, which the caller owns. Null: unreadable.
  virtual LYRBaseUnknown* Unmarshal(LYRArchive& in, LYRBaseUnknown* fill) = 0;
};
LYR_INTERFACE(LYRMarshallableCorba)

template <class T>
concept LYRArchivable =
    std::is_same_v<T, int> || std::is_same_v<T, float> || std::is_same_v<T, LYRString> || std::is_same_v<T, LYRUnicodeString>;

// Marshal calls Begin, then WriteBase, Write and WriteReference for the items, then End. Unmarshal calls their counterparts in
// the same order.
class LYRArchive {
 public:
  LYRArchive();                                   // to write
  explicit LYRArchive(const LYRBinary& content);  // to read
  ~LYRArchive();
  LYRArchive(const LYRArchive&) = delete;
  LYRArchive& operator=(const LYRArchive&) = delete;
  LYRBinary GetContent() const;
  bool IsSound() const;  // false after a failure, and while a record is open. A Read that answers 0 is no failure

  int Begin(const char* className, LYRBaseUnknown* object);      // opens a record; 0: written already, return without End
  int WriteBase(const char* baseClass, LYRBaseUnknown* object);  // calls Marshal of the extension of baseClass; 0 = failure
  template <class T>
  requires LYRArchivable<T>
  void Write(const T& value);
  // Writes the whole object, or only a mention when it is in the archive already. Null is allowed. 0 = failure.
  int WriteReference(LYRBaseUnknown* object);
  void End();

  // Call it with the `fill` of Unmarshal, null or not, before you make an object. When it answers an object, this record was
  // read already: return that object, without EndRead.
  LYRBaseUnknown* BeginRead(LYRBaseUnknown* fill);
  // Reads the part of the base class into `fill`. Call it before ReadReference and ReadOwned, so that the objects that they read
  // can refer back to `fill`. If Marshal has not called WriteBase, they can refer back only to an object that Unmarshal
  // was given, not to one that it makes.
  HRESULT ReadBase(LYRBaseUnknown* fill);
  template <class T>
  requires LYRArchivable<T>
  int Read(T& value);                                                         // 1, or 0 and value unchanged
  HRESULT ReadReference(const char* expectedClass, LYRBaseUnknown_var& out);  // S_FALSE: null was written
  // ReadReference for an object with one owner, as a child in a tree. An object that was read before counts as damage.
  HRESULT ReadOwned(const char* expectedClass, LYRBaseUnknown_var& out);
  void EndRead();  // skips the items that were not read

 private:
  struct State;
  struct Part;
  int WriteRecord(LYRMarshallableCorba& form, LYRBaseUnknown* object);
  LYRBaseUnknown* ReadPart(const Part& part, LYRBaseUnknown* fill);
  std::unique_ptr<State> _state;
};
