#pragma once

// Shows the page of the platform that introduces the application. Does nothing if the session has no server, or if the program
// cannot show web pages. force 1: shows the page now. 0: shows it once a session, after the server has answered, unless the user
// has asked not to see it again.
void LYRAfrDisplayCoachMark(const unsigned char& force);
void LYRAfrBringCoachMarkToFront();  // does nothing while the page is hidden
void LYRAfrHideCoachMark();
