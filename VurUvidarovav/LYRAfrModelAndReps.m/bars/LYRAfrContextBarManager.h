#pragma once

#include "LYRAfrContextBarActors.h"
#include "LYRCommand.h"
#include "LYRICAfrComponent.h"

// The floating bar beside the pointer: up to three rows of buttons and a menu that fit the selection, or what is under the
// pointer. Actors fill it (LYRAfrContextBarActors). LYRAfrBarInterfaces.h explains the functions that add-ons call.
//
// When the selection changes, the frame calls UpdateContextComponent("CSO_CtxId"). Actors do not get that name, but the context
// that ActivateEventReceived or ContextEventReceived has set last; at first "All_CtxId". "CefCtxMenu_CtxId" is the context for
// the menu of a web page.
class LYRAfrContextBarManager : public LYRCommand {
  LYR_CLASS(LYRAfrContextBarManager)
 public:
  static LYRAfrContextBarManager* GetInstance();  // made on first use; null without a frame
  static void Kill();

  void UpdateContextComponent(const LYRString& context, unsigned char keepDisplay, unsigned char specific);
  void UpdateContextMenuOnly(const LYRString& context, unsigned char specific = 0);  // fills the menu and, unless empty, shows it
  void ActivateEventReceived(const LYRString& context, int specific);
  void CancelContextChange();  // takes back the last ActivateEventReceived
  // keepDisplay 1: the bar does not fade, and only actors that subscribed to `context` itself fill its menu.
  void ContextEventReceived(const LYRString& context, int keepDisplay);
  void ContextEventReceivedFromJS(const LYRString& context, const LYRUnicodeString& menu, const LYRUnicodeString& component);

  HRESULT SubcribeForCtxBarContent(const LYRString& actor, const LYRString& context) { return _bar.Subscribe(actor, context); }
  HRESULT UnSubcribeForCtxBarContent(const LYRString& actor, const LYRString& context) {
    return _bar.Unsubscribe(actor, context);
  }
  HRESULT SubcribeForCtxMenuContent(const LYRString& actor, const LYRString& context) { return _menu.Subscribe(actor, context); }
  HRESULT UnSubcribeForCtxMenuContent(const LYRString& actor, const LYRString& context) {
    return _menu.Unsubscribe(actor, context);
  }
  // While it fills the bar, an actor can ask to hear over which button the pointer is; that lasts until the next fill.
  HRESULT SubscribePreselectedItemEvent(const LYRString& actor);
  HRESULT UnSubscribePreselectedItemEvent(const LYRString& actor);
  void PreselectedItemEventCB(LYRBaseUnknown* item);

  void FillFromOldContextMenu(LYRBaseUnknown* access, int withTranslation);  // shows the entries of a classic contextual menu

  unsigned char GetContextBarVisibility() const;  // 0 also while the bar has faded away
  void SetContextBarVisibility(unsigned char visible);
  void UpdateDisplay();
  void SetFadeEffect(unsigned char on);
  LYRMathPoint2Df GetBarPosition() const;

 private:
  LYRAfrContextBarManager();
  void FillContextBar(const LYRString& context, bool specific);  // does not show the bar yet
  void AskForMenu(const LYRString& context, bool specific);      // fills the menu only, and does not show it yet
  void ShowWhatIsOffered(bool rowsWanted, bool keepDisplay);
  void ShowBesidePointer();
  const LYRString& ContextOr(const LYRString& context);
  void Show(bool visible);

  static LYRAfrContextBarManager* _ctxBarManagerSingleton;
  LYRAfrContextBarActors _bar, _menu;
  LYRString _currentContext, _previousContext;
  bool _specific = false;  // for the next change of the selection only
  bool _barShown = false;
  std::vector<LYRString> _preselectionSubscribers;
  LYRUnicodeString _pageMenuText, _pageComponentName;  // during ContextEventReceivedFromJS
};
