#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "LYRHashTable.h"
#include "LYRList.h"
#include "LYRString.h"

class LYRCommandHeader;

typedef LYRHashTable<LYRCommandHeader> LYRHashTabLYRCommandHeader;

// The table of the headers that an editor has in one workshop. Exactly one table is current: new headers enter it, and lookups by
// ID go to it.
class LYRCommandHeaderList {
 public:
  explicit LYRCommandHeaderList(int deleteHeaders = 0);  // 1: the destructor releases the headers; 0: the caller does
  LYRCommandHeaderList(const LYRCommandHeaderList& source, int deleteHeaders);  // clones the headers that Filter allows
  LYRCommandHeaderList(const LYRCommandHeaderList&) = delete;
  LYRCommandHeaderList& operator=(const LYRCommandHeaderList&) = delete;
  virtual ~LYRCommandHeaderList();

  static LYRCommandHeaderList* GetCurrentList();                  // while none is set: LYRFrmHeaderList, made when it is missing
  static void SetCurrentList(LYRCommandHeaderList* tableOrNull);  // also adds the user's own commands that the table lacks

  void Subscribe(LYRCommandHeader* header);  // a header calls it when it is made, and Unsubscribe when it is deleted
  void Unsubscribe(LYRCommandHeader* header);
  // Takes the headers of these IDs out of the table, as an administrator forbids them. Those that the call before took out come
  // back, unless `ids` names them again.
  void Withhold(const LYRListValLYRString& ids);
  bool Withholds(const LYRString& id) const;  // true: Withhold has taken out such a header
  void DeleteHeadersOnDestruction() { _deleteHeaders = 1; }
  void SetHeaderLoaded(unsigned char loaded) { _headersLoaded = loaded; }  // 0: a failing lookup may load all workbenches again
  // Notes the date of the file that declares the headers of a workbench. True: the date noted before was another one, so the
  // table has headers of an older file.
  bool NoteFileOf(const LYRString& workbench, int64_t date);

  // True: all workbenches of the workshop have declared their headers in this table, not only those that the user has entered.
  bool HasAllWorkbenches() const { return _hasAllWorkbenches; }
  void SetHasAllWorkbenches(bool all) { _hasAllWorkbenches = all; }

  // Finds a header by its ID or by LYRCommandHeader::GetAlias. When several have the ID, it answers the oldest.
  // load has no effect unless the level "AfrNoMoreLoadWorkbenches" is 0: then 1 may load workbenches to find the header.
  LYRCommandHeader* GetHeader(const LYRString& id, unsigned char load);
  LYRCommandHeader* _GetHeader(const LYRString& id, unsigned char load);  // ignores that level: for entries that the user made
  bool Declares(const LYRString& id);         // false: there is no header, or only an empty one that was made for a menu entry
  LYRCommandHeader* GetHeader(int position);  // from 1, in order of insertion; null outside
  LYRCommandHeader* GetHeaderFromKey(const LYRString& id, unsigned hash);  // no alias. hash: LYRHashFrmString of the ID
  std::vector<LYRCommandHeader*> GetHeadersOf(const LYRString& id) const;  // all of one ID, the oldest first
  int GetCount(unsigned char load);  // load 1: first loads all workbenches that GetHeader may load
  LYRHashTabLYRCommandHeader* GetHeaderTable() { return &_headers; }

  static int IsIdAllowedByFilter(const LYRString& id);
  // 0: the catalog that Filter names has the line "CommandHeader.ID = False". If it says True for the ID, it can still hide the
  // header by such a line for GetUserAlias.
  static int IsHeaderAllowedByFilter(LYRCommandHeader* header);
  static LYRString& Filter();  // the workshop whose catalog hides headers, by "CommandHeader.ID = False". Empty: none

 private:
  LYRCommandHeader* Find(const LYRString& id);  // also by alias
  bool MayLoadFor(const LYRString& id);
  LYRCommandHeader* LoadAndFind(const LYRString& id);

  LYRHashTabLYRCommandHeader _headers;
  std::vector<LYRCommandHeader*> _withheld;  // with the table's reference
  std::map<LYRString, int64_t> _fileDates;   // by workbench
  int _deleteHeaders;
  unsigned char _beingDestroyed = 0;
  unsigned char _headersLoaded = 0;  // a failing lookup has loaded all workbenches already
  bool _hasAllWorkbenches = false;
};

inline LYRCommandHeaderList* LYRFrmHeaderList = nullptr;  // the frame's own headers; serves while no other table is current
