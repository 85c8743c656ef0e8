/*
 * Keeps a table from class names to creator functions and makes objects from it. Creators enter
 * the table through LYRRegisterCreator; a look-up that misses may load a library by name and then
 * looks once more. The table, the names of the libraries already tried and the add-ons left out
 * share one state. Add-ons are loaded from a folder beside this library, each under a guard, and
 * the initializers are run one by one, so that a failure of one does not stop the next.
 */
#include "LYRCreation.h"

#include <dlfcn.h>

#include <algorithm>
#include <cstdio>
#include <unordered_map>
#include <unordered_set>

#include "LYRAddonGuard.h"
#include "LYRChecks.h"
#include "LYRDictionary.h"
#include "LYRFiles.h"
#include "LYRReset.h"
#include "LYRSideRecord.h"
#include "LYRTextArgument.h"

namespace {

struct Creator {
  LYRCreator create;
  LYRString argumentType;  // as LYR_CREATOR has it; empty: none, or unknown
};

struct Creation {
  std::unordered_map<LYRString, Creator> creators;
  std::unordered_set<LYRString> asked;  // libraries that LoadLibrary has tried, also in vain
  LYRListValLYRString leftOut;          // for LYRGetAddonsLeftOut
};

Creation& GetCreation() {
  // Made at first use and not destroyed, so creators can be registered while libraries load, in
  // whatever order their static objects are built.
  static Creation& creation = *new Creation;
  return creation;
}

// After a reset a library that was missing may be tried again. The creators stay, because a
// library that is still loaded does not run its static code a second time.
const LYRResetHook forgetLibraries([] { GetCreation().asked.clear(); });

// The folder that this library was loaded from: the other libraries are there, too, and add-ons in its folder "addons".
LYRString GetLibraryFolder() {
  Dl_info info;
  if (!dladdr(reinterpret_cast<void*>(&LYRLoadAddons), &info) || !info.dli_fname) return "";
  const LYRString file = info.dli_fname;
  // Keeps the slash, so that callers append a name directly: "/opt/a/libX.so" gives "/opt/a/".
  return file.SubString(0, file.SearchLastSubString("/") + 1);
}

// A slash or a dot in the name could lead to a file outside the two folders that LoadLibrary
// searches.
bool IsPlainName(const LYRString& name) {
  const auto isPlain = [](char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_';
  };
  return !name.IsEmpty() && std::all_of(name.GetView().begin(), name.GetView().end(), isPlain);
}

// RTLD_NOW makes an unresolved symbol fail here, where dlerror can explain it, and not at some
// later call. The handle is dropped, so the library stays loaded.
bool Load(const LYRString& file) { return dlopen(file.CastToCharPtr(), RTLD_NOW) != nullptr; }

// True when this very call has loaded the library: only then there may be new creators.
bool LoadLibrary(const LYRString& name) {
  if (!IsPlainName(name) || name == "LYRVurUvidarovav") return false;  // the frame itself is always there
  // Noted before the attempt, so a failed library is not searched again at each look-up.
  if (!GetCreation().asked.insert(name).second) return false;
  const LYRString folder = GetLibraryFolder();
  const LYRString file = "lib" + name + ".so";
  return Load(folder + file) || Load(folder + "addons/" + file);
}

}  // namespace

void LYRRegisterCreator(const char* className, LYRCreator creator) {
  const LYRString text = className;
  // LYR_CREATOR(X) passes "X " with nothing behind the blank, which gives an empty argument type;
  // "X LYRString*" is split into "X" and "LYRString*".
  const int blank = text.SearchSubString(" ");
  const LYRString name = blank < 0 ? text : text.SubString(0, blank);
  const Creator added{creator, blank < 0 ? LYRString() : text.SubString(blank + 1)};
  if (!GetCreation().creators.emplace(name, added).second)
    LYRTellOfSecondClass(name.CastToCharPtr(), reinterpret_cast<const void*>(creator));
}

static const Creator* Find(const LYRString& className) {
  const auto& creators = GetCreation().creators;
  const auto found = creators.find(className);
  // The pointer stays good when more creators are added, since unordered_map does not move its
  // elements.
  return found == creators.end() ? nullptr : &found->second;
}

static const Creator* Find(const LYRString& className, const LYRString& library) {
  const Creator* creator = Find(className);
  return !creator && LoadLibrary(library) ? Find(className) : creator;
}

