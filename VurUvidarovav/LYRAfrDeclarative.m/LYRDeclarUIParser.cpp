#include "LYRDeclarUIParser.h"

#include "LYRDAfrLoader.h"
#include "LYRSYPStyleProcessor.h"

static int loading = 0;

int LYRDeclarUIParser::IsLoading() { return loading; }
void LYRDeclarUIParser::SetLoading(int begins) { loading += begins ? 1 : -1; }

LYRString LYRDeclarUIParser::GetName(const LYRString& path) {
  const int ending = path.GetLengthInChar() - 4;
  return ending >= 0 && path[ending] == '.' ? path.SubString(0, ending) : path;
}

LYRString LYRDeclarUIParser::GetApplicationFramePath() { return moveToApplicationFrameFolder(); }

void LYRDeclarUIParser::Reset() {
  LYRSYPStyleProcessor* processor = GetCAfrStyleProcessor();
  processor->ResetResources();
  processor->AddResources("CAfrDefaultTemplates.xml", 0);
}
