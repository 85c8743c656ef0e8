#include "LYRAfrCodeFactory.h"

#include "LYRAfrForeignCode.h"
#include "LYRApplicationFrame.h"
#include "LYRFactory.h"

LYRBaseUnknown_var LYRAfrCreateFromCode(const LYRString& name, const LYRString& interface) {
  LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  const LYRList<LYRFactoryToken*> tokens = LYRFactoryToken::GetTokensFromObject(name.CastToCharPtr());
  LYRHandle<LYRFactory> factory;
  if (!frame || !tokens.Size() || FAILED(frame->QueryInterface(tokens[tokens.Size()]->GetFactory(), factory.Out())))
    return nullptr;
  LYRBaseUnknown_var made;
  LYRAfrRunForeign(name, [&] { made = factory->CreateInstance(interface); });
  return made;
}
