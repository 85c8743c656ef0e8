#include "LYRDeclarUIParser.h"

#include "LYRAfrSwitches.h"
#include "LYRAfrTraces.h"
#include "LYRAfrWebCompass.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeaderVisibilityGuard.h"
#include "LYRDAfrLoader.h"
#include "LYRDAfrLogger.h"
#include "LYRDeclarativeElements.h"
#include "LYRSYPCollections.h"
#include "LYRSYPStyleProcessor.h"

static int loading = 0;

int LYRDeclarUIParser::IsLoading() { return loading; }
LYRDeclarativeLoading::LYRDeclarativeLoading() { ++loading; }
LYRDeclarativeLoading::~LYRDeclarativeLoading() { --loading; }

LYRString LYRDeclarUIParser::GetName(const LYRString& path) {
  const int ending = path.GetLengthInChar() - 4;
  return ending >= 0 && path[ending] == '.' ? path.SubString(0, ending) : path;
}

LYRString LYRDeclarUIParser::GetApplicationFramePath() { return moveToApplicationFrameFolder(); }

void LYRDeclarUIParser::LoadFile(const LYRString& path) {
  if (path.IsEmpty()) return;
  LYRAfrDeclarativeTrace.Print(" %s[%s]\n", "[LYRDeclarUIParser::LoadFile] Loading file: ", path.CastToCharPtr());
  GetCAfrStyleProcessor()->AddResources(path, 1);
}

void LYRDeclarUIParser::LoadText(const LYRString& path, const LYRBinary& text) {
  GetCAfrStyleProcessor()->AddResources(path, text);
}

void LYRDeclarUIParser::Reset() {
  LYRSYPStyleProcessor* processor = GetCAfrStyleProcessor();
  processor->ResetResources();
  processor->AddResources("CAfrDefaultTemplates.xml", 0);
}

int LYRDeclarUIParser::HasATemplateForPreQ3SignatureUI(const LYRString& templateName, const LYRString& className) {
  return !templateName.IsEmpty() && GetCAfrStyleProcessor()->IsTemplateSupported(className, templateName);
}

// The form of a template that is asked for first. The top bar of the immersive frame has forms of its own.
static LYRUnicodeString GetVariation(const LYRUnicodeString& templateName) {
  if (templateName == "AfrRAZBarAccess" && LYRAfrImmersiveFrame_IsActive())
    return WebCompassMode() ? "CID_FRAME_WEBCOMPASS" : "CID_FRAME";
  return LYRAfrIsToolLineOn() ? "Q3Signature" : "";  // templates written for the newer bars
}

// Makes the objects of the template. Answers their root; null: there is no such template, or its root has another class than the
// model. The model receives the root, too, and completes it.
template <class T>
static LYRHandle<T> Generate(const LYRHandle<T>& model, const LYRUnicodeString& templateName) {
  LYRSYPStyleProcessor* processor = GetCAfrStyleProcessor();
  LYRBaseUnknown_var root;
  if (const LYRISYPTemplate_var wish = model) {
    const auto generate = [&](const LYRUnicodeString& variation) {
      wish->SetTemplateName(templateName);
      wish->SetVariationName(variation);
      root = processor->Generate(model.Get());
    };
    generate(GetVariation(templateName));
    if (!root && LYRAfrIsToolLineOn()) generate("Q3Signature");
  }
  if (!root) root = processor->Generate(model.Get(), templateName);
  return root ? LYRSysDynamicCast<T>(root->GetImpl()) : nullptr;
}

template <class T>
static T* Share(const LYRHandle<T>& object) {
  if (object) object->AddRef();
  return object.Get();
}

// Notes in the log when the making of a template begins and ends.
struct Logged {
  Logged(const char* what, const LYRString& name) : _what(what), _name(name) { Write("Beginning"); }
  ~Logged() { Write("End"); }

 private:
  void Write(const char* when) const { LYRDAfrLogger::Write(LYRString(when) + " of the creation of " + _what + _name); }
  LYRString _what, _name;
};

void LYRDeclarUIParser::LoadCommandHeaders(const LYRString& name, const LYRString& framework) {
  const LYRCommandHeaderVisibilityGuard scope;
  const Logged logged("LYRCommandHeaders for ", name);
  if (const auto headers = Generate(LYRNew<LYRCmdHeadersList>(), GetName(name) + "Headers"))
    headers->SetFrameworkNameToHeaders(framework);
}

LYRCmdWorkshop* LYRDeclarUIParser::LoadWorkshop(const LYRString& name) {
  const Logged logged("accesses for ", name);
  const auto workshop = Generate(LYRNew<LYRCmdWorkshop>(LYRCmdAccess::Code), GetName(name) + "Access");
  if (workshop) workshop->InitSetting();
  return Share(workshop);
}

LYRCmdAccess* LYRDeclarUIParser::LoadToolbarsAndMenus(const LYRString& name) {
  const Logged logged("accesses for ", name);
  return Share(Generate(LYRNew<LYRCmdWorkbench>(LYRCmdAccess::Code), GetName(name) + "Access"));
}

LYRCmdContainer* LYRDeclarUIParser::LoadAddin(const LYRString& name) {
  const Logged logged("accesses for the add-in: ", name);
  const auto addin = Generate(LYRNew<LYRCmdAddin>(), GetName(name) + "Access");
  return addin ? addin->GetAddinAccess() : nullptr;
}

LYRCmdAccess* LYRDeclarUIParser::LoadAccessChain(const LYRString& name) {
  const auto chain = Generate(LYRNew<LYRCmdAccessChain>(), GetName(name) + "Access");
  return chain ? chain->GetAccessChain() : nullptr;
}

// Interfaces

static LYRHandle<LYRCmdInterface> GetInterface(const LYRString& name) {
  const auto found = Generate(LYRNew<LYRCmdInterface>(), LYRDeclarUIParser::GetName(name) + "Interface");
  return found ? found : LYRNew<LYRCmdInterface>();
}

LYRString LYRDeclarUIParser::GetWorkbenchInterface(const LYRString& name) { return LYRString(GetInterface(name)->workbench); }
LYRString LYRDeclarUIParser::GetAddinInterface(const LYRString& name) { return LYRString(GetInterface(name)->workbenchAddin); }
LYRString LYRDeclarUIParser::GetAddinWksInterface(const LYRString& name) { return LYRString(GetInterface(name)->workshopAddin); }

void LYRDeclarUIParser::GetCustomInterfaces(LYRListValLYRString& defaults, LYRListValLYRString& customs, const LYRString& name) {
  const LYRHandle<LYRCmdInterface> declared = GetInterface(name);
  defaults = getPathList(LYRString(declared->defaults));
  customs = getPathList(LYRString(declared->customs));
  if (declared->defaults.IsEmpty() || declared->customs.IsEmpty() || defaults.Size() != customs.Size()) {
    defaults.RemoveAll();
    customs.RemoveAll();
  }
}
