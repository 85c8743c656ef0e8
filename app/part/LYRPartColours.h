#pragma once
#include "LYRBase.h"

// What boxes can be painted with. Text and icon are those of the command that does it, in the catalog "BoxStyleWorkbench".
struct LYRPartColour {
  const char *command, *value;  // value: RRGGBB
};
inline constexpr LYRPartColour kLYRPartColours[] = {{"PaintRed", "C0504D"},   {"PaintYellow", "E0B040"},
                                                    {"PaintGreen", "60A060"}, {"PaintBlue", "5080C0"},
                                                    {"PaintBlack", "505050"}, {"PaintGray", "8090A0"}};  // what new boxes have

// What new boxes get while "Default Graphic Properties" is on: the colour that the toolbar shows.
class LYRPartNewColour : public LYREventSubscriber {
  LYR_CLASS(LYRPartNewColour)
 public:
  static LYRPartNewColour& Get();
  LYR_EVENT(Changed)
  bool IsOn() const { return _on; }
  void SetOn(bool on);
  uint32_t GetColour() const { return _colour; }
  void SetColour(uint32_t colour) { _colour = colour; }

 private:
  bool _on = false;
  uint32_t _colour = 0x8090A0;
};
