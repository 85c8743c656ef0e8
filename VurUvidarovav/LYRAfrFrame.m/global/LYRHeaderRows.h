// The form of the tables of the frame's own commands, and what makes headers of them.
#pragma once

#include <span>
#include <type_traits>

#include "LYRAfrAvailabilityMode.h"
#include "LYRAfrConditionList.h"
#include "LYRAfrHeaderServices.h"

struct HeaderRow;

// What is set on a header once it is made. The order counts: Always | Off(Mode::Offline) is Always without Offline.
struct Settings {
  unsigned on = 0, off = 0;  // modes of availability
  bool hidden = false, check = false, rarelyUsed = false, needsDocument = false;
  constexpr Settings operator|(const Settings& next) const {
    return {(on & ~next.off) | next.on, (off & ~next.on) | next.off,   hidden || next.hidden,
            check || next.check,        rarelyUsed || next.rarelyUsed, needsDocument || next.needsDocument};
  }
};
using Mode = LYRAfrAvailabilityMode;
constexpr Settings None;
constexpr Settings On(unsigned modes) { return {modes, 0}; }
constexpr Settings Off(unsigned modes) { return {0, modes}; }
constexpr Settings XScale = On(Mode::SmallScale | Mode::LargeScale);
constexpr Settings Always = XScale | On(Mode::Editability | Mode::Offline | Mode::ReviewMode | Mode::CoReviewLeader |
                                        Mode::ImportPreview | Mode::ProductExplore);
constexpr Settings Hidden{0, 0, true};                    // not in lists of commands; menus and toolbars can show it
constexpr Settings Check{0, 0, false, true};              // the command is on or off
constexpr Settings RarelyUsed{0, 0, false, false, true};  // never among the commands used most

constexpr Settings NeedsDocument{0, 0, false, false, false, true};  // unavailable while no document is open

// What the command gets: an LYRString* with the text, an int*, or null. The pointers stay valid until the process ends.
struct Argument {
  const char* text = nullptr;
  const int* number = nullptr;
};
constexpr Argument OwnId{""};  // the ID of the header
constexpr Argument Text(const char* text) { return {text}; }
constexpr Argument Number(const int* number) { return {nullptr, number}; }

typedef LYRCommandHeader* (*HeaderKind)(const HeaderRow& row);

struct HeaderRow {
  const char* id;
  HeaderKind kind;
  const char* command = "";  // its class
  const char* library = "";
  Settings settings = {};
  Argument argument = {};
  // The catalog with the command's texts and icon. Empty: the one of the header's class, such as LYRFrameHeader. With Plain, the
  // command has no texts then.
  const char* catalog = "";
  bool (*when)() = nullptr;  // false: the header is not made; null: no condition
};

struct HeaderGroup {
  const char* gate;  // `rows` and `more` are made if LYRAfrConditionList::Wants this name; null: always
  const char* description;
  std::span<const HeaderRow> rows = {};
  void (*more)(LYRAfrConditionList& conditions) = nullptr;  // makes what no row can describe, after the rows
};

void* ArgumentOf(const HeaderRow& row);
void Apply(const Settings& settings, LYRCommandHeader* header);
void Make(std::span<const HeaderRow> rows);  // without those that the application leaves out by ID
// In place of Make: hides the entries of these rows in menus and toolbars.
void SwitchOff(std::span<const HeaderRow> rows);
void Make(std::span<const HeaderGroup> groups, LYRAfrConditionList& conditions);

// Kinds of headers, for HeaderRow::kind. Of makes an H, with whichever of these constructors the class has.
template <class H>
LYRCommandHeader* Of(const HeaderRow& row) {
  if constexpr (std::is_constructible_v<H, LYRString, LYRString, LYRString, void*, int>)
    return new H(row.id, row.library, row.command, ArgumentOf(row), 1);
  else if constexpr (std::is_constructible_v<H, LYRString, LYRString, LYRString, void*>)
    return new H(row.id, row.library, row.command, ArgumentOf(row));
  else if constexpr (std::is_constructible_v<H, LYRString, LYRString, LYRString>)
    return new H(row.id, row.library, row.command);
  else
    return new H(row.id);
}
template <class H>
LYRCommandHeader* Named(const HeaderRow& row) {  // the command is found by its class alone, without a library
  return new H(row.id, row.command, 1);
}
inline LYRCommandHeader* Plain(const HeaderRow& row) {
  return CreateCmdHdrArgs(row.id, row.library, row.command, ArgumentOf(row), row.catalog, LYR_FRAMEWORK, 1);
}
