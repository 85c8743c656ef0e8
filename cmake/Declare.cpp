// Makes a declarative file N.safr of N.xml, for the build:  Declare FRAMEWORK N.xml N.safr
// The file begins with the name of the framework; the rest is scrambled, for LYRUnscramble.
#include <cstdio>

#include "LYRFiles.h"

int main(int count, char** words) {
  if (count != 4) {
    std::fprintf(stderr, "Declare FRAMEWORK N.xml N.safr\n");
    return 2;
  }
  LYRBinary content;
  if (FAILED(LYRReadFile(words[2], content)) || !content.GetSize() || FAILED(LYRScramble(content))) {
    std::fprintf(stderr, "%s: cannot be read, or holds no text\n", words[2]);
    return 1;
  }
  std::string file = std::string(words[1]) + "\n";
  file.append(content.GetData(), content.GetSize());
  if (FAILED(LYRWriteFile(words[3], LYRBinary(file.data(), file.size())))) {
    std::fprintf(stderr, "%s: cannot be written\n", words[3]);
    return 1;
  }
}
