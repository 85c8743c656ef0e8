#pragma once

// The page of the platform that introduces the application: only where the session knows its address and the program can show
// pages. The user may have asked not to see it again; force 1 shows it all the same.
void LYRAfrDisplayCoachMark(const unsigned char& force);
void LYRAfrBringCoachMarkToFront();  // when it shows
void LYRAfrHideCoachMark();
