#include "LYRDialog.h"

#include <algorithm>
#include <QGuiApplication>
#include <QWidget>

#include "LYRCatalogs.h"
#include "LYRDlgFaceQt.h"
#include "LYRDlgMenus.h"
#include "LYRDlgProcessQt.h"

LYR_DEFINE_CLASS(LYRDialog, LYRCommand)
LYR_DEFINE_EVENT(LYRDialog, ShownOrHidden)

LYRDialog::LYRDialog(LYRCommand* parent, const LYRString& name, LYRDlgStyle style)
    : LYRCommand(parent, name, LYRCommandBackground), _data(std::make_unique<LYRDialogData>()) {
  _data->style = style;
  _data->parent = LYRSysDynamicCast<LYRDialog>(parent);
  _data->BelongTo(this, _data->parent);
}

LYRDialog::~LYRDialog() { LeaveScreen(); }

void LYRDialogProtected::Deletion(LYRDialog* dialog) { LYRCommandDeletion(dialog); }

int LYRDialog::LogicalDeath() {
  const int rc = LYRCommand::LogicalDeath();  // announces Delete, while everything still stands
  LeaveScreen();
  return rc;
}

void LYRDialog::LeaveScreen() {
  if (_data->ended) return;
  _data->ended = true;
  while (!_data->owned.empty()) {
    LYRDialog* child = _data->owned.front();
    LYRCommandDeletion(child);
    std::erase(_data->owned, child);  // a child whose end had begun before is still in the list
  }
  if (LYRDlgFace* face = _data->face) {
    face->End();
    const bool parentStays = _data->parent && !LYRDialogData::Of(_data->parent).ended;
    if (parentStays) face->Leave(LYRDlgFaceOf<LYRDlgFace>(_data->parent));
    face->Part();
  }
  _data->parent = nullptr;
  _data->BelongTo(this, nullptr);
}

// Parent and children

LYRDialog* LYRDialog::GetParentDialog() const { return _data->parent; }

LYRDlgWindow* LYRDialog::GetFatherWindow() const {
  for (auto* dialog = const_cast<LYRDialog*>(this); dialog; dialog = dialog->GetParentDialog()) {
    if (!dialog->IsAKindOf("LYRDlgDecorator")) {
      if (auto* window = LYRSysDynamicCast<LYRDlgWindow>(dialog)) return window;
    }
  }
  return nullptr;
}

int LYRDialog::GetChildCount() const {
  return int(std::ranges::count_if(_data->owned, [this](LYRDialog* child) { return child->_data->parent == this; }));
}

LYRDialog* LYRDialog::GetChild(int number) const {
  for (LYRDialog* child : _data->owned) {
    if (child->_data->parent == this && number-- == 0) return child;
  }
  return nullptr;
}

void LYRDialog::Reparent(LYRDialog* newParentOrNull) {
  if (newParentOrNull == _data->parent || _data->ended) return;
  LYRDlgFace* face = _data->face;
  if (face && _data->parent) face->Leave(LYRDlgFaceOf<LYRDlgFace>(_data->parent));
  _data->parent = newParentOrNull;
  if (!newParentOrNull) return;  // the former parent still ends it
  _data->BelongTo(this, newParentOrNull);
  if (face) {
    face->Join(LYRDlgFaceOf<LYRDlgFace>(newParentOrNull));
    face->ShowVisibility();
  }
}

// State

void LYRDialog::SetVisibility(int visibility) {
  const int asked = visibility & LYRDlgShown ? LYRDlgShown : LYRDlgHidden;
  if (asked == _data->visibility || _data->ended) return;
  const LYRHandle<LYRDialog> self(this);  // a subscriber may end this widget
  _data->visibility = asked;
  if (_data->face) _data->face->ShowVisibility();
  LYRDlgVisibilityNotification notification(asked);
  SendNotification(this, &notification);
  Announce(ShownOrHidden());
}

int LYRDialog::GetVisibility() const { return _data->visibility; }

void LYRDialog::SetSensitivity(unsigned long sensitivity) {
  const int asked = sensitivity & LYRDlgSensitive ? LYRDlgSensitive : LYRDlgInsensitive;
  if (asked == _data->sensitivity) return;
  _data->sensitivity = asked;
  if (_data->face) _data->face->ShowSensitivity();
}

int LYRDialog::GetSensitivity() const { return _data->sensitivity; }

// Texts and icons. Callers set all of them at each event; only a change reaches Qt.

