#pragma once

#include <string>

// A static object that throws while its library is loaded ends the program, and nothing can catch that. So the name is noted
// before: the next start leaves the library out, until it is another file.
class LYRAddonGuard {
 public:
  LYRAddonGuard();
  bool IsLeftOut(const std::string& library) const;
  void Begin(const std::string& library) const;
  void End() const;

 private:
  std::string _folder;  // of the user; empty: nothing is noted
};
