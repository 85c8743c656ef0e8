#pragma once

void LYRMakeBoxListHeaders();  // "BoxList", a field that lists the boxes, and "FindBox"
