/*
 * Writes numbers and texts to a byte stream and reads them back in both byte orders, then checks
 * what reads give when the bytes run out. Reading has its own place, which starts at the first
 * byte however much was written.
 */
#include <gtest/gtest.h>

#include "LYRFrmStream.h"
#include "PrintTexts.h"

namespace {

// The length is passed along because zero bytes would otherwise end the text.
std::string Bytes(const LYRFrmStream& stream) {
  return std::string(static_cast<const char*>(stream.GetBuffer()), size_t(stream.GetLength()));
}

TEST(ByteStream, ReadsWhatItWrote) {
  for (int swap : {0, 1}) {
    LYRFrmStream stream(0);
    stream.SetSwap(swap);
    stream.WriteLong(1);
    EXPECT_EQ(Bytes(stream), swap ? std::string("\0\0\0\1", 4) : std::string("\1\0\0\0", 4));
    stream.WriteUChar(255);
    stream.WriteShort(-2);
    stream.WriteUShort(65534);
    stream.WriteULong(4000000000u);
    stream.WriteDouble(0.1);
    stream.WriteString(nullptr);
    stream.WriteString("abc");
    // The numbers take 21 bytes and "abc" takes 8; the null string adds nothing.
    EXPECT_EQ(stream.GetLength(), 29);
    EXPECT_EQ(stream.ReadLong(), 1);
    EXPECT_EQ(stream.ReadUChar(), 255);
    EXPECT_EQ(stream.ReadShort(), -2);
    EXPECT_EQ(stream.ReadUShort(), 65534);
    EXPECT_EQ(stream.ReadULong(), 4000000000u);
    EXPECT_EQ(stream.ReadDouble(), 0.1);
    EXPECT_EQ(stream.ReadString(), "abc");
    stream.Reset();
    EXPECT_EQ(stream.ReadLong(), 1);
  }
}

TEST(ByteStream, HoldsBackAtTheEnd) {
  LYRFrmStream stream("\7\0\0\0x", 5);
  // Eight bytes are wanted and five are there: the result is 0 and the place stays, so the long is
  // still read as 7.
  EXPECT_EQ(stream.ReadDouble(), 0);
  EXPECT_EQ(stream.ReadLong(), 7);
  stream.Reset();
  EXPECT_EQ(stream.ReadString(), "") << "seven characters are announced";
  // The count was consumed although its text was refused.
  EXPECT_EQ(stream.ReadUChar(), 'x');
  stream.Reset();
  LYRFrmStream target;
  stream.ReadStream(target, 4);
  // One byte is left for two: the target gets two zeros, and the x stays unread.
  stream.ReadStream(target, 2);
  target.WriteStream(target, 1);
  EXPECT_EQ(Bytes(target), std::string("\7\0\0\0\0\0\7", 7));
  EXPECT_EQ(stream.ReadUChar(), 'x');
  stream.SetLength(2);
  EXPECT_EQ(stream.ReadUChar(), 0);
}

}  // namespace
