#include "LYRPaletteCustomiser.h"

#include "GetNLSMessage.h"
#include "LYRAfrAccessServices.h"
#include "LYRAfrFlags.h"
#include "LYRAfrFrameInterfaces.h"
#include "LYRAfrSwitches.h"
#include "LYRCmdStarter.h"
#include "LYRCmdStarterRep.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"
#include "LYRDlgDragNotification.h"
#include "LYRDlgValues.h"
#include "LYRDrag.h"
#include "LYRFrameDnDNotification.h"
#include "LYRFrmMenus.h"
#include "LYRInteractiveApplication.h"
#include "LYRPalette.h"
#include "LYRSelectionHeaders.h"
#include "LYRWorkbench.h"

LYR_DEFINE_CLASS(LYRPaletteCustomiser, LYRCommand)

namespace {

constexpr char kNoCommand[] = "NoCmd", kNewIconBox[] = "AddIconBox";

// The button that is dragged out of a toolbar. Both are null for a drag out of the box "Customize": then only
// LYRGetDraggedCommand says what is dragged.
struct Dragged {
  LYRWeak<LYRCmdAccess> access;
  LYRWeak<LYRCmdContainer> toolbar;
};
Dragged& CurrentDrag() {
  static auto* const dragged = new Dragged;
  return *dragged;
}

void SetEffect(int effect) {
  if (auto* application = LYRInteractiveApplication::Get()) application->SetDropEffect(effect);
}

LYRIAfrCustomize_var CustomiseBox() { return LYRCmdWorkshop::GetGlobal(); }

LYRCmdContainer* HolderOf(const LYRCmdAccess* access) { return LYRSysDynamicCast<LYRCmdContainer>(access->GetParent()); }

LYRString NewName(const LYRCmdContainer& container) {
  constexpr int kMost = 999;
  LYRString name;
  for (int number = 1; number <= kMost; ++number) {
    name = "CustoButton" + LYRString::BuildFromNum(number, "%.3d");
    if (!container.GetChild(name)) break;
  }
  return name;
}

LYRCmdAccess* NewStarter(const LYRString& name, const LYRString& headerId) {
  auto* starter = new LYRCmdStarter(name, LYRCmdAccess::User);
  starter->SetCommand(headerId);
  return starter;
}

LYRCmdAccess* NewIconBox(const LYRString& name) {
  auto* box = new LYRCmdContainer(name, LYRCmdAccess::User);
  box->AddChild(NewStarter("IBoxFirstButton", kNoCommand));
  return box;
}

// Makes the toolbar the user's own, and puts an unchanged copy behind it.
void MakeUsers(LYRCmdContainer& toolbar) {
  LYRCmdContainer* holder = HolderOf(&toolbar);
  if (toolbar.GetPersistence() == LYRCmdAccess::User || !holder) return;
  holder->InsertBehind(toolbar.Clone(1), &toolbar);
  toolbar.SetPersistence(LYRCmdAccess::User);
}

// Takes the entry out. Its toolbar or icon box gets a placeholder when it was the last one.
LYRCmdAccess* TakeOut(LYRCmdAccess* access) {
  LYRCmdContainer* holder = HolderOf(access);
  LYRCmdAccess* taken = holder->CutRun(access, access);
  if (!holder->GetChild()) holder->AddChild(NewStarter(NewName(*holder), kNoCommand));
  return taken;
}

// The placeholder of a toolbar or icon box without commands, or null.
LYRCmdAccess* GetPlaceholderIn(const LYRCmdAccess* access) {
  LYRCmdAccess* child = access->GetChild();
  return child && !child->GetNext() && LYRPaletteCustomiser::IsPlaceholder(child) ? child : nullptr;
}

// Put around changes of a toolbar: its buttons are made anew once, at the end.
class Rearranging {
 public:
  explicit Rearranging(LYRCmdContainer* containerOrNull) : _container(containerOrNull) {
    if (_container) _container->BeginTransaction();
  }
  ~Rearranging() {
    if (!_container) return;
    _container->EndTransaction();
    if (LYRFrmCustomizeMode && _container->GetPalette()) _container->GetPalette()->SetDragDropMode();  // the new buttons, too
  }
  Rearranging(const Rearranging&) = delete;
  Rearranging& operator=(const Rearranging&) = delete;

