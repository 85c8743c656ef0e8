/*
 * Keeps the representation that shows, with defaults that build nothing and ignore model events.
 */
#include "LYRIGeoVisu.h"

LYR_DEFINE_CLASS(LYRExtIVisu, LYRBaseUnknown)

LYRHandle<LYRRep> LYRExtIVisu::BuildRep() { return nullptr; }

LYRRep* LYRExtIVisu::GiveRep() { return _rep.Get(); }

int LYRExtIVisu::HandleModelNotification(LYRNotification*) { return 0; }

void LYRExtIVisu::SetRep(LYRRep* rep) { _rep = rep; }
