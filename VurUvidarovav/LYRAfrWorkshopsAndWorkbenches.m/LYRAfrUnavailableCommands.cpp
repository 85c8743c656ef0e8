/*
 * Reads the IDs of unavailable commands from two settings, a list and its length, and appends them
 * to the caller's list.
 */
#include "LYRAfrUnavailableCommands.h"

#include <algorithm>
#include <vector>

#include "LYRSettingRepository.h"

HRESULT LYRAfrReadUnavailableCommands(LYRAfrUnavailableFor kind, const LYRString& name, LYRListValLYRString& ids) {
  // Indexed by kind, so the rows must keep the order of LYRAfrUnavailableFor.
  static constexpr struct {
    const char *list, *count;
  } kKeys[] = {{"Workshop", "WsLength"},
               {"Workbench", "WbLength"},
               {"l_LYRApplicationFrameGlobalWorkshop", "l_LYRApplicationFrameGWsLength"}};

  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrDeclUnavailableCommands");
  const LYRString list = name + kKeys[kind].list, count = name + kKeys[kind].count;
  if (!settings->IsPresent(list) || !settings->IsPresent(count, "int")) return E_FAIL;
  // The smaller number wins: a length of 5 with 3 stored entries reads 3.
  const int wanted = std::min(settings->Get(count, 0), settings->GetCount(list));
  if (wanted < 1) return S_OK;
  std::vector<LYRUnicodeString> texts(wanted);
  const int read = settings->ReadSetting(list, texts.data(), wanted);
  for (int i = 0; i < read; ++i) ids.Append(LYRString(texts[i]));
  return read ? S_OK : E_FAIL;
}
