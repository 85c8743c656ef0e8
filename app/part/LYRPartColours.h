#pragma once

// What boxes can be painted with. Text and icon are those of the command that does it, in the catalog "BoxStyleWorkbench".
struct LYRPartColour {
  const char *command, *value;  // value: RRGGBB
};
inline constexpr LYRPartColour kLYRPartColours[] = {{"PaintRed", "C0504D"},
                                                    {"PaintYellow", "E0B040"},
                                                    {"PaintGreen", "60A060"},
                                                    {"PaintBlue", "5080C0"},
                                                    {"PaintBlack", "505050"}};
