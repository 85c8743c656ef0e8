#pragma once

// Key of tables by name: all 32-bit words of the text, joined by exclusive or.
unsigned LYRHashFrmString(const char* text);
