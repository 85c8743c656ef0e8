#pragma once

#include <cstdint>
#include <vector>

#include "LYRString.h"

// Typed values back to back, without tags or gaps, the least significant byte first. Writing appends; reading begins at the first
// byte, and has a position of its own. If too few bytes are left, reading answers 0 or an empty text, and does not move on.
class LYRFrmStream {
 public:
  explicit LYRFrmStream(unsigned capacity = 100) { _bytes.reserve(capacity); }
  LYRFrmStream(const void* bytes, unsigned size);  // a copy of them

  const void* GetBuffer() const { return _bytes.data(); }  // the stream's own, until the next change; may be null when empty
  int GetLength() const { return int(_bytes.size()); }
  void SetLength(int length) { _bytes.resize(size_t(length < 0 ? 0 : length)); }
  void Reset() { _position = 0; }                           // reads from the first byte again
  void SetSwap(int swap) { _swap = swap; }                  // 1: from now on the most significant byte comes first
  void SetVersion(uint8_t version) { _version = version; }  // for the caller's own use; no part of the bytes
  uint8_t GetVersion() const { return _version; }

  void WriteUChar(uint8_t value) { Write(value); }
  void WriteShort(int16_t value) { Write(value); }
  void WriteUShort(uint16_t value) { Write(value); }
  void WriteLong(int32_t value) { Write(value); }
  void WriteULong(uint32_t value) { Write(value); }
  void WriteDouble(double value) { Write(value); }
  void WriteString(const char* text);  // the length, which counts the final zero, then text and zero; null: nothing at all
  void WriteStream(const LYRFrmStream& other, unsigned count);  // the first `count` bytes of `other`; fewer if it has fewer

  uint8_t ReadUChar() { return Read<uint8_t>(); }
  int16_t ReadShort() { return Read<int16_t>(); }
  uint16_t ReadUShort() { return Read<uint16_t>(); }
  int32_t ReadLong() { return Read<int32_t>(); }
  uint32_t ReadULong() { return Read<uint32_t>(); }
  double ReadDouble() { return Read<double>(); }
  LYRString ReadString();
  void ReadStream(LYRFrmStream& target, unsigned count);  // appends `count` bytes to target; all are 0 when fewer are left

 private:
  template <class T>
  void Write(T value) {
    Put(&value, sizeof value);
  }
  template <class T>
  T Read() {
    T value = 0;
    Get(&value, sizeof value);
    return value;
  }
  void Put(const void* value, size_t size);
  void Get(void* value, size_t size);
  const char* Take(size_t count);  // the next `count` bytes; reading goes on after them. Null: fewer are left

  std::vector<char> _bytes;
  size_t _position = 0;
  int _swap = 0;
  uint8_t _version = 0;
};