 private:
  const LYRHandle<LYRCmdContainer> _container;
};

void RemoveButtons(LYRCmdContainer& toolbar) {
  while (LYRCmdAccess* button = toolbar.GetChild()) toolbar.Drop(button);
}

void CopyButtons(const LYRCmdContainer& from, LYRCmdContainer& into) {
  RemoveButtons(into);
  if (from.GetChild()) into.SetChild(from.GetChild()->Clone(0));
}

// False: the user has not changed the toolbar.
bool RestoreButtons(LYRCmdContainer& toolbar) {
  auto* original = LYRSysDynamicCast<LYRCmdContainer>(toolbar.GetUnchanged());
  if (!original) return false;
  {
    const Rearranging here(&toolbar);
    CopyButtons(*original, toolbar);
  }
  toolbar.SetPersistence(original->GetPersistence());
  HolderOf(&toolbar)->Drop(original);
  return true;
}

// In the new look the frame shows copies of the toolbars of workshop and workbench, as windows or as sections: what the user
// changes in one toolbar has to change in its copies, too.
void ChangeOthers(const LYRCmdContainer& toolbar) {
  LYRCmdWorkshop* workshop = LYRAfrIsToolLineOn() ? LYRCmdWorkshop::GetCurrent() : nullptr;
  if (!workshop) return;
  const std::initializer_list<const LYRCmdContainer*> holders = {workshop, workshop->GetCurrentWorkbench(),
                                                                 LYRAfrAccessServices::GetActionBarRootContainer()};
  for (const LYRCmdContainer* holder : holders) {
    auto* other = holder ? LYRSysDynamicCast<LYRCmdContainer>(holder->GetChild(toolbar.GetName())) : nullptr;
    if (!other || other == &toolbar) continue;
    if (toolbar.GetPersistence() == LYRCmdAccess::User) {
      MakeUsers(*other);
      CopyButtons(toolbar, *other);
    } else {
      RestoreButtons(*other);
    }
  }
}

// Calls `visit` for the buttons of a toolbar, also for those in icon boxes. `visit` gets the entry in the toolbar's tree:
// GetAccess() of the rep can be a container outside of that tree, which a header has made for its icon box.
template <class F>
void ForAllButtons(const LYRCmdContainer* toolbarOrNull, F visit) {
  const auto visitChildren = [&](const LYRCmdContainer* container) {
    for (LYRCmdAccess* child = container ? container->GetChild() : nullptr; child; child = child->GetNext())
      if (LYRCmdRep* rep = child->GetRep()) visit(child, rep);
  };
  visitChildren(toolbarOrNull);
  for (LYRCmdAccess* child = toolbarOrNull ? toolbarOrNull->GetChild() : nullptr; child; child = child->GetNext())
    visitChildren(LYRSysDynamicCast<LYRCmdContainer>(child));
}

template <class F>
LYRCmdAccess* FindButton(const LYRCmdContainer* toolbarOrNull, F isIt) {
  LYRCmdAccess* found = nullptr;
  ForAllButtons(toolbarOrNull, [&](LYRCmdAccess* child, LYRCmdRep* rep) {
    if (isIt(rep)) found = child;
  });
  return found;
}

// What may be dropped where

bool Accepts(const LYRCmdContainer* toolbarOrNull, const LYRDlgDragNotification& drag) {
  if (!toolbarOrNull || toolbarOrNull->IsNoCusto() || LYRGetDraggedCommand().IsEmpty()) return false;
  LYRDialog* source = drag.GetDragSource();
  if (!source || source->GetUserData() || LYRSysDynamicCast<LYRFrmIBox>(source)) return true;
  const LYRIAfrCustomize_var box = CustomiseBox();
  return box && box->GetDragSourceDialog() == source;
}

// True: the toolbar, or the one that holds this icon box, belongs to a workbench that a user has made.
bool IsOfUsersWorkbench(const LYRCmdAccess& toolbar) {
  const LYRCmdWorkbench* workbench = LYRCmdWorkbench::GetCurrent();
  const LYRWorkbench* known = workbench ? LYRWorkbench::GetWorkbench(workbench->GetName()) : nullptr;
  if (!known || !known->IsUser()) return false;
  const LYRCmdAccess* access = &toolbar;
  while (access && !workbench->GetChild(access->GetName())) access = access->GetParent();
  return access;
}

// The frame's own toolbars show in every workshop: commands of a single one do not belong there.
bool IsRefused(const LYRCmdContainer& toolbar, const LYRString& id) {
  if (id == kNewIconBox || !LYRFrmHeaderList || LYRFrmHeaderList->GetHeader(id, 0)) return false;
  if (IsOfUsersWorkbench(toolbar)) return false;
  LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 1);
  const LYRUnicodeString category = header ? header->GetCategory2() : LYRUnicodeString();
  if (category == "User") return false;
  for (const char* key : {"Macros.Category.Title", "Catalog.Category.Title"})
    if (!category.IsEmpty() && category == GetNLSMessage("LYRDnDCustomize", key)) return false;
  const LYRCmdAccess* unchanged = toolbar.GetUnchanged();  // a button that the user has put first does not count
  auto* first = LYRSysDynamicCast<LYRCmdStarter>((unchanged ? unchanged : &toolbar)->GetChild());
  return first && !LYRPaletteCustomiser::IsPlaceholder(first) && LYRFrmHeaderList->GetHeader(first->GetCommand(), 0);
}

