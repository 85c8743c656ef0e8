#pragma once

// True when this process and all that it starts can change nothing but a folder of their own, and devices. Tests that click at
// random may run only then: one click in a file box can delete files of the user.
bool IsConfined();
