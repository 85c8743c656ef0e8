#pragma once
#include "LYRPartBox.h"

// A colour for boxes, and the command that paints them with it. The catalog "BoxStyleWorkbench" has the command's text and icon.
struct LYRPartColour {
  constexpr LYRPartColour(const char* paints, uint32_t colour) : command(paints), value(colour) {
    for (int i = 0; i < 6; ++i) text[i] = "0123456789ABCDEF"[colour >> (20 - 4 * i) & 0xF];
  }
  const char* command;
  uint32_t value;     // 0xRRGGBB
  char text[7] = {};  // argument of LYRPaintBoxesCmd: "RRGGBB"
};
inline constexpr LYRPartColour kLYRPartColours[] = {{"PaintRed", 0xC0504D},   {"PaintYellow", 0xE0B040},
                                                    {"PaintGreen", 0x60A060}, {"PaintBlue", 0x5080C0},
                                                    {"PaintBlack", 0x505050}, {"PaintGray", kLYRNewBoxColour}};
LYRString LYRPartGetColourIcon(uint32_t colour);  // an icon filled with it: "#8090a0"

// What new boxes get while "Default Graphic Properties" is on: the colour last chosen in the toolbar "Graphic Properties".
class LYRPartNewColour : public LYREventSubscriber {
  LYR_CLASS(LYRPartNewColour)
 public:
  static LYRPartNewColour& Get();
  LYR_EVENT(Changed)  // by SetOn, not by SetColour
  bool IsOn() const { return _on; }
  void SetOn(bool on);
  uint32_t GetColour() const { return _colour; }
  void SetColour(uint32_t colour) { _colour = colour; }

 private:
  bool _on = false;
  uint32_t _colour = kLYRNewBoxColour;
};
