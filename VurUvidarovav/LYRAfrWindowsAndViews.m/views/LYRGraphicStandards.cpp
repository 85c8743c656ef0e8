/*
 * Moves line thicknesses and line types between a standard and the display context of a viewer.
 * LYRSetStandard and LYRSetLineTypeStandard go from standard to viewer; LYRSetStandardFromViewer
 * takes line types back. Keys are built from the prefix, and line type n of the standard stands at
 * index n - 1 of the tables. Segments and font travel apart from these tables: segments by line
 * type number, the font through a file that the context knows by name and folder.
 */
#include "LYRGraphicStandards.h"

#include <algorithm>
#include <ctime>
#include <memory>

#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRIStandard.h"
#include "LYRViewer.h"
#include "LYRVizDisplayContext.h"

namespace {

typedef LYRHandle<LYRVizDisplayContext> Context;

constexpr int kThicknesses = 55;
constexpr int kLineTypes = 63;  // of the 64 that a viewer knows
constexpr int kMostSegments = 20;
constexpr unsigned kBySegments = 1;  // a kind of line type

LYRString LineTypesOf(const char* prefix) { return LYRString(prefix) + ".LineTypes"; }

// A viewer's table, which has one line type more than a standard. Line type n stands at n - 1.
struct LineTypes {
  unsigned pattern[kLineTypes + 1], ratio[kLineTypes + 1], kind[kLineTypes + 1];
  unsigned short available[kLineTypes + 1];

  // Filled from the context first, so what the standard does not set, such as the 64th line type,
  // goes back unchanged through Give.
  explicit LineTypes(const LYRVizDisplayContext& context) { context.GetLineTypeTable(pattern, ratio, kind, available); }
  void Give(LYRVizDisplayContext& context) const { context.SetLineTypeTable(pattern, ratio, kind, available); }
};

LYRString KeyOf(const LYRString& types, int number, const char* what) {
  // The prefix "P", number 3 and "Segment" give "P.LineTypes.LineType3.Segment".
  return (types + ".LineType").Append(number) + "." + what;
}

// What cannot be read leaves the value as it is.
template <class T>
void Read(LYRIStandardValue& standard, const LYRString& key, T& value) {
  int read = 0;
  if (SUCCEEDED(standard.GetInt(key, 1, read))) value = T(read);
}

void ReadSegments(LYRIStandardValue& standard, const LYRString& types, int number, LYRVizDisplayContext& context) {
  double values[kMostSegments];
  int count = 0;
  if (FAILED(standard.GetReals(KeyOf(types, number, "Segment"), kMostSegments, values, count)) || count <= 0) return;
  float lengths[kMostSegments];
  std::copy_n(values, count, lengths);
  context.SetLinetypeSegments(number, count, lengths);
}

// Writes the font to a file, from which viewers read it. False: that has failed.
bool WriteFont(const LYRUnicodeString& font, LYRVizDisplayContext& context) {
  LYRUnicodeString folder;
  if (const char* given = LYRGetEnv("LYRTemp")) {
    folder = given;
  } else if (FAILED(LYRGetTempDirectory(folder))) {
    return false;
  }
  folder = LYRMakePath(folder, "Stroke");
  const time_t now = time(nullptr);
  // The sample text gives the exact size: 15 characters and the closing zero. At 09:30:05 the name
  // is LINE093005.font.
  char name[sizeof "LINEhhmmss.font"];
  strftime(name, sizeof name, "LINE%H%M%S.font", localtime(&now));
  const LYRString text(font);
  const LYRBinary bytes(text.CastToCharPtr(), size_t(text.GetLengthInChar()));
  // The context gets the name after the file is written, so a failure leaves it with the font it
  // had.
  if (FAILED(LYRMakeDirectory(folder)) || FAILED(LYRWriteFile(LYRMakePath(folder, name), bytes))) return false;
  context.SetLineTypeFontName(name, LYRString(folder));
  return true;
}

void WriteSegments(LYRIStandardManager& standard, const LYRString& types, int number, const LYRVizDisplayContext& context) {
  const LYRString key = KeyOf(types, number, "Segment");
  int count = 0;
  float* given = nullptr;
  context.GetLinetypeSegments(number, count, given);
  // Owns the array that the context has handed out, so it is freed on each way out.
  const std::unique_ptr<float[]> lengths(given);
  if (count <= 0) {
    if (number > 9) standard.RemoveKey(key);  // line types 1 to 9 belong to every standard
    return;
  }
  const std::vector<double> values(given, given + count);
  if (SUCCEEDED(standard.SetReals(key, count, values.data()))) return;
  standard.CopyKey(KeyOf(types, 2, "Segment"), key);  // a manager may change existing keys only
  standard.SetReals(key, count, values.data());
}

}  // namespace

