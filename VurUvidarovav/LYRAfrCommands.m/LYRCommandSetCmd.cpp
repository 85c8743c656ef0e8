/*
 * Restricts the usable commands by locking the headers that a set does not allow. Both command
 * classes do their work in Activate and then end. LYRCommandSetCmd gathers what the current
 * workshop, the workbench and their add-ins offer for a topic, locks the other headers of an
 * editor and records this in Restrictions(), from which LockLoadedHeaders repeats the locks later.
 * LYRAfrAvailableCommandSetCmd instead asks the classes that support an interface for their sets,
 * and locks under the name of that interface.
 */
#include "LYRCommandSetCmd.h"

#include <algorithm>

#include "LYRAfrCodeFactory.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"
#include "LYRCreation.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRStackableCommandSet.h"

LYR_DEFINE_CLASS(LYRCommandSetCmd, LYRCommand)
LYR_DEFINE_CLASS(LYRAfrAvailableCommandSetCmd, LYRCommand)

namespace {

// One recorded restriction: where it applies, the topic by which Unlock finds it, and the set that
// stays allowed. The editor is held weakly, so an entry does not keep it alive; LockLoadedHeaders
// removes entries whose editor is gone.
struct Restriction {
  LYRString workshop, topic;
  LYRWeak<LYRFrmEditor> editor;
  LYRHandle<LYRStackableCommandSet> set;
};
std::vector<Restriction>& Restrictions() {
  // Made at the first call and never deleted, so the handles inside are not released while static
  // objects are destroyed at the end of the program.
  static auto* const restrictions = new std::vector<Restriction>;
  return *restrictions;
}

LYRString GetWorkshopName() {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  return context ? context->GetWorkshopName() : LYRString();
}

template <class F>
void ForEachHeader(LYRCommandHeaderList* headersOrNull, F&& act) {
  // A null list counts as an empty one, so callers may pass on what GetHeaderList answers. Headers
  // count from 1.
  for (int i = 1; headersOrNull && i <= headersOrNull->GetCount(0); ++i) act(*headersOrNull->GetHeader(i));
}

void LockAllBut(LYRCommandHeaderList* headers, const LYRStackableCommandSet& set) {
  ForEachHeader(headers, [&](LYRCommandHeader& header) {
    // Headers of the kind LYRRuntimeHeader keep their state even when the set does not allow them.
    if (!header.IsAKindOf("LYRRuntimeHeader") && !set.Allows(header)) header.SetLockUnavailable(1);
  });
}

// False: nothing is offered under that name, or the topic is not known there.
bool AddOffered(LYRStackableCommandSet& set, const LYRString& name, const LYRString& topic) {
  // The extension is looked up under the name with a suffix: for a workshop "Abc" it is
  // "Abc_init".
  const LYRICommandSet_var offer = name.IsEmpty() ? nullptr : LYRExtensionOf<LYRICommandSet>(name + "_init");
  LYRStackableCommandSet* offered = nullptr;
  const bool isKnown = offer && offer->GetCommandSet(topic, offered) == S_OK;
  // The handle takes over the set that the offer has handed out and lets go of it after AddSet. An
  // answer of S_OK without a set adds nothing, but the topic still counts as known.
  if (const auto owned = LYRHandle<LYRStackableCommandSet>::Adopt(offered)) set.AddSet(*offered);
  return isKnown;
}

template <class I>
LYRString GetAddinInterface(const LYRString& name, const char* interface) {
  const LYRHandle<I> code = LYRAfrCreateFromCode(name, interface);
  return code ? code->GetAddinInterface() : LYRString();
}

LYRHandle<LYRStackableCommandSet> Gather(const LYRStackableCommandSet* given, const LYRString& topic) {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (!context) return nullptr;
  const LYRString workshop = context->GetWorkshopName(), workbench = context->GetWorkbenchName();
  auto set = LYRNew<LYRStackableCommandSet>(given);
  const bool byWorkshop = AddOffered(*set.Get(), workshop, topic), byWorkbench = AddOffered(*set.Get(), workbench, topic);
  // When neither of the two knows the topic, there is no set at all, and Lock leaves the headers
  // alone. An empty set would be taken as a real restriction.
  if (!byWorkshop && !byWorkbench) return nullptr;
  if (byWorkshop)
    LYRCommandSetCmd::FillAddinCommandSet(*set.Get(), GetAddinInterface<LYRIWorkshop>(workshop, "LYRIWorkshop"), topic);
  LYRCommandSetCmd::FillAddinCommandSet(*set.Get(), GetAddinInterface<LYRIWorkbench>(workbench, "LYRIWorkbench"), topic);
  return set;
}

}  // namespace

LYRCommandSetCmd::LYRCommandSetCmd(LYRFrmEditor* editor, const LYRString& topic, Action action, LYRStackableCommandSet* set)
    : LYRCommand(nullptr, "CommandSetCmd"), _editor(editor), _topic(topic), _action(action), _set(set) {
  RequestStatusChange(LYRCommandActivate);
}