int GetEffect(const LYRCmdContainer* toolbarOrNull, const LYRDlgDragNotification& drag) {
  const int allowed = drag.GetAllowedEffects();
  if (!Accepts(toolbarOrNull, drag) || IsRefused(*toolbarOrNull, LYRGetDraggedCommand()) || !(allowed & LYRDropCopy))
    return LYRDropNone;
  const LYRCmdContainer* source = CurrentDrag().toolbar.Get();
  const bool mayLeave = (allowed & LYRDropMove) && !(source && source->IsNoCusto());
  return mayLeave && !(drag.GetKeyboardState() & LYRDlgControl) ? LYRDropMove : LYRDropCopy;
}

bool IsIconBox(LYRCmdAccess* draggedOrNull) {
  const LYRString id = LYRGetDraggedCommand();
  if (id == kNewIconBox || LYRSysDynamicCast<LYRCmdContainer>(draggedOrNull)) return true;
  const auto* starter = LYRSysDynamicCast<LYRCmdStarter>(draggedOrNull);
  return LYRShowsIconBox(starter ? starter->GetHeader(1) : LYRCommandHeader::GetHeaderFromList(id, 1));
}

// What comes into the container: the dragged button itself or a copy, or else what the box "Customize" offered.
LYRCmdAccess* MakeDropped(LYRCmdAccess* draggedOrNull, bool isMoved, const LYRCmdContainer& container) {
  if (isMoved) return TakeOut(draggedOrNull);
  if (draggedOrNull) return draggedOrNull->Clone(1);
  const LYRString id = LYRGetDraggedCommand(), name = NewName(container);
  return id == kNewIconBox ? NewIconBox(name) : NewStarter(name, id);
}

// Where a drop goes. An icon box takes in a command that is dropped on its middle, an empty one anywhere. Another icon box goes
// beside it, for inside it would not show.
struct Landing {
  LYRCmdAccess* target = nullptr;
  LYRDropSide side = LYRDropSide::None;
};
Landing FindLanding(LYRPalette& toolbar, LYRDialog* button, const LYRDlgDragNotification& drag, LYRCmdAccess* draggedOrNull) {
  LYRCmdAccess* target = FindButton(toolbar.GetModel(), [button](LYRCmdRep* rep) { return rep->GetDialog() == button; });
  if (!target) return {};
  const bool isIconBox = IsIconBox(draggedOrNull);
  if (isIconBox && HolderOf(target) != toolbar.GetModel()) target = HolderOf(target);

  int x = 0, y = 0;
  drag.GetPosition(x, y);
  const LYRDlgRect size = button->GetRectDimensions();
  const LYRCmdContainer::ComponentPosition dock = toolbar.GetPosition();
  const bool upright = dock == LYRCmdContainer::Left || dock == LYRCmdContainer::Right;
  const int place = upright ? y : x, length = upright ? size.height : size.width;
  const bool isInMiddle = place > length / 3 && place < length - length / 3;
  if (!isIconBox && LYRSysDynamicCast<LYRCmdContainer>(target) && (isInMiddle || GetPlaceholderIn(target)))
    return {target, LYRDropSide::Into};
  return {target, place <= length / 2 ? LYRDropSide::Before : LYRDropSide::Behind};
}

}  // namespace

LYRPaletteCustomiser::LYRPaletteCustomiser(LYRPalette* toolbar)
    : LYRCommand(toolbar, "LYRPaletteCustomiser"), _toolbar(toolbar) {}

LYRCmdContainer* LYRPaletteCustomiser::GetModel() const { return _toolbar ? _toolbar.Get()->GetModel() : nullptr; }

