#pragma once

void LYRMakeBoxListHeaders();  // "BoxList", for a toolbar
