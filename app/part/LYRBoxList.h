#pragma once

// BoxWorkshop::CreateCommands calls this. It makes the header "BoxList", a toolbar field that lists the boxes, and the header
// "FindBox", which selects the box whose name stands in that field.
void LYRMakeBoxListHeaders();
