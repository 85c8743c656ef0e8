#pragma once

#include "LYRBase.h"
#include "LYRBoxedValue.h"

struct LYRAfrZoVozeInfos {  // the selected object, for the compass. physicalId empty: nothing is selected
  LYRUnicodeString envId, serviceId, objectId, objectType, displayName, displayType, physicalId, securityContext, tenant;
  bool operator==(const LYRAfrZoVozeInfos& other) const;
};
LYR_BOXED(LYRAfrZoVozeInfos)
