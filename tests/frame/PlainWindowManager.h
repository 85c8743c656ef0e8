// The window manager that the frame uses while this object lives, as if an add-on had brought it. It does nothing: tests derive
// from it, and override what they need.
#pragma once

#include "LYRAfrLevels.h"
#include "LYRIAfrWindowManager.h"

class PlainWindowManager : public LYRIAfrWindowManager {
 public:
  PlainWindowManager() { SetInstance(this); }
  ~PlainWindowManager() override { SetInstance(nullptr); }
  LYRBaseUnknown* GetTopBarViewParent() override { return nullptr; }
  void InitImmersiveLayout() override {}
  void PlaceContainerView(LYRFrmWindow*, const LYRBaseUnknown_var&) override {}
  void SetMainWindowVisibility(int, const LYRDlgRect&) override {}
  void ContextTabActivated(LYRBaseUnknown*) override {}
  int SetsWindowOfTab() override { return 0; }
  int KeepsEditorOfEmptyTab() override { return 0; }
  void MoveWindowTo(LYRFrmWindow*, LYRFrmWindow*, LYRAfrSnapAlignment) override {}
  void MoveIntoNewTab(LYRFrmWindow*) override {}
  void SetDashboardPageMaximizedState(LYRFrmWindow*, unsigned char) override {}
  void GetDashboardPageMaximizedState(LYRFrmWindow*, unsigned char&) override {}
  void DisableDashboardPageCreation() override {}
  void EnableDashboardPageCreation() override {}
  HRESULT StreamDashboard(LYRListPtrLYRFrmWindow*, LYRUnicodeString&) override { return E_NOTIMPL; }
  HRESULT RestoreDashboard(const LYRListPtrLYRFrmWindow&, const LYRUnicodeString&) override { return E_NOTIMPL; }
  void ExitBegins() override {}
};

struct ImmersiveFrame {
  ImmersiveFrame() { LYRAfrSetLevel("ImmersiveFrame", 1); }
  ~ImmersiveFrame() { LYRAfrSetLevel("ImmersiveFrame", 0); }
};