// The buttons as targets

void LYRPaletteCustomiser::SetDragDropMode(LYRCmdRep* rep) {
  LYRDialog* button = rep ? rep->GetDialog() : nullptr;
  if (!button) return;
  UnsetDragDropMode(rep);
  button->SetSensitivity(LYRDlgSensitive);
  AddAnalyseNotificationCB(button, LYRDialog::GetDragEnterNotification(), &LYRPaletteCustomiser::DragOverCB);
  AddAnalyseNotificationCB(button, LYRDialog::GetDragOverNotification(), &LYRPaletteCustomiser::DragOverCB);
  AddAnalyseNotificationCB(button, LYRDialog::GetDragLeaveNotification(), &LYRPaletteCustomiser::DragLeaveCB);
  AddAnalyseNotificationCB(button, LYRDialog::GetDropNotification(), &LYRPaletteCustomiser::DropCB);
}

void LYRPaletteCustomiser::UnsetDragDropMode(LYRCmdRep* rep) {
  LYRDialog* button = rep ? rep->GetDialog() : nullptr;
  if (!button) return;
  for (LYRNotification* step : {LYRDialog::GetDragEnterNotification(), LYRDialog::GetDragOverNotification(),
                                LYRDialog::GetDragLeaveNotification(), LYRDialog::GetDropNotification()})
    RemoveAnalyseNotificationCB(button, step);
  const auto* starter = LYRSysDynamicCast<LYRCmdStarterRep>(rep);
  if (starter && starter->GetHeader() && !starter->GetHeader()->IsAvailable()) button->SetSensitivity(LYRDlgInsensitive);
}

void LYRPaletteCustomiser::SetDragDropMode() {
  ForAllButtons(GetModel(), [this](LYRCmdAccess*, LYRCmdRep* rep) { SetDragDropMode(rep); });
}
void LYRPaletteCustomiser::UnsetDragDropMode() {
  ForAllButtons(GetModel(), [this](LYRCmdAccess*, LYRCmdRep* rep) { UnsetDragDropMode(rep); });
}

void LYRPaletteCustomiser::DragOverCB(LYRCommand* from, LYRNotification* n, void*) {
  const auto& drag = *static_cast<LYRDlgDragNotification*>(n);
  SetEffect(GetEffect(GetModel(), drag));
  auto* application = LYRInteractiveApplication::Get();
  if (!application || !_toolbar) return;
  application->SetDropSide(FindLanding(*_toolbar.Get(), static_cast<LYRDialog*>(from), drag, CurrentDrag().access.Get()).side);
}
void LYRPaletteCustomiser::DragLeaveCB(LYRCommand*, LYRNotification*, void*) { SetEffect(LYRDropNone); }

void LYRPaletteCustomiser::DropCB(LYRCommand* from, LYRNotification* n, void*) {
  const auto& drag = *static_cast<LYRDlgDragNotification*>(n);
  auto* button = static_cast<LYRDialog*>(from);
  const LYRHandle<LYRCmdContainer> model = GetModel();
  const int effect = GetEffect(model.Get(), drag);
  const Dragged dragged = std::exchange(CurrentDrag(), {});
  static LYRTrace trace("CUSTOFRAME", "Custo du Frame");
  trace.Print("LYRPalette::DropCB %s into %s   CurrentEffect %d\n", LYRGetDraggedCommand().CastToCharPtr(),
              model ? model->GetName().CastToCharPtr() : "", effect);
  if (effect == LYRDropNone || !model) return;
  const auto [target, side] = FindLanding(*_toolbar.Get(), button, drag, dragged.access.Get());
  LYRCmdAccess* moved = effect == LYRDropMove ? dragged.access.Get() : nullptr;
  if (!target || target == moved) return;
  const bool isInto = side == LYRDropSide::Into;  // behind all entries of the target
  LYRCmdContainer* holder = isInto ? static_cast<LYRCmdContainer*>(target) : HolderOf(target);
  LYRCmdAccess* placeholder = GetPlaceholderIn(holder);
  SetEffect(effect);

  // The other toolbar that the button leaves, or null.
  LYRCmdContainer* source = moved && dragged.toolbar.Get() != model.Get() ? dragged.toolbar.Get() : nullptr;
  MakeUsers(*model.Get());
  if (source) MakeUsers(*source);
  {
    const Rearranging here(model.Get()), there(source);
    LYRCmdAccess* dropped = MakeDropped(dragged.access.Get(), moved, *holder);
    if (holder->GetChild(dropped->GetName())) dropped->SetName(NewName(*holder), 1);
    dropped->SetPersistence(LYRCmdAccess::User);
    holder->InsertBefore(dropped, isInto ? nullptr : side == LYRDropSide::Before ? target : target->GetNext());
    if (placeholder) holder->RemoveChild(placeholder->GetName());
  }
  const LYRIAfrCustomize_var box = CustomiseBox();
  for (LYRCmdContainer* changed : {model.Get(), source}) {
    if (!changed) continue;
    ChangeOthers(*changed);
    if (box) box->ContainerModified(changed);
  }
}

