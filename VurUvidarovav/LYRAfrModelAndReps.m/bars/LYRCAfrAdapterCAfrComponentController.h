#pragma once

#include "LYRCAfrComponentController.h"
#include "LYRCommand.h"

// To derive controllers of web pages from: ComponentAction hands its argument to ComponentActionOnDisplayMenu, and the page gets
// the menus that it asks for.
class LYRCAfrAdapterCAfrComponentController : public LYRCommand {
  LYR_CLASS(LYRCAfrAdapterCAfrComponentController)
 public:
  enum Behavior { None, MenusOfPage };

  explicit LYRCAfrAdapterCAfrComponentController(LYRCommand* father);

  virtual HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument);               // E_NOTIMPL
  virtual HRESULT ComponentActionOnDisplayMenu(LYRCAfrComponentControllerArg* argument);  // E_FAIL: it asks for no menu
  HRESULT DisplayContextualMenuFromCef(const LYRUnicodeString& menu);

  void SetCAfrCefComponentName(const LYRUnicodeString& name) { _page = name; }  // the whole path: "Window.Page"
  const LYRUnicodeString& GetCAfrCefComponentName() const { return _page; }
  void SetCAfrControllerBehavior(Behavior behavior);
  Behavior GetCAfrControllerBehavior() const { return _behavior; }

 protected:
  ~LYRCAfrAdapterCAfrComponentController() override;

 private:
  LYRUnicodeString _page;
  Behavior _behavior = None;
};
