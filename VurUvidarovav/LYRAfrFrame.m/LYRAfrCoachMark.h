#pragma once

// Shows the page of the platform that introduces the application, when the session knows the server and the program can show web
// pages. force 0: only once a session, when the server has answered, and not when the user has asked not to see the page again.
void LYRAfrDisplayCoachMark(const unsigned char& force);
void LYRAfrBringCoachMarkToFront();  // does nothing while the page is hidden
void LYRAfrHideCoachMark();
