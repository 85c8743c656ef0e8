#pragma once

// Keep styles in this type: in an int, 0x80000000 (LYRDlgDraggable) would become negative.
typedef unsigned long long LYRDlgStyle;

// Bits add up. The same bit means different things for different widgets. Bits without a name have no effect, but for two:
// 0x200 without 0x1000 gives a box an OK button, and 0x2000000 gives a notify window the icon of a warning.

constexpr int LYRDlgShown = 2, LYRDlgHidden = 4;                         // SetVisibility: values without LYRDlgShown hide
constexpr int LYRDlgSensitive = 8, LYRDlgInsensitive = 16;               // SetSensitivity
constexpr int LYRDlgBesideEachOther = 1;                                 // SetDefaultOrientation
constexpr int LYRDlgNaturalSize = 2;                                     // SetGridConstraints
constexpr int LYRDlgCheckOn = 0x40000, LYRDlgCheckOff = 0x80000;         // check and radio items and buttons
constexpr int LYRDropNone = 0, LYRDropCopy = 1, LYRDropMove = 2;         // drop effects; what is allowed is their sum
enum class LYRDropSide { None, Before, Into, Behind };                   // SetDropSide
constexpr int LYRDlgShift = 0x4, LYRDlgControl = 0x8, LYRDlgAlt = 0x20;  // keys held during a drag

// Buttons
constexpr LYRDlgStyle LYRDlgDraggable = 0x80000000;  // looks like a toolbar button everywhere, can be dragged
constexpr LYRDlgStyle LYRDlgWithText = 0x100000;     // title beside the icon

// Toolbars: where they stand (none: top), also for SetDockState; and two kinds that the user cannot move
constexpr LYRDlgStyle LYRDlgTop = 0x20000, LYRDlgBottom = 0x40000, LYRDlgLeft = 0x80000, LYRDlgRight = 0x100000,
                      LYRDlgFloating = 0x200000;
constexpr LYRDlgStyle LYRDlgFixedBar = 0x1000000;    // the frame's own bar: at the top if there is a compass zone, else at the
                                                     // bottom. With LYRDlgBottom: at the bottom, below all others
constexpr LYRDlgStyle LYRDlgCompassBar = 0x4000000;  // in the compass zone (upper left), or at the bottom if there is none

// Main window
constexpr LYRDlgStyle LYRDlgImmersive = 0x20000;  // set by the frame when document windows are LYRDlgBare; has no effect

// Boxes, panels and document windows
constexpr LYRDlgStyle LYRDlgMDIChild = 0x20000;  // document window in the MDI area
constexpr LYRDlgStyle LYRDlgBare = 0x100000000;  // document window without a title bar; fills the area unless it was given a size
constexpr LYRDlgStyle LYRDlgOK = 0x400, LYRDlgCancel = 0x800, LYRDlgApply = 0x2000, LYRDlgClose = 0x10000000;  // buttons

// Notify windows: icon (none: information, or a question with LYRDlgYesNo) and buttons (none: OK; both: Yes, No, Cancel)
constexpr LYRDlgStyle LYRDlgError = 0x10000000, LYRDlgWarning = 0x8000000;
constexpr LYRDlgStyle LYRDlgOKCancel = 0x200000, LYRDlgYesNo = 0x800000;

// File boxes; neither: an existing file
constexpr LYRDlgStyle LYRDlgFolder = 0x200, LYRDlgSaveFile = 0x1;

// Fields, lists, frames and labels
constexpr LYRDlgStyle LYRDlgReadOnly = 0x4000000, LYRDlgLines = 0x80000;  // editor; LYRDlgLines: several lines, scrolled
constexpr LYRDlgStyle LYRDlgSeveral = 0x40000;                            // list: several lines can be selected
constexpr LYRDlgStyle LYRDlgEditable = 0x100000;                          // combo: one can type in it
constexpr LYRDlgStyle LYRDlgBorder = 0x1;                                 // frame: border, with the title on it
constexpr LYRDlgStyle LYRDlgHeading = 0x1;  // label: large icon; bold text in line with the icons of buttons below
