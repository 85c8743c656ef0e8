// Trees of accesses as the settings keep them: what the user has changed in menus and toolbars.
#include "LYRCmdGhostStarter.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRMarshalling.h"
#include "LYRPalette.h"

namespace {

// What each class adds to the record of its base. Write answers whether the record is whole.

bool Write(LYRArchive& out, LYRCmdAccess& access) {
  out.Write(access.GetName());
  out.Write(access.LYRCmdAccess::GetIconName());  // its own, not that of its command
  out.Write(int(access.HasTitle()));
  out.Write(access.HasTitle() ? access.GetTitle() : LYRUnicodeString());
  out.Write(access.GetCustomerName());
  out.Write(access.GetAnchorName());
  out.Write(int(access.GetPersistence() == LYRCmdAccess::User ? LYRCmdAccess::User : LYRCmdAccess::Default));
  out.Write(access.GetWeight());
  out.Write(access.GetRepresentationType());
  out.Write(access.GetMnemonic() ? LYRUnicodeString(access.GetMnemonic()) : LYRUnicodeString());
  return out.WriteReference(access.GetNext());
}
// Code that goes through workshops or workbenches expects all siblings to be of that class.
const char* GetSiblingClass(const LYRCmdAccess& access) {
  for (const char* chained : {"LYRCmdWorkshop", "LYRCmdWorkbench"})
    if (access.IsAKindOf(chained)) return chained;
  return "LYRCmdAccess";
}
void Read(LYRArchive& in, LYRCmdAccess& access) {
  LYRString name, icon, customerName, anchor, representation;
  LYRUnicodeString title, mnemonic;
  int hasTitle = 0, persistence = LYRCmdAccess::Default;
  float weight = 1;
  if (in.Read(name)) access.SetName(name, 0);
  if (in.Read(icon) && !icon.IsEmpty()) access.SetIconName(icon, 0);
  in.Read(hasTitle);
  if (in.Read(title) && hasTitle) access.SetTitle(title, 0);
  if (in.Read(customerName) && customerName != name) access.SetCustomerName(customerName);
  if (in.Read(anchor) && !anchor.IsEmpty()) access.SetAnchorName(anchor);
  in.Read(persistence);
  access.SetPersistence(persistence == LYRCmdAccess::User ? LYRCmdAccess::User : LYRCmdAccess::Default);
  if (in.Read(weight)) access.SetWeight(weight);
  if (in.Read(representation)) access.SetRepresentationType(representation);
  if (in.Read(mnemonic) && !mnemonic.IsEmpty()) access.SetMnemonic(mnemonic[0]);  // older settings have none
  LYRBaseUnknown_var next;
  in.ReadOwned(GetSiblingClass(access), next);
  if (next) access.SetNext(static_cast<LYRCmdAccess*>(next.Detach()));
}

bool Write(LYRArchive& out, LYRCmdContainer& container) {
  out.Write(container.GetSelect());
  return out.WriteReference(container.GetPalette()) && out.WriteReference(container.GetChild());
}
void Read(LYRArchive& in, LYRCmdContainer& container) {
  int select = 0;
  if (in.Read(select)) container.SetSelect(select, 0);
  LYRBaseUnknown_var palette, child;
  in.ReadOwned("LYRPalette", palette);
  if (palette) container.AddView(static_cast<LYRPalette*>(palette.Detach()));
  in.ReadOwned("LYRCmdAccess", child);
  if (child) container.SetChild(static_cast<LYRCmdAccess*>(child.Detach()));
}

bool Write(LYRArchive& out, LYRCmdStarter& starter) {
  out.Write(starter.GetCommand());
  out.Write(starter.GetHeaderOrigin());
  return true;
}
void Read(LYRArchive& in, LYRCmdStarter& starter) {
  LYRString command, origin;
  if (in.Read(command)) starter.SetStoredCommand(command);  // its header is still to be declared
  if (in.Read(origin)) starter.SetHeaderOrigin(origin);
}

bool Write(LYRArchive& out, LYRCmdGhostStarter& ghost) {
  out.Write(ghost.GetStarterCommandHeaderName());
  out.Write(ghost.IsStarterLocalToWorkbench()  ? LYRCmdGhostStarter::StarterLocalToWorkbench
            : ghost.IsStarterLocalToWorkshop() ? LYRCmdGhostStarter::StarterLocalToWorkshop
                                               : 0);
  out.Write(int(ghost.GetStarterPersistence()));
  return true;
}
void Read(LYRArchive& in, LYRCmdGhostStarter& ghost) {
  LYRString header;
  int locality = 0, persistence = LYRCmdAccess::Default;
  if (in.Read(header)) ghost.SetStarterCommandHeaderName(header);
  if (in.Read(locality) && locality) {
    ghost.SetStarterLocalMode(locality == LYRCmdGhostStarter::StarterLocalToWorkbench ? LYRCmdAccess::Config
                                                                                      : LYRCmdAccess::Workshop);
  }
  in.Read(persistence);
  ghost.SetStarterPersistence(persistence == LYRCmdAccess::User ? LYRCmdAccess::User : LYRCmdAccess::Default);
}

bool Write(LYRArchive&, LYRCmdSeparator&) { return true; }
void Read(LYRArchive&, LYRCmdSeparator&) {}

bool Write(LYRArchive& out, LYRCmdWorkbench& workbench) { return out.WriteReference(workbench.GetMenu()); }
void Read(LYRArchive& in, LYRCmdWorkbench& workbench) {
  LYRBaseUnknown_var menu;
  in.ReadOwned("LYRCmdContainer", menu);
  if (menu) workbench.SetMenu(static_cast<LYRCmdContainer*>(menu.Detach()));
}

bool Write(LYRArchive& out, LYRCmdWorkshop& workshop) { return out.WriteReference(workshop.GetWorkbench()); }
void Read(LYRArchive& in, LYRCmdWorkshop& workshop) {
  LYRBaseUnknown_var workbench;
  in.ReadOwned("LYRCmdWorkbench", workbench);
  workshop.SetWorkbench(static_cast<LYRCmdWorkbench*>(workbench.Detach()));
}

// Where the toolbar stands, and whether it shows, is kept elsewhere.
bool Write(LYRArchive& out, LYRPalette& palette) {
  out.Write(palette.GetNbColumns());
  return true;
}
void Read(LYRArchive& in, LYRPalette& palette) {
  int columns = 0;
  if (in.Read(columns)) palette.SetNbColumns(columns);
}

template <class T, class Base>
class Form : public LYRMarshallableCorba {
 public:
  int Marshal(LYRArchive& out, LYRBaseUnknown* object) override {
    T& access = *static_cast<T*>(object);
    if (!out.Begin(T::ClassName(), &access)) return 0;
    if constexpr (!std::is_void_v<Base>) out.WriteBase(Base::ClassName(), &access);
    if (Write(out, access)) out.End();
    return 0;
  }
  LYRBaseUnknown* Unmarshal(LYRArchive& in, LYRBaseUnknown* fill) override {
    if (LYRBaseUnknown* known = in.BeginRead(fill)) return known;
    T* access = fill ? static_cast<T*>(fill) : new T;
    if constexpr (!std::is_void_v<Base>) in.ReadBase(access);
    Read(in, *access);
    in.EndRead();
    return access;
  }
};

}  // namespace

#define LYR_ACCESS_FORM(T, Base)                                           \
  class LYRMarshallable##T : public Form<LYR##T, Base> {                   \
    LYR_CLASS(LYRMarshallable##T)                                          \
  };                                                                       \
  LYR_DEFINE_EXTENSION(LYRMarshallable##T, LYRMarshallableCorba, "LYR" #T) \
  LYR_ADAPTER(LYRMarshallableCorba, LYRMarshallable##T)

LYR_ACCESS_FORM(CmdAccess, void)
LYR_ACCESS_FORM(CmdContainer, LYRCmdAccess)
LYR_ACCESS_FORM(CmdStarter, LYRCmdAccess)
LYR_ACCESS_FORM(CmdGhostStarter, LYRCmdAccess)
LYR_ACCESS_FORM(CmdSeparator, LYRCmdAccess)
LYR_ACCESS_FORM(CmdWorkbench, LYRCmdContainer)
LYR_ACCESS_FORM(CmdWorkshop, LYRCmdWorkbench)
LYR_ACCESS_FORM(Palette, void)
