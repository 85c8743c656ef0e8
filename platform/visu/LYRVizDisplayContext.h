#pragma once

#include <map>
#include <vector>

#include "LYRBase.h"

// What the numbers of line thicknesses (1 to 55) and line types (1 to 64) in LYRGraphicAttributeSet mean in a viewer. Lines are
// thin and solid if `available` is 0 for their number, as it is in a new context. A viewer uses the context that you pass to
// LYRViewer::SetDisplayContext. Pass it again after each change, so that the viewer repaints.
class LYRVizDisplayContext : public LYRBaseUnknown {
  LYR_CLASS(LYRVizDisplayContext)
 public:
  // Lines are painted with the pixels; mm is only kept.
  void SetThicknessTable(const unsigned short pixels[55], const float mm[55], const unsigned short available[55]);
  void GetLineTypeTable(unsigned pattern[64], unsigned ratio[64], unsigned kind[64], unsigned short available[64]) const;
  // kind 1: the dashes are those of SetLinetypeSegments in millimetres, times ratio. Else they are the 16 bits of pattern, one
  // for each pixel.
  void SetLineTypeTable(const unsigned pattern[64], const unsigned ratio[64], const unsigned kind[64],
                        const unsigned short available[64]);
  void GetLinetypeSegments(int lineType, int& count, float*& values) const;  // a new array, the caller's: delete[]; count 0: null
  void SetLinetypeSegments(int lineType, int count, const float* values);
  void GetLineTypeFontName(LYRString& file, LYRString& folder) const;
  void SetLineTypeFontName(const LYRString& file, const LYRString& folder);  // only kept

  int GetPixels(int thickness) const;                // 1 when it is not available
  std::vector<float> GetDashes(int lineType) const;  // pixels drawn and left out in turn; empty: a solid line

 private:
  struct Thickness {
    unsigned short pixels = 0;
    float mm = 0;
    unsigned short available = 0;
  };
  struct LineType {
    unsigned pattern = 0, ratio = 0, kind = 0;
    unsigned short available = 0;
  };
  Thickness _thicknesses[55];
  LineType _lineTypes[64];
  std::map<int, std::vector<float>> _segments;
  LYRString _fontFile, _fontFolder;
};
