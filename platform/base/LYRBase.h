// What nearly every class needs.
#pragma once

#include "LYRBaseUnknown.h"
#include "LYRBinary.h"
#include "LYRChecks.h"
#include "LYRCodes.h"
#include "LYRCreation.h"
#include "LYREvents.h"
#include "LYRHandle.h"
#include "LYRHashTable.h"
#include "LYRList.h"
#include "LYRMetaClass.h"
#include "LYRString.h"
#include "LYRUnicodeString.h"
