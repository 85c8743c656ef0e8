#pragma once

#include "LYRBase.h"
#include "LYRBoxedValue.h"

// The selected object, for LYRAfrBottomToolbar::SetCurrentZoVozeInfos. physicalId empty: nothing is selected.
struct LYRAfrZoVozeInfos {
  LYRUnicodeString envId, serviceId, objectId, objectType, displayName, displayType, physicalId, securityContext, tenant;
  bool operator==(const LYRAfrZoVozeInfos& other) const;
};
LYR_BOXED(LYRAfrZoVozeInfos)
