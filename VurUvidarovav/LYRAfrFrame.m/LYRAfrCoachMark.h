#pragma once

// Shows the page of the platform that introduces the application, when the session knows the server and the program can show web
// pages. force 1: shows it now. 0: shows it when the server has answered, once a session, unless the user has asked not to see it
// again.
void LYRAfrDisplayCoachMark(const unsigned char& force);
void LYRAfrBringCoachMarkToFront();  // does nothing while the page is hidden
void LYRAfrHideCoachMark();
