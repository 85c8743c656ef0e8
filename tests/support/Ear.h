// Hears the notifications of widgets and writes them down.
#pragma once

#include <functional>
#include <string>

#include "LYRDialog.h"

class Ear : public LYRCommand {
 public:
  Ear() : LYRCommand(nullptr, "Ear") {}

  // Writes down each notification of these kinds from the sender. After each notification of the sender the deed runs.
  void Listen(LYRDialog* sender, std::initializer_list<LYRNotification*> prototypes, std::function<void()> deed = {}) {
    if (deed) _deeds.push_back({sender, std::move(deed)});
    for (LYRNotification* prototype : prototypes) AddAnalyseNotificationCB(sender, prototype, &Ear::Hear);
  }

  void Note(const std::string& text) { _heard += (_heard.empty() ? "" : ", ") + text; }
  std::string Take() { return std::exchange(_heard, {}); }  // "Box WindClose, Box DiaOK"

 private:
  void Hear(LYRCommand* from, LYRNotification* notification, void*) {
    std::string kind = notification->IsA();  // LYRDlgXNotification
    kind = kind.substr(6, kind.size() - 6 - 12);
    Note(from->GetName().CastToCharPtr() + (" " + kind));
    for (const auto& [sender, deed] : std::vector(_deeds)) {
      if (sender.Get() == from) deed();
    }
  }

  std::string _heard;
  std::vector<std::pair<LYRWeak<LYRCommand>, std::function<void()>>> _deeds;  // weak: a new command may get a dead one's address
};
