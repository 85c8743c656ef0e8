#pragma once

// For CreateCommands of the workshop: the headers "BoxList", a field that lists the boxes, and "FindBox", which it starts.
void LYRMakeBoxListHeaders();
