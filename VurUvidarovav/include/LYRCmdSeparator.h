/*
 * A separator adds no data to its base class: it only supplies a representation for each kind of
 * display, and each function that creates one has a counterpart that ends it.
 */
#pragma once
#include "LYRCmdAccess.h"

// Separates the entries of a menu or toolbar. Two in one container need different names.
class LYRCmdSeparator : public LYRCmdAccess {
  LYR_CLASS(LYRCmdSeparator)
 public:
  // AddChild refuses a second one made this way if the first stands before its place, as both have
  // the same name.
  explicit LYRCmdSeparator(Persistence persistence = Code);  // named "Separator"
  LYRCmdSeparator(const LYRString& name, Persistence persistence);
  LYRCmdSeparator(LYRCmdSeparator& source);

  LYRCmdAccess* Clone(int onlyThis) override;
  LYRCmdRep* CreateToolbarRep(LYRDialog* parent) override;
  void DestroyToolbarRep() override;
  LYRCmdRep* CreateMenuRep(LYRDialog* parent) override;
  void DestroyMenuRep() override;
  LYRCmdRep* CreateCtxMenuRep(LYRDialog* parent) override;
  void DestroyCtxMenuRep() override;
  // The answer is the same under every parent, so the argument is ignored.
  LYRString GetTypeBelow(LYRAfrModelBase*) override { return "ProtoActionBarGroup2"; }
  LYRCommand* GenericRepCreation(LYRCommand* parentView) override;
  void GenericRepDeletion() override;

 private:
  LYRCmdRep* BindRep(LYRDialog* parent, LYRDialog* line);
  void DestroyRepInWindow();
};
