#pragma once

#include <vector>

#include "LYRBase.h"

class LYRAfrRole;

// A bundle of apps that the platform grants the user. Roles are equal when their names and titles are.
class LYRAfrRoleStruct {
 public:
  LYRAfrRoleStruct() = default;
  explicit LYRAfrRoleStruct(LYRAfrRole& role);
  const LYRString& GetName() const { return _name; }
  const LYRUnicodeString& GetTitle() const { return _title; }
  const LYRUnicodeString& GetTooltip() const { return _tooltip; }
  const std::vector<LYRString>& GetListApps() const { return _apps; }  // names
  const unsigned char& GetSelectedFlag() const { return _selected; }
  const LYRUnicodeString& GetProcess() const { return _process; }  // the role's name on the platform
  bool operator==(const LYRAfrRoleStruct& other) const { return _name == other._name && _title == other._title; }

 private:
  LYRString _name;
  LYRUnicodeString _title, _tooltip;
  std::vector<LYRString> _apps;
  unsigned char _selected = 0;
  LYRUnicodeString _process;
};
typedef LYRList<LYRAfrRoleStruct> LYRListValLYRAfrRoleStruct;

struct LYRAfrRoleServices {
  static LYRListValLYRAfrRoleStruct GetAllGrantedRoles();  // copies: later changes of the roles do not show in them
};
