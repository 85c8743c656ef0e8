/*
 * Two selections are equal only when all nine strings are.
 */
#include "LYRAfrZoVozeInfos.h"

bool LYRAfrZoVozeInfos::operator==(const LYRAfrZoVozeInfos& other) const = default;
