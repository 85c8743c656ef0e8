// What Qt, its plugins and the libraries below them leak by themselves. Leaks of ours never go here.
#pragma once

extern "C" const char* __lsan_default_suppressions() {
  return "leak:libfontconfig\n"
         "leak:libdbus\n"
         "leak:libglib\n"
         "leak:libGL\n"
         "leak:libEGL_mesa\n"
         "leak:libqxcb\n"
         "leak:libQt6XcbQpa\n"
         "leak:libQt6WebEngineCore\n"
         "leak:QRhiGles2InitParams\n"  // of a machine without OpenGL
         "leak:libudev\n";
}
