#include "LYRAfrAbstractApps.h"

#include "LYRAfrZoVozeAllResourcesCB.h"
#include "LYRCAfrPanelApps.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRAfrAbstractApps, LYRAfrModelBase)

LYR_MEMBERS(LYRAfrAbstractApps, LYRAfrModelBase) {
  Property("PixelImage", &LYRAfrAbstractApps::GetPixelImage);
  Property("Data", &LYRAfrAbstractApps::GetData);
  Property("CanDownloadFlag", &LYRAfrAbstractApps::GetCanDownloadFlag, &LYRAfrAbstractApps::SetCanDownloadFlag);
  Property("Type", &LYRAfrAbstractApps::GetType, &LYRAfrAbstractApps::SetType);
  Property("Origin", &LYRAfrAbstractApps::GetOrigin, &LYRAfrAbstractApps::SetOrigin);
  Property("Icon", &LYRAfrAbstractApps::GetIcon, &LYRAfrAbstractApps::SetIcon);
  Property("IconUrl", &LYRAfrAbstractApps::GetIconUrl, &LYRAfrAbstractApps::SetIconUrl);
  Property("Title", &LYRAfrAbstractApps::GetTitle, &LYRAfrAbstractApps::SetTitle);
}

LYRAfrAbstractApps::LYRAfrAbstractApps() { SetRepresentationType("Default"); }
LYRAfrAbstractApps::LYRAfrAbstractApps(const LYRAfrAbstractApps& other) = default;

void LYRAfrAbstractApps::SetTitle(const LYRUnicodeString& title) { LYRSYP::Change(this, _title, title, "Title"); }
void LYRAfrAbstractApps::SetIcon(const LYRUnicodeString& icon) { LYRSYP::Change(this, _icon, icon, "Icon"); }
void LYRAfrAbstractApps::SetType(const LYRAfrAppEnum::Type& type) { LYRSYP::Change(this, _type, type, "Type"); }
void LYRAfrAbstractApps::SetOrigin(const LYRAfrAppEnum::Origin& origin) { LYRSYP::Change(this, _origin, origin, "Origin"); }

void LYRAfrAbstractApps::SetCanDownloadFlag(const unsigned char& allowed) {
  if (LYRSYP::Change(this, _canDownload, allowed, "CanDownloadFlag")) SetPixelImage(nullptr);
}

void LYRAfrAbstractApps::SetIconUrl(const LYRUnicodeString& address) {
  if (_iconUrl == address) return;
  _iconUrl = address;
  if (_hasPicture && LYROzoVozeAccess::IsAsyncZoVoze()) LYRAfrZoVozeAllResourcesCB::GetInstance()->RegisterResource(address, 0);
  LYRSYP::Modified(this, "IconUrl");
}

LYRBaseUnknown* LYRAfrAbstractApps::GetPixelImage() {
  if (_hasPicture && _canDownload && !_iconUrl.IsEmpty()) {
    LYRAfrZoVozeAllResourcesCB* pictures = LYRAfrZoVozeAllResourcesCB::GetInstance();
    pictures->RegisterResource(_iconUrl, !LYROzoVozeAccess::IsAsyncZoVoze());
    _image = pictures->GetPixelImageFor(_iconUrl, this);
  }
  if (_image) SetIcon("");
  return _image.Get();
}

void LYRAfrAbstractApps::SetPixelImage(LYRBaseUnknown*) { LYRSYP::Modified(this, "PixelImage"); }

LYRCAfrPanelApps* LYRAfrAbstractApps::GetPanelApps() {
  for (LYRAfrModelBase* above = GetParentElement(); above && !_panel; above = above->GetParentElement())
    _panel = LYRSysDynamicCast<LYRCAfrPanelApps>(above);
  return static_cast<LYRCAfrPanelApps*>(_panel.Get());
}

void LYRAfrAbstractApps::AppendPlatform(const LYRBaseUnknown_var&) {}
