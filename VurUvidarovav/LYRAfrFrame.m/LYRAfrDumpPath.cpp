#include "LYRAfrDumpPath.h"

#include "LYRAfrTraces.h"
#include "LYRIAlias.h"
#include "LYRPathElement.h"

void LYRAfrDumpPath(const LYRUnicodeString& title, LYRPathElement* pathOrNull) {
  if (!LYRAfrUndoTrace.IsActive() || !LYRAfrDumpTrace.IsActive()) return;
  LYRUnicodeString line = title + (pathOrNull ? " " : "NULL");
  for (int i = 1; pathOrNull && i <= pathOrNull->GetSize(); ++i) {
    LYRBaseUnknown* element = (*pathOrNull)[i];
    LYRUnicodeString text = element->IsA();
    LYRUnicodeString alias;
    if (LYRIAlias_var named = element; named && SUCCEEDED(named->GetAlias(alias))) text += ":" + alias;
    line += element == pathOrNull->CurrentElement() ? " current[" : " [";
    line += text + "]";
  }
  LYRAfrDumpTrace.PutLine(line.ConvertToChar());
}
