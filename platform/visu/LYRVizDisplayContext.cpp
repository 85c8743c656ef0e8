#include "LYRVizDisplayContext.h"

#include <algorithm>

LYR_DEFINE_CLASS(LYRVizDisplayContext, LYRBaseUnknown)

void LYRVizDisplayContext::SetThicknessTable(const unsigned short pixels[55], const float mm[55],
                                             const unsigned short available[55]) {
  for (int i = 0; i < 55; ++i) _thicknesses[i] = {pixels[i], mm[i], available[i]};
}

void LYRVizDisplayContext::GetLineTypeTable(unsigned pattern[64], unsigned ratio[64], unsigned kind[64],
                                            unsigned short available[64]) const {
  for (int i = 0; i < 64; ++i) {
    pattern[i] = _lineTypes[i].pattern;
    ratio[i] = _lineTypes[i].ratio;
    kind[i] = _lineTypes[i].kind;
    available[i] = _lineTypes[i].available;
  }
}

void LYRVizDisplayContext::SetLineTypeTable(const unsigned pattern[64], const unsigned ratio[64], const unsigned kind[64],
                                            const unsigned short available[64]) {
  for (int i = 0; i < 64; ++i) _lineTypes[i] = {pattern[i], ratio[i], kind[i], available[i]};
}

void LYRVizDisplayContext::GetLinetypeSegments(int lineType, int& count, float*& values) const {
  count = 0;
  values = nullptr;
  const auto found = _segments.find(lineType);
  if (found == _segments.end()) return;
  count = int(found->second.size());
  values = new float[found->second.size()];
  std::copy(found->second.begin(), found->second.end(), values);
}

void LYRVizDisplayContext::SetLinetypeSegments(int lineType, int count, const float* values) {
  if (count > 0 && values)
    _segments[lineType].assign(values, values + count);
  else
    _segments.erase(lineType);
}

void LYRVizDisplayContext::GetLineTypeFontName(LYRString& file, LYRString& folder) const {
  file = _fontFile;
  folder = _fontFolder;
}

void LYRVizDisplayContext::SetLineTypeFontName(const LYRString& file, const LYRString& folder) {
  _fontFile = file;
  _fontFolder = folder;
}