// A drag that begins or ends on a button of this toolbar, and clicks

void LYRPaletteCustomiser::AnalyseDragStep(const LYRFrameDnDNotification& step) {
  switch (step.GetType()) {
    case LYRFrameDnDNotification::DragStarted:
    case LYRFrameDnDNotification::DragStartedInIconBox:
      CurrentDrag() = {FindButton(GetModel(), [&](LYRCmdRep* rep) { return rep->GetAccess() == step.GetAccess(); }), GetModel()};
      break;
    case LYRFrameDnDNotification::DropEnded:
    case LYRFrameDnDNotification::DropEndedInIconBox:  // moved to where no toolbar has taken it
      if (LYRCmdAccess* moved = std::exchange(CurrentDrag(), {}).access.Get(); moved && step.GetDropState() == LYRDropMove)
        Remove(moved);
      break;
    case LYRFrameDnDNotification::Repeated:
      if (const LYRIAfrCustomize_var box = CustomiseBox()) {
        const auto* starter = LYRSysDynamicCast<LYRCmdStarter>(step.GetAccess());
        if (starter && starter->GetHeader(1)) box->HeaderClicked(starter->GetHeader(1), GetModel());
      }
      break;
    default:
      break;
  }
}

void LYRPaletteCustomiser::Remove(LYRCmdAccess* button) {
  const LYRHandle<LYRCmdContainer> model = GetModel();
  if (!model || model->IsNoCusto()) return;
  MakeUsers(*model.Get());
  {
    const Rearranging here(model.Get());
    TakeOut(button)->Release();
  }
  ChangeOthers(*model.Get());
}

bool LYRPaletteCustomiser::IsPlaceholder(LYRCmdAccess* buttonOrNull) {
  const auto* starter = LYRSysDynamicCast<LYRCmdStarter>(buttonOrNull);
  return starter && starter->GetCommand() == kNoCommand;
}

// The toolbar as a whole

bool LYRPaletteCustomiser::Restore(LYRCmdContainer& toolbar) {
  if (!RestoreButtons(toolbar)) return false;
  ChangeOthers(toolbar);
  return true;
}

void LYRPaletteCustomiser::SetButtons(LYRCmdContainer& toolbar, const std::vector<LYRHandle<LYRCmdAccess>>& buttons) {
  RemoveButtons(toolbar);
  for (const LYRHandle<LYRCmdAccess>& button : buttons) {
    if (IsPlaceholder(button.Get())) continue;
    LYRCmdAccess* copy = button->Clone(1);
    if (toolbar.GetChild(copy->GetName())) copy->SetName(NewName(toolbar), 1);
    toolbar.InsertBefore(copy, nullptr);
  }
  if (!toolbar.GetChild()) toolbar.AddChild(NewStarter(NewName(toolbar), kNoCommand));
}

LYRCmdAccess* LYRPaletteCustomiser::FindCommand(const LYRCmdContainer& container, const LYRString& headerId) {
  for (LYRCmdAccess* child = container.GetChild(); child; child = child->GetNext()) {
    const auto* starter = LYRSysDynamicCast<LYRCmdStarter>(child);
    if (starter && starter->GetCommand() == headerId) return child;
    const auto* box = LYRSysDynamicCast<LYRCmdContainer>(child);
    if (LYRCmdAccess* inBox = box ? FindCommand(*box, headerId) : nullptr) return inBox;
  }
  return nullptr;
}

void LYRPaletteCustomiser::RemoveCommand(LYRCmdContainer& toolbar, const LYRString& headerId) {
  if (!FindCommand(toolbar, headerId)) return;
  const Rearranging here(&toolbar);
  while (LYRCmdAccess* starter = FindCommand(toolbar, headerId)) TakeOut(starter)->Release();
}
