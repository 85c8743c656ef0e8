#pragma once

#include "LYRBase.h"

// What an editor works in, for the accesses of its workshop.
class LYREditingContext : public LYREventSubscriber {
  LYR_CLASS(LYREditingContext)
};
