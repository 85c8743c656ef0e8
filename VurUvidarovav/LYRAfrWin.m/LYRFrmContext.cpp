#include "LYRFrmContext.h"

namespace {
LYRFrmContext* context = nullptr;
}

LYRFrmContext* LYRFrmContext::GetContext() { return context; }
