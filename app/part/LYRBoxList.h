#pragma once

void LYRMakeBoxListHeaders();  // makes the headers of the list: "BoxList" and "FindBox"
