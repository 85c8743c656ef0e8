// What the model library knows of the process. For its own sources only.
#pragma once

#include <functional>
#include <unordered_map>
#include <vector>

#include "LYRDocument.h"
#include "LYRFiles.h"
#include "LYRSession.h"

struct IStorage;
class LYRDataObject;

struct LYRModelState {
  static LYRModelState& Get();  // made on first use, never destroyed

  LYRHandle<LYRSession> session;
  std::unordered_map<LYRUnicodeString, LYRDocument*> displayNames;  // former ones too, while their document lives
  std::unordered_map<IStorage*, int> storages;                      // use count of each; LYRSysOLEAddrValidate changes it
  int loadMode = 0;

  struct RescueCopy {
    LYRWeak<LYRDocument> document;
    LYRUnicodeString path;
    LYRFileInfo file;  // as it was written
  };
  std::vector<RescueCopy> rescueCopies;

  struct DragData {
    LYRString format;
    LYRBaseUnknown_var data;
  };
  typedef LYRList<DragData> DragDataList;
  DragDataList drag;                     // what is dragged from this process
  DragDataList opened;                   // by LYRSetDrag since LYROpenDrag
  LYRHandle<LYRDataObject> systemDrag;   // what LYRGetSystemDrag made of `drag`
  LYRHandle<LYRDataObject> foreignDrag;  // what is dragged over this program; not foreign when it is `systemDrag`
  DragDataList foreign;                  // what LYRGetDrag has taken from foreignDrag
  bool isTarget = false;                 // a drag has entered this program; when it leaves, LYRCloseDrag keeps `drag`

  LYRUnicodeString appsFolder;
  bool appsAsync = false;
  int online = 1;
  LYRUnicodeString recordFile;  // of LYROmySessionRecordServices; empty: nothing is recorded
};

// Runs the function from the event loop, after the requests and destructions that were asked for before.
void LYRAtNextTurn(std::function<void()> function);
