#pragma once

struct GUID;

// Name of a standard interface of embedding, for traces: "IID_IOleObject". Others are "*Unfamiliar IID*".
const char* LYRGetInterfaceName(const GUID* id);