void LYRSetStandard(LYRIStandardValue* standard, const char* prefix, LYRViewer* viewer) {
  if (!standard || !prefix || !viewer) return;
  const LYRString key = LYRString(prefix) + ".LineThickness.";
  unsigned short pixels[kThicknesses], available[kThicknesses];
  float mm[kThicknesses];
  // The whole table is read before the viewer is touched: one failed read returns and leaves the
  // viewer as it was.
  for (int i = 0; i < kThicknesses; ++i) {
    int isAvailable = 0, width = 0;
    double length = 0;
    if (FAILED(standard->GetInt(key + "Availability", i + 1, isAvailable)) ||
        FAILED(standard->GetInt(key + "Pixel", i + 1, width)) || FAILED(standard->GetReal(key + "mm", i + 1, length))) {
      return;
    }
    available[i] = static_cast<unsigned short>(isAvailable);
    pixels[i] = static_cast<unsigned short>(width);
    mm[i] = float(length);
  }
  Context context = viewer->GetDisplayContext();
  if (!context) context = LYRNew<LYRVizDisplayContext>();
  context->SetThicknessTable(pixels, mm, available);
  viewer->SetDisplayContext(context.Get());
}

void LYRSetLineTypeStandard(LYRIStandardValue* standard, const char* prefix, LYRViewer* viewer) {
  if (!standard || !prefix || !viewer) return;
  const LYRString types = LineTypesOf(prefix);
  const LYRIStandardManager_var manager = standard;
  int count = 0;
  if (!manager || FAILED(manager->GetChildCount(types, count))) return;

  Context context = viewer->GetDisplayContext();
  const bool isNew = !context;
  if (isNew) context = LYRNew<LYRVizDisplayContext>();
  LineTypes table(*context.Get());
  // With 12 line types in the standard, 13 to 63 keep the viewer's values; with 70, those past 63
  // are left out.
  for (int number = 1; number <= std::min(count, kLineTypes); ++number) {
    const int i = number - 1;
    Read(*standard, KeyOf(types, number, "Availability"), table.available[i]);
    Read(*standard, KeyOf(types, number, "Pattern"), table.pattern[i]);
    Read(*standard, KeyOf(types, number, "Type"), table.kind[i]);
    // Depends on the kind read just above. Other kinds keep the ratio that the viewer has.
    if (table.kind[i] == kBySegments) Read(*standard, KeyOf(types, number, "Ratio"), table.ratio[i]);
  }
  table.Give(*context.Get());
  // Runs to 63 and not to `count`, because a line type past the end of the standard may be made of
  // segments in the viewer's own table.
  for (int number = 1; number <= kLineTypes; ++number) {
    if (table.kind[number - 1] == kBySegments) ReadSegments(*standard, types, number, *context.Get());
  }
  // Without a font, a viewer that draws with its own line types goes on doing so.
  LYRUnicodeString font;
  const bool hasFont = SUCCEEDED(standard->GetString(types + ".font", 1, font)) && WriteFont(font, *context.Get());
  // A context made here reaches the viewer only with a font; one that the viewer already had is
  // set again either way.
  if (!isNew || hasFont) viewer->SetDisplayContext(context.Get());
}

HRESULT LYRSetStandardFromViewer(LYRIStandardUIObject* standard, const char* prefix, LYRViewer* viewer) {
  const Context context = viewer ? viewer->GetDisplayContext() : nullptr;
  LYRIStandardManager* manager = standard ? standard->GetStandardManager() : nullptr;
  if (!context || !manager || !prefix) return E_FAIL;
  const LYRString types = LineTypesOf(prefix);
  int count = 0;
  if (FAILED(manager->GetChildCount(types, count))) return E_FAIL;

  const LineTypes table(*context.Get());
  for (int number = 1; number <= std::min(count, kLineTypes); ++number) {
    const int i = number - 1;
    manager->SetInt(KeyOf(types, number, "Availability"), table.available[i]);
    manager->SetInt(KeyOf(types, number, "Pattern"), int(table.pattern[i]));
    manager->SetInt(KeyOf(types, number, "Type"), int(table.kind[i]));
    if (table.kind[i] == kBySegments) {
      WriteSegments(*manager, types, number, *context.Get());
    } else {
      // Old segments must not stay in the standard when the viewer's line type is of another kind.
      manager->RemoveKey(KeyOf(types, number, "Segment"));
    }
    manager->SetInt(KeyOf(types, number, "Ratio"), int(table.ratio[i]));
  }
  LYRString file, folder;
  context->GetLineTypeFontName(file, folder);
  LYRBinary font;
  // The reverse of WriteFont: the content of the file becomes the font string. Without a file name
  // or a readable file, the standard keeps its font.
  if (!file.IsEmpty() && SUCCEEDED(LYRReadFile(LYRMakePath(folder, file), font))) {
    manager->SetString(types + ".font", LYRString(font.GetData(), font.GetSize()));
  }
  return S_OK;
}