void LYRDialog::SetTitle(const LYRUnicodeString& title) {
  const bool first = !_data->titled;
  _data->titled = true;
  if (first && _data->face && title == _data->title) _data->face->ShowTitle();  // an empty title replaces that of the catalogs
  _data->Change(_data->title, title, &LYRDlgFace::ShowTitle);
}

const LYRUnicodeString& LYRDialog::GetTitle() const { return _data->title; }

void LYRDialog::SetMnemonic(LYRUnicodeChar character) { _data->Change(_data->mnemonic, character, &LYRDlgFace::ShowTitle); }

void LYRDialog::SetAcceleratorString(const LYRUnicodeString& keys) {
  const LYRUnicodeString text = keys.Strip();
  const bool none = text.Compare("LYRAfrNull") != 0;
  _data->Change(_data->accelerator, none ? LYRUnicodeString() : text, &LYRDlgFace::ShowTitle);
}

void LYRDialog::RemoveAccelerator() { SetAcceleratorString(""); }

void LYRDialog::SetIconName(const LYRString& normal, const LYRString& pressed, const LYRString& focused) {
  _data->Change(_data->icons, {normal, pressed, focused}, &LYRDlgFace::ShowTitle);
}

void LYRDialog::SetHelp(const LYRUnicodeString& text) { _data->Change(_data->help, text, &LYRDlgFace::ShowHelp); }
void LYRDialog::SetShortHelp(const LYRUnicodeString& text) { _data->Change(_data->shortHelp, text, &LYRDlgFace::ShowHelp); }
void LYRDialog::SetLongHelp(const LYRUnicodeString& text) { _data->Change(_data->longHelp, text, &LYRDlgFace::ShowHelp); }
void LYRDialog::SetLongHelpId(const LYRUnicodeString& id) { _data->longHelpId = id; }
void LYRDialog::SetPowerInputHelp(const LYRUnicodeString& text) {
  _data->Change(_data->powerInputHelp, text, &LYRDlgFace::ShowHelp);
}

// Place and size

void LYRDialog::SetRectDimensions(const LYRDlgRect& rect) {
  if (_data->ended) return;
  _data->rect = rect;
  if (!_data->face) return;
  _data->face->ShowSize();
  _data->face->ShowPlace();
}

void LYRDialog::SetRectPosition(int x, int y) {
  if (_data->ended) return;
  _data->rect.x = x;
  _data->rect.y = y;
  if (_data->face) _data->face->ShowPlace();
}

LYRDlgRect LYRDialog::GetRectDimensions() const { return _data->face ? _data->face->Rect() : _data->rect; }

// Contextual menu, user data, resources

LYRDlgContextualMenu* LYRDialog::GetContextualMenu() { return _data->contextualMenuLife ? _data->contextualMenu : nullptr; }
void LYRDialog::SetContextualMenu(LYRDlgContextualMenu* menu) {
  _data->contextualMenu = menu;
  _data->contextualMenuLife = menu;
}

void LYRDialog::SetUserData(void* data) { _data->userData = data; }
void* LYRDialog::GetUserData() const { return _data->userData; }

void* LYRDialog::GetWindowHandle() const {
  const QString platform = QGuiApplication::platformName();
  QWidget* widget = LYRDlgWidget(this);
  if (!widget || platform == "offscreen" || platform == "minimal") return nullptr;
  return reinterpret_cast<void*>(widget->window()->winId());  // controls have no window of their own
}

const char* LYRDialog::GetResourceFilename(int level) { return level <= 0 ? "Dialog" : nullptr; }

LYRString LYRDialog::GetResourceIdentifier() const {
  return _data->resources.empty() ? GetName() : _data->resources.back().identifier;
}

void LYRDialog::AddResourcePath(const LYRString& catalog, const LYRString& identifier) {
  _data->resources.push_back({catalog, identifier});
}

HRESULT LYRDialog::GetResourceValueFromKey(const char* key, LYRUnicodeString& value) {
  const auto read = [&](const LYRString& name) {
    LYRMsgCatalog catalog;
    LYRMsg message;
    if (FAILED(catalog.LoadMsgCatalog(name)) || FAILED(catalog.GetCatalogMsg(key, message))) return false;
    value = message.BuildMessage();
    return true;
  };
  for (const LYRDialogData::Resource& resource : _data->resources) {
    if (read(resource.catalog)) return S_OK;
  }
  for (int level = 0; const char* name = GetResourceFilename(level); ++level) {
    if (read(name)) return S_OK;
  }
  return E_FAIL;
}
