#pragma once

#include <bit>
#include <compare>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <string_view>

class LYRString;

typedef int32_t HRESULT;
constexpr HRESULT S_OK = 0;     // done
constexpr HRESULT S_FALSE = 1;  // no failure, but not the usual result: "no", "nothing to do" ...
constexpr HRESULT E_FAIL = HRESULT(0x80004005);
constexpr HRESULT E_INVALIDARG = HRESULT(0x80070057);
constexpr HRESULT E_ACCESSDENIED = HRESULT(0x80070005);
constexpr HRESULT E_NOTIMPL = HRESULT(0x80004001);
constexpr HRESULT E_NOINTERFACE = HRESULT(0x80004002);
constexpr HRESULT E_POINTER = HRESULT(0x80004003);
constexpr bool SUCCEEDED(HRESULT rc) { return rc >= 0; }
constexpr bool FAILED(HRESULT rc) { return rc < 0; }

struct GUID {
  uint8_t bytes[16];

  struct Halves {
    uint64_t first, second;
  };
  constexpr Halves GetHalves() const { return std::bit_cast<Halves>(*this); }
  friend constexpr bool operator==(const GUID& a, const GUID& b) {
    return a.GetHalves().first == b.GetHalves().first && a.GetHalves().second == b.GetHalves().second;
  }
  friend constexpr std::strong_ordering operator<=>(const GUID&, const GUID&) = default;
};
typedef GUID IID;
typedef GUID CLSID;

template <>
struct std::hash<GUID> {
  size_t operator()(const GUID& id) const noexcept { return id.GetHalves().first ^ id.GetHalves().second; }
};

// "b27b7fcd-5adc-11d2-9c4e-0060b0cfe5b9", with or without braces; malformed text: E_INVALIDARG and all zero.
HRESULT ConvertStringToGUID(const LYRString& text, GUID& out);

// The identifier of a class or interface is a hash of its name.
constexpr GUID LYRIdOfName(std::string_view name) {
  GUID id{};
  for (size_t half = 0; half < 2; ++half) {
    uint64_t hash = 0xcbf29ce484222325u + half;
    for (char c : name) hash = (hash ^ uint8_t(c)) * 0x100000001b3u;
    hash = (hash ^ (hash >> 33)) * 0xff51afd7ed558ccdu;  // spreads the last characters over all bits
    hash = (hash ^ (hash >> 33)) * 0xc4ceb9fe1a85ec53u;
    hash ^= hash >> 33;
    for (size_t i = 0; i < 8; ++i) id.bytes[half * 8 + i] = uint8_t(hash >> (8 * i));
  }
  return id;
}
