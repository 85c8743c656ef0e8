/*
 * Keeps the tables that give numbered thicknesses and line types their meaning, and turns them
 * into pixels for the painter. The setters copy what they get, so the caller's arrays may go
 * afterwards. GetPixels and GetDashes read the tables afresh at each call and fall back to a thin,
 * solid line for a number that is out of range or not available.
 */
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

// The outputs are cleared first, so an unknown line type answers 0 and null. A list that is found
// has at least one value, because SetLinetypeSegments erases instead of storing an empty one.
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

// ---- For the painter. Thicknesses and line types are counted from 1.

int LYRVizDisplayContext::GetPixels(int thickness) const {
  if (thickness < 1 || thickness > 55) return 1;
  const Thickness& known = _thicknesses[thickness - 1];
  return known.available ? std::max(int(known.pixels), 1) : 1;
}

// The runs of ones and zeros in a pattern of 16 pixels, beginning with the first one after a zero.
static std::vector<float> GetRuns(unsigned pattern) {
  // Pixel 0 is the highest of the 16 bits. The index wraps, so first + 15 is the pixel before
  // first.
  const auto isDrawn = [pattern](int pixel) { return pattern >> (15 - (pixel & 15)) & 1; };
  // The start lies where a dash begins, so a dash across the wrap stays whole: 0x0FF0 starts at
  // pixel 4 and gives 8 drawn, 8 left out. A pattern of only ones or only zeros has no such place;
  // first ends at 16 and the answer is empty, a solid line.
  int first = 0;
  while (first < 16 && !(isDrawn(first) && !isDrawn(first + 15))) ++first;
  std::vector<float> runs;
  for (int pixel = first; first < 16 && pixel < first + 16; ++pixel) {
    if (pixel == first || isDrawn(pixel) != isDrawn(pixel - 1)) runs.push_back(0);
    ++runs.back();
  }
  return runs;
}

std::vector<float> LYRVizDisplayContext::GetDashes(int lineType) const {
  constexpr int kOfSegments = 1;
  constexpr float kPixelsPerMillimetre = 96 / 25.4f;
  if (lineType < 1 || lineType > 64) return {};
  const LineType& known = _lineTypes[lineType - 1];
  if (!known.available) return {};
  if (known.kind != kOfSegments) return GetRuns(known.pattern);

  const auto segments = _segments.find(lineType);
  if (segments == _segments.end()) return {};
  std::vector<float> dashes;
  // A ratio of 0 counts as 1. With ratio 1, 2.54 mm become 9.6 pixels.
  for (float length : segments->second)
    dashes.push_back(std::max(length * float(std::max(known.ratio, 1u)) * kPixelsPerMillimetre, 0.f));
  if (dashes.size() % 2) {  // Qt needs pairs: the second time, what was drawn is left out
    const std::vector<float> once = dashes;
    dashes.insert(dashes.end(), once.begin(), once.end());
  }
  // If no length reaches a pixel, the dashes could not be told apart, so the line becomes solid.
  const bool shows = std::any_of(dashes.begin(), dashes.end(), [](float length) { return length >= 1; });
  return shows ? dashes : std::vector<float>();
}