LYRCreator LYRFindCreator(const LYRString& className) {
  const Creator* creator = Find(className);
  return creator ? creator->create : nullptr;
}

LYRBaseUnknown* LYRCreateExternalObject(const LYRString& className, const LYRString& library, void* argument) {
  const Creator* creator = Find(className, library);
  return creator ? creator->create(argument) : nullptr;
}

bool LYRCanCreateExternalObject(const LYRString& className, const LYRString& library) {
  return Find(className, library) != nullptr;
}

LYRTextArgument::LYRTextArgument(const LYRString& className, const LYRString& library, const LYRString& text)
    : _text(text), _unicodeText(text) {
  // The creator casts an untyped pointer, so the text is held in both string types and the
  // registered type decides which one is handed over. Without a class name, `library` is looked up
  // as the class.
  const Creator* creator = className.IsEmpty() ? Find(library, "") : Find(className, library);
  const LYRString type = creator ? creator->argumentType : LYRString();
  _isIgnored = type.IsEmpty();
  if (type.SearchSubString("LYRUnicodeString") >= 0) {
    _argument = &_unicodeText;
  } else if (type.IsEmpty() || type.SearchSubString("LYRString") >= 0) {
    _argument = &_text;
  }
}

HRESULT LYRInstantiateComponent(const char* className, const IID& iid, void** out) {
  if (!out) return E_POINTER;
  *out = nullptr;
  const LYRCreator creator = LYRFindCreator(className);
  // The handle takes over the new object, so it is released here when the query fails.
  const LYRBaseUnknown_var object = LYRBaseUnknown_var::Adopt(creator ? creator(nullptr) : nullptr);
  return object ? object->QueryInterface(iid, out) : E_FAIL;
}

static bool LoadAddon(const LYRString& file) {
  // Must be alive while Load runs the static code of the add-on, as a crash there is what
  // IsLeftOut reports later.
  const LYRAddonGuard guard(file.CastToCharPtr());
  if (Load(file)) return true;
  std::fprintf(stderr, "The add-on %s is not loaded: %s\n", file.CastToCharPtr(), dlerror());
  return false;
}

int LYRLoadAddons() {
  const LYRString folder = GetLibraryFolder() + "addons/";
  LYRListValLYRString files;
  LYRListDirectory(folder, files);
  int loaded = 0;
  for (const LYRString& name : files) {
    if (!name.GetView().ends_with(".so")) continue;
    const LYRString file = folder + name;
    if (LYRAddonGuard::IsLeftOut(file.CastToCharPtr())) {
      GetCreation().leftOut.Append(file);
      std::fprintf(stderr, "The add-on %s is left out: the program crashed while it was loaded\n", file.CastToCharPtr());
    } else if (LoadAddon(file)) {
      ++loaded;
    }
  }
  return loaded;
}

const LYRListValLYRString& LYRGetAddonsLeftOut() { return GetCreation().leftOut; }

bool LYRLoadAddonAfterAll(const LYRString& file) {
  LYRAddonGuard::Forget(file.CastToCharPtr());
  return LoadAddon(file);
}

LYRObject::LYRObject(const char* lateType) : _lateType(LYRInternName(lateType ? lateType : "")) {
  LYRSideRecord::AddState(this, LYRSideRecord::kNameOnly);
}

HRESULT LYRSysCallInitializer(const IID& iid) {
  if (iid != IID_LYRIInitialize) return E_INVALIDARG;
  HRESULT result = S_OK;
  LYRListValLYRString names;
  LYRMetaClass::ListOfSupportedClass("LYRIInitialize", names);
  for (const LYRString& name : names) {
    LYRIInitialize_var initializer;
    if (FAILED(LYRInstantiateComponent(name.CastToCharPtr(), iid, initializer.Out()))) {
      initializer = LYRExtensionOf<LYRIInitialize>(name);
    }
    // Stays a failure when no initializer was found or when Initialize throws.
    HRESULT rc = E_FAIL;
    try {
      if (initializer) rc = initializer->Initialize();
    } catch (...) {  // the program can start without this one
      std::fprintf(stderr, "Error in %s: %s\n", name.CastToCharPtr(), LYRTakeError().CastToCharPtr());
    }
    if (FAILED(rc)) {
      LYRCheckFailed(("Initialize of " + name).CastToCharPtr(), __FILE__, __LINE__);
      // The last failure is the one that is returned; the loop goes on with the next class.
      result = rc;
    }
  }
  return result;
}
