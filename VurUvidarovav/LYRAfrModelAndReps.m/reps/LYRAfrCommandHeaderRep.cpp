/*
 * Gives the command base no parent, and keeps the dialog apart for GetDialogParent.
 */
#include "LYRAfrCommandHeaderRep.h"

#include "LYRDialog.h"

LYRAfrCommandHeaderRep::LYRAfrCommandHeaderRep(LYRDialog* parent, const LYRString& name)
    : LYRCommand(nullptr, name), _parent(parent) {}
LYRDialog* LYRAfrCommandHeaderRep::GetDialogParent() const { return _parent.Get(); }
