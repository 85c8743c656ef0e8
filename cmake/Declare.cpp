// Makes the declarative files that the program finds by their folder: the name of a framework, and the rest in the form that
// LYRUnscramble reads. Used by the build:  Declare FRAMEWORK N.xml N.safr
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
