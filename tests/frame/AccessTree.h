// Trees of accesses written as text: "File{Open Save} +Mine{A/b} ~Ghost Last>Open".
//   Name{...}  a container; without braces: a starter   ~Name  a ghost starter
//   +Name  made by the user; *Name  by the program; without a sign: by a description (LYRCmdAccess::Persistence)
//   Name/s  local to the workshop; Name/b  to the workbench   Name>Other  with the anchor "Other"
#pragma once

#include <cctype>

#include "LYRCmdContainer.h"
#include "LYRCmdGhostStarter.h"
#include "LYRCmdStarter.h"
#include "PrintTexts.h"

class AccessTree {
 public:
  static LYRHandle<LYRCmdContainer> Read(const char* text, const LYRString& name = "Root") {
    auto root = LYRNew<LYRCmdContainer>(name, LYRCmdAccess::Default);
    AccessTree(text).ReadChildren(*root.Get());
    return root;
  }
  static LYRCmdAccess* ReadChain(const char* text) {  // its first access; the caller owns them all
    const LYRHandle<LYRCmdContainer> root = Read(text);
    LYRCmdAccess* last = root->GetChild();
    while (last->GetNext()) last = last->GetNext();
    return root->CutRun(root->GetChild(), last);
  }

 private:
  explicit AccessTree(const char* text) : _text(text) {}

  void ReadChildren(LYRCmdContainer& container) {
    LYRCmdAccess* last = nullptr;
    for (SkipBlanks(); *_text && *_text != '}'; SkipBlanks()) {
      LYRCmdAccess* access = ReadAccess();
      if (last)
        last->SetNext(access);
      else
        container.SetChild(access);
      last = access;
    }
  }

  LYRCmdAccess* ReadAccess() {
    const bool ghost = Take('~');
    const auto persistence = Take('+') ? LYRCmdAccess::User : Take('*') ? LYRCmdAccess::Code : LYRCmdAccess::Default;
    const LYRString name = ReadName();
    int mode = -1;
    if (Take('/')) mode = *_text++ == 's' ? LYRCmdAccess::Workshop : LYRCmdAccess::Config;
    const LYRString anchor = Take('>') ? ReadName() : LYRString();
    LYRCmdAccess* access = nullptr;
    if (Take('{')) {
      auto* container = new LYRCmdContainer(name, persistence);
      ReadChildren(*container);
      Take('}');
      access = container;
    } else if (ghost) {
      access = new LYRCmdGhostStarter(name, persistence);
    } else {
      access = new LYRCmdStarter(name, persistence);
    }
    access->MakeLocal(mode, 0);
    if (!anchor.IsEmpty()) access->SetAnchorName(anchor);
    return access;
  }

  LYRString ReadName() {
    const char* begin = _text;
    while (isalnum(*_text)) ++_text;
    return LYRString(begin, _text - begin);
  }
  void SkipBlanks() {
    while (*_text == ' ') ++_text;
  }
  bool Take(char c) { return *_text == c && ++_text; }

  const char* _text;
};
