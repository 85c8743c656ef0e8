/*
 * Carries a command text between programs as UTF-16 units. StreamData encodes the text into a
 * buffer of the message, UnstreamData rebuilds it at the receiver, and the handler passes it to
 * LYRSimpleCommandServer::Obey. Nothing in the bytes tells their order, so both ends must use the
 * same one.
 */
#include "LYRSimpleCommandMessage.h"

#include <cstring>

#include "LYRSimpleCommandServer.h"

LYR_DEFINE_CLASS(LYRSimpleCommandMessage, LYRBBMessage)
LYR_CREATOR(LYRSimpleCommandMessage)
LYR_ADAPTER(LYRIStreamMsg, LYRSimpleCommandMessage)
LYR_DEFINE_CLASS(LYRSimpleCommandMessageHandler, LYRBaseUnknown)
LYR_ADAPTER(LYRIMessageReceiver, LYRSimpleCommandMessageHandler)

static std::u16string ToUtf16(const LYRUnicodeString& text) {
  std::u16string units;
  for (const char32_t c : text.GetView()) {
    // U+1F600 becomes 0xD83D, 0xDE00: 0xF600 >> 10 is 0x3D, and the low ten bits are 0x200.
    if (c > 0xFFFF) units += char16_t(0xD800 + ((c - 0x10000) >> 10));
    units += c > 0xFFFF ? char16_t(0xDC00 + (c & 0x3FF)) : char16_t(c);
  }
  return units;
}

static LYRUnicodeString FromUtf16(const std::u16string& units) {
  constexpr char32_t kUnreadable = 0xFFFD;
  LYRUnicodeString text;
  for (size_t i = 0; i < units.size(); ++i) {
    char32_t c = units[i];
    const bool isPair = c >= 0xD800 && c < 0xDC00 && i + 1 < units.size() && units[i + 1] >= 0xDC00 && units[i + 1] < 0xE000;
    if (isPair)
      c = 0x10000 + ((c - 0xD800) << 10) + (units[++i] - 0xDC00);
    else if (c >= 0xD800 && c < 0xE000)
      c = kUnreadable;
    text += LYRUnicodeString(LYRUnicodeChar(c));
  }
  return text;
}

HRESULT LYRSimpleCommandMessage::StreamData(void** data, int* bytes) {
  // The caller gets a pointer into _stream, valid until the next StreamData or the end of the
  // message; FreeStreamData has nothing to free.
  _stream = ToUtf16(_command);
  if (data) *data = _stream.data();
  if (bytes) *bytes = int(_stream.size() * sizeof(char16_t));
  return S_OK;
}

HRESULT LYRSimpleCommandMessage::UnstreamData(const void* data, int bytes) {
  // Null data or a negative size gives an empty command, and an odd last byte is dropped.
  std::u16string units(size_t(data && bytes > 0 ? bytes : 0) / sizeof(char16_t), 0);
  if (!units.empty()) std::memcpy(units.data(), data, units.size() * sizeof(char16_t));
  _command = FromUtf16(units);
  return S_OK;
}

HRESULT LYRSimpleCommandMessageHandler::HandleMessage(LYRBBMessage* message) {
  if (const auto* command = LYRSysDynamicCast<LYRSimpleCommandMessage>(message))
    LYRSimpleCommandServer::Obey(command->GetCommand());
  return S_OK;
}
