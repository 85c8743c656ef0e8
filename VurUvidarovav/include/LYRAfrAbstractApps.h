#pragma once

#include "LYRAfrAppEnum.h"
#include "LYRAfrModelBase.h"

class LYRCAfrPanelApps;

// An app (l_LYRAfrApp) or a role (LYRAfrRole) of the compass. It stands in lists, whose templates show its properties.
class LYRAfrAbstractApps : public LYRAfrModelBase {
  LYR_CLASS(LYRAfrAbstractApps)
 public:
  const LYRUnicodeString& GetTitle() const { return _title; }
  void SetTitle(const LYRUnicodeString& title);
  const LYRUnicodeString& GetIcon() const { return _icon; }  // name of an icon, such as "Compass/Role_Icon.png"
  void SetIcon(const LYRUnicodeString& icon);
  const LYRUnicodeString& GetIconUrl() const { return _iconUrl; }  // where the platform keeps its picture
  void SetIconUrl(const LYRUnicodeString& address);
  const LYRAfrAppEnum::Type& GetType() const { return _type; }
  void SetType(const LYRAfrAppEnum::Type& type);
  const LYRAfrAppEnum::Origin& GetOrigin() const { return _origin; }
  void SetOrigin(const LYRAfrAppEnum::Origin& origin);
  const unsigned char& GetCanDownloadFlag() const { return _canDownload; }  // 0: the picture is not fetched
  void SetCanDownloadFlag(const unsigned char& allowed);

  // The picture at GetIconUrl. Null until it has arrived: then the property "PixelImage" changes. A call that answers
  // a picture also makes GetIcon empty.
  LYRBaseUnknown* GetPixelImage();
  void SetPixelImage(LYRBaseUnknown* image);  // announces "PixelImage", ignores `image`
  LYRCAfrPanelApps* GetPanelApps();           // the panel that it stands in; null: none
  LYRBaseUnknown* GetData() { return this; }
  virtual void AppendPlatform(const LYRBaseUnknown_var& platform);  // adds an LYRAfrAppPlatform; a role ignores it

 protected:
  LYRAfrAbstractApps();
  LYRAfrAbstractApps(const LYRAfrAbstractApps& other);

  bool _hasPicture = true;  // false in roles: GetPixelImage fetches no picture for them

 private:
  LYRUnicodeString _icon = "Default_App_Icon.png", _iconUrl, _title;
  LYRBaseUnknown_var _image;
  LYRAfrAppEnum::Type _type = LYRAfrAppEnum::Native;
  LYRAfrAppEnum::Origin _origin = LYRAfrAppEnum::Frame;
  unsigned char _canDownload = 1;
  LYRWeak<LYRAfrModelBase> _panel;
};
