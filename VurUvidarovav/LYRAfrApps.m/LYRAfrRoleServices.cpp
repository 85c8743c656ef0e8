/*
 * Returns one LYRAfrRoleStruct for each role that the walk from GetFirstGrantedRole meets, in the
 * order of the list, or an empty list when there is none.
 */
#include "LYRAfrRoleServices.h"

#include "LYRAfrRole.h"

LYRAfrRoleStruct::LYRAfrRoleStruct(LYRAfrRole& role)
    : _name(role.GetName()),
      _title(role.GetTitle()),
      _tooltip(role.GetTooltip()),
      _apps(role.GetListApps()),
      _selected(role.GetSelectedFlag()),
      _process(role.GetProcess()) {}

LYRListValLYRAfrRoleStruct LYRAfrRoleServices::GetAllGrantedRoles() {
  LYRListValLYRAfrRoleStruct roles;
  for (LYRAfrRole* role = LYRAfrRole::GetFirstGrantedRole(); role; role = role->GetNextRole())
    roles.Append(LYRAfrRoleStruct(*role));
  return roles;
}
