/*
 * Hands each received XML text to a new parser, which gets the origin of the document and a
 * pointer to the same _apps.
 */
#include "LYRAfrBasicAppsCB.h"

#include "LYRAfrAppsSAXParser.h"

LYR_DEFINE_CLASS(LYRAfrBasicAppsCB, LYROzoVozeInfosCB)

void LYRAfrBasicAppsCB::OnAppsInfosReceived(const LYROzoVozeInfos& infos) {
  for (const LYROzoVozeInfo& info : infos) {
    const LYRUnicodeString text(info.xml.GetData(), info.xml.GetSize());
    LYRParseXMLText(text, LYRNew<LYRAfrOptionsAdminAppsSAXParser>(LYRAfrAppEnum::Origin(info.origin), &_apps).Get());
  }
}