LYRStatusChangeRC LYRCommandSetCmd::Activate(LYRCommand*, LYRNotification*) {
  // Without an editor there is nothing to lock or unlock, but the command must still end.
  if (_editor) {
    if (_action == Install) {
      Lock();
    } else {
      Unlock();
    }
  }
  RequestDelayedDestruction();
  return 0;
}

void LYRCommandSetCmd::FillAddinCommandSet(LYRStackableCommandSet& set, const LYRString& addinInterface, const LYRString& topic) {
  LYRListValLYRString addins;
  // An empty interface name leaves the list of add-ins empty. The answers of AddOffered are
  // ignored below, since an add-in need not know the topic.
  if (!addinInterface.IsEmpty()) LYRMetaClass::ListOfSupportedClass(addinInterface.CastToCharPtr(), addins);
  for (const LYRString& addin : addins) AddOffered(set, addin, topic);
}

void LYRCommandSetCmd::Lock() {
  const LYRString workshop = GetWorkshopName();
  LYRCommandHeaderList* headers = _editor.Get()->GetHeaderList(workshop);
  const LYRHandle<LYRStackableCommandSet> set = headers ? Gather(_set.Get(), _topic) : nullptr;
  if (!set) return;
  LockAllBut(headers, *set.Get());
  // Recorded only after a set was found and applied, so that LockLoadedHeaders can lock headers
  // that were loaded afterwards.
  Restrictions().push_back({workshop, _topic, _editor, set});
}

void LYRCommandSetCmd::Unlock() {
  LYRCommandHeaderList* headers = _editor.Get()->GetHeaderList(GetWorkshopName());
  if (!headers) return;
  ForEachHeader(headers, [](LYRCommandHeader& header) { header.SetLockUnavailable(static_cast<unsigned char>(0)); });
  std::erase_if(Restrictions(), [&](const Restriction& restriction) { return restriction.topic == _topic; });
}

void LYRCommandSetCmd::LockLoadedHeaders() {
  // This must come first: the loop below uses the editor of an entry without a check for null.
  std::erase_if(Restrictions(), [](const Restriction& restriction) { return !restriction.editor; });
  const LYRString workshop = GetWorkshopName();
  for (const Restriction& restriction : Restrictions()) {
    if (restriction.workshop == workshop) LockAllBut(restriction.editor.Get()->GetHeaderList(workshop), *restriction.set.Get());
  }
}

// The name stays empty when the dictionary does not know the interface.
static LYRString NameOf(const IID& interface) {
  LYRString name;
  QueryDicoIIDNameByIID(interface, name);
  return name;
}

LYRAfrAvailableCommandSetCmd::LYRAfrAvailableCommandSetCmd(LYRFrmEditor* editorOrNull, const IID& interface, Action action)
    : LYRCommand(nullptr, ClassName()),
      _editor(editorOrNull),
      _ofFrame(!editorOrNull),
      _interface(NameOf(interface)),
      _action(action) {
  RequestStatusChange(LYRCommandActivate);
}

LYRCommandHeaderList* LYRAfrAvailableCommandSetCmd::GetHeaders() const {
  // _ofFrame records that no editor was given. If only _editor were tested, an editor deleted in
  // the meantime would look the same, and the headers of the frame would be changed instead.
  if (_ofFrame) return LYRFrmHeaderList;
  return _editor ? _editor.Get()->GetHeaderList(GetWorkshopName()) : nullptr;
}

LYRStatusChangeRC LYRAfrAvailableCommandSetCmd::Activate(LYRCommand*, LYRNotification*) {
  RequestDelayedDestruction();
  if (_interface.IsEmpty()) return 0;  // no class can offer a set for an unknown interface
  if (_action == Uninstall) {
    // Uses the same name as the locking below, so that the two calls form a pair.
    ForEachHeader(GetHeaders(), [&](LYRCommandHeader& header) { header.SetLockUnavailable(_interface, 0); });
    return 0;
  }
  const auto available = LYRNew<LYRStackableCommandSet>();
  LYRListValLYRString classes;
  LYRMetaClass::ListOfSupportedClass(_interface.CastToCharPtr(), classes);
  for (const LYRString& name : classes) {
    const LYRIAfrAvailableCommandSet_var offer = LYRExtensionOf<LYRIAfrAvailableCommandSet>(name);
    LYRStackableCommandSet* offered = nullptr;
    if (!offer || offer->GetAvailableCommandSet(offered) != S_OK) continue;
    if (const auto owned = LYRHandle<LYRStackableCommandSet>::Adopt(offered)) available->AddSet(*offered);
  }
  // Unlike LockAllBut, this makes no exception for LYRRuntimeHeader. Nothing is recorded in
  // Restrictions() either, so LockLoadedHeaders does not repeat these locks.
  ForEachHeader(GetHeaders(), [&](LYRCommandHeader& header) {
    if (!available->Allows(header)) header.SetLockUnavailable(_interface, 1);
  });
  return 0;
}
