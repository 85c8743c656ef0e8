#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "LYRHashTable.h"
#include "LYRList.h"
#include "LYRString.h"

class LYRCommandHeader;

typedef LYRHashTable<LYRCommandHeader> LYRHashTabLYRCommandHeader;

// The headers of a workshop. Exactly one table is current: new headers enter it, and lookups by ID go to it.
// The table owns its headers, unless it was made with 0.
class LYRCommandHeaderList {
 public:
  explicit LYRCommandHeaderList(int deleteHeaders = 0);
  LYRCommandHeaderList(const LYRCommandHeaderList& source, int deleteHeaders);  // clones those that the filter lets pass
  LYRCommandHeaderList(const LYRCommandHeaderList&) = delete;
  LYRCommandHeaderList& operator=(const LYRCommandHeaderList&) = delete;
  virtual ~LYRCommandHeaderList();

  static LYRCommandHeaderList* GetCurrentList();  // LYRFrmHeaderList, made now, while there is none
  static void SetCurrentList(LYRCommandHeaderList* tableOrNull);

  void Subscribe(LYRCommandHeader* header);
  void Unsubscribe(LYRCommandHeader* header);
  // Headers that an administrator made unavailable leave the table; those of the former call come back, unless they are named
  // again.
  void Withhold(const LYRListValLYRString& ids);
  bool Withholds(const LYRString& id) const;
  void DeleteHeadersOnDestruction() { _deleteHeaders = 1; }
  void SetHeaderLoaded(unsigned char loaded) { _headersLoaded = loaded; }
  // Notes of when the file is that declares the headers of a workbench. True: the table has those of another state of it.
  bool NoteFileOf(const LYRString& workbench, int64_t date);

  // By ID or alias; of several with one ID the oldest. load 1: the workbenches of the workshop may be loaded to find it,
  // which happens only where the level "AfrNoMoreLoadWorkbenches" is 0.
  LYRCommandHeader* GetHeader(const LYRString& id, unsigned char load);
  LYRCommandHeader* _GetHeader(const LYRString& id, unsigned char load);  // whatever that level is: for starters of the user
  bool Declares(const LYRString& id);  // false also for a header that only keeps a place, for an entry that names its command
  LYRCommandHeader* GetHeader(int position);                               // from 1, in order of insertion; null outside
  LYRCommandHeader* GetHeaderFromKey(const LYRString& id, unsigned hash);  // hash: LYRHashFrmString of the ID
  std::vector<LYRCommandHeader*> GetHeadersOf(const LYRString& id) const;  // all of one ID, the oldest first
  int GetCount(unsigned char load);
  LYRHashTabLYRCommandHeader* GetHeaderTable() { return &_headers; }

  static int IsIdAllowedByFilter(const LYRString& id);
  static int IsHeaderAllowedByFilter(LYRCommandHeader* header);
  static LYRString& Filter();  // name of the catalog that hides headers, that of the workshop being entered; empty: none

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
};

inline LYRCommandHeaderList* LYRFrmHeaderList = nullptr;  // the frame's own headers; serves while no other table is current
