/*
 * Appends values to a byte buffer and reads them back from a position that moves forward. Reads go
 * through Take, which leaves the position alone if too few bytes remain. The swap flag reverses
 * the bytes of one value at a time, not those of text.
 */
#include "LYRFrmStream.h"

#include <algorithm>
#include <cstring>

LYRFrmStream::LYRFrmStream(const void* bytes, unsigned size) {
  if (bytes) _bytes.assign(static_cast<const char*>(bytes), static_cast<const char*>(bytes) + size);
}

void LYRFrmStream::Put(const void* value, size_t size) {
  const auto* bytes = static_cast<const char*>(value);
  _bytes.insert(_bytes.end(), bytes, bytes + size);
  if (_swap) std::reverse(_bytes.end() - long(size), _bytes.end());
}

void LYRFrmStream::WriteString(const char* text) {
  if (!text) return;
  // The length counts the closing zero: "ab" is stored as 3 and three bytes. A null text stores
  // nothing at all.
  const size_t size = std::strlen(text) + 1;
  WriteULong(uint32_t(size));
  _bytes.insert(_bytes.end(), text, text + size);
}

void LYRFrmStream::WriteStream(const LYRFrmStream& other, unsigned count) {
  const std::vector<char> source = other._bytes;  // other may be this stream
  _bytes.insert(_bytes.end(), source.data(), source.data() + std::min<size_t>(count, source.size()));
}

const char* LYRFrmStream::Take(size_t count) {
  // Compares with what is left, because _position + count could overflow.
  if (_position > _bytes.size() || count > _bytes.size() - _position) return nullptr;
  const char* bytes = _bytes.data() + _position;
  _position += count;
  return bytes;
}

void LYRFrmStream::Get(void* value, size_t size) {
  const char* from = Take(size);
  // On a short stream value keeps what it held.
  if (!from) return;
  std::copy_n(from, size, static_cast<char*>(value));
  if (_swap) std::reverse(static_cast<char*>(value), static_cast<char*>(value) + size);
}

LYRString LYRFrmStream::ReadString() {
  const uint32_t size = ReadULong();
  const char* text = Take(size);
  return text ? LYRString(text, strnlen(text, size)) : LYRString();
}

void LYRFrmStream::ReadStream(LYRFrmStream& target, unsigned count) {
  const char* from = Take(count);
  // Copied first, as target may be this stream; if too few bytes remain, count zeros are appended
  // instead.
  const std::vector<char> bytes = from ? std::vector<char>(from, from + count) : std::vector<char>(count);
  target._bytes.insert(target._bytes.end(), bytes.begin(), bytes.end());
}
