#pragma once

#include <string>

// Bytes of any kind; may be empty.
class LYRBinary {
 public:
  LYRBinary() = default;
  LYRBinary(const void* bytes, size_t count) : _bytes(static_cast<const char*>(bytes), count) {}
  const char* GetData() const { return _bytes.data(); }  // a zero stands behind the last byte
  size_t GetSize() const { return _bytes.size(); }
  bool operator==(const LYRBinary&) const = default;

 private:
  std::string _bytes;
};
