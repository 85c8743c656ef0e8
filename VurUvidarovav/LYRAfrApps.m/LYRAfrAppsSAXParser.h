#pragma once

#include <vector>

#include "LYRAfrAppEnum.h"
#include "LYRSAX.h"

class l_LYRAfrApp;
class LYRAfrApp;
class LYRAfrBasicAppsData;

// Reads an XML text with apps and roles: pass the parser to LYRParseXMLText. It puts them into the lists of the compass, which
// have to be there (LYRAfrListAppsController::LoadApps makes them), and each <app> also into LYRAfrAppsState::apps. Afterwards
// call l_LYRAfrApp::AppsHaveArrived: it shows the lists that are not empty, and makes the commands of new roles. The parser
// skips an <app> whose quadrant is "None", ignores attributes, and reads <App> like <app>.
class LYRAfrAppsSAXParser : public LYRSAXDefaultHandler {
  LYR_CLASS(LYRAfrAppsSAXParser)
 public:
  explicit LYRAfrAppsSAXParser(const LYRAfrAppEnum::Origin& origin);
  HRESULT StartElement(const LYRUnicodeString& uri, const LYRUnicodeString& localName, const LYRUnicodeString& name,
                       const LYRXMLAttributes& attributes) override;
  HRESULT EndElement(const LYRUnicodeString& uri, const LYRUnicodeString& localName, const LYRUnicodeString& name) override;
  HRESULT Characters(const LYRUnicodeString& text) override;
  HRESULT FatalError(const LYRUnicodeString& error, int line) override;

  // The property of an app or role that the text of the element sets; empty: none.
  static LYRString GetElementPropertyName(const LYRUnicodeString& element);

 protected:
  // Writes _text into a property of `target`. GetElementPropertyName(element) names that property.
  void SetValue(LYRBaseUnknown* target, const LYRUnicodeString& element) const;
  void TakeStartWorkbench(l_LYRAfrApp& app) const;  // gives an app without workbench the X of "-workbench X" in _text
  // Gives the app the title, help and icon of its workbench. In an app from the platform, only fills an empty title.
  void TakeTextsOfWorkbench(l_LYRAfrApp& app) const;
  static bool HasQuadrant(l_LYRAfrApp& app);  // false: the compass does not show the app, and the log says so

  const LYRAfrAppEnum::Origin _origin;
  LYRUnicodeString _text;  // of the innermost element

 private:
  struct Element;
  static const Element kElements[];
  template <class T>
  T* Current() const;

  HRESULT BeginApp();
  HRESULT EndApp();
  HRESULT BeginPlatform();
  HRESULT EndPlatform();
  HRESULT EndShortcut();
  HRESULT BeginRoles();
  HRESULT EndRoles();
  HRESULT BeginRole();
  HRESULT EndRole();
  HRESULT EndRoleApp();
  HRESULT EndFavourites();
  HRESULT EndCompass();
  HRESULT BeginCustomApp();
  HRESULT EndCommand();
  HRESULT EndCustomApp();
  HRESULT BeginAppsOfRoles();
  HRESULT BeginWrappedServices();
  HRESULT EndList();
  HRESULT BeginServices();
  HRESULT BeginEnterpriseServices();
  HRESULT EndEnterpriseServices();

  void AddToRole(const char* name, const char* title, bool visible, const LYRString& app);

  std::vector<const Element*> _elements;     // the open elements; null for one that is only a value
  std::vector<LYRBaseUnknown_var> _objects;  // what the open elements build: apps, platforms, roles and lists
  std::vector<LYRString> _favourites;
  LYRListValLYRBaseUnknown_var _selectedRoles;
  bool _hasCommand = false, _forEnterprise = false;
};

// Lists the apps of a document and leaves the compass alone.
class LYRAfrOptionsAdminAppsSAXParser : public LYRAfrAppsSAXParser {
  LYR_CLASS(LYRAfrOptionsAdminAppsSAXParser)
 public:
  LYRAfrOptionsAdminAppsSAXParser(const LYRAfrAppEnum::Origin& origin, LYRAfrBasicAppsData* apps);
  HRESULT StartElement(const LYRUnicodeString& uri, const LYRUnicodeString& localName, const LYRUnicodeString& name,
                       const LYRXMLAttributes& attributes) override;
  HRESULT EndElement(const LYRUnicodeString& uri, const LYRUnicodeString& localName, const LYRUnicodeString& name) override;

 private:
  LYRAfrBasicAppsData* const _apps;
  std::vector<LYRUnicodeString> _names;     // of the open elements, in small letters
  std::vector<LYRHandle<LYRAfrApp>> _open;  // apps, the innermost last
};
