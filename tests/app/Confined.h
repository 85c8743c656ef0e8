#pragma once

// True when this process and all that it starts can change nothing but a folder of their own, and devices. Tests that click on
// whatever is there may run only then: one click in a file box deletes what the user of this machine may delete.
bool IsConfined();
