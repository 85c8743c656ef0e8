/*
 * Defines the notification classes of the widgets and the bases that carry a value, which is set
 * in the constructor and then only read.
 */
#include "LYRDlgNotifications.h"

// Expands the same table that declares the classes, so a new row there needs no line here.
LYR_DLG_NOTIFICATIONS(LYR_DEFINE_DLG_NOTIFICATION)

LYR_DEFINE_CLASS(LYRDlgVisibilityValue, LYRNotification)
LYRDlgVisibilityValue::LYRDlgVisibilityValue(int visibility) : _visibility(visibility) {}
int LYRDlgVisibilityValue::GetVisibility() const { return _visibility; }

LYR_DEFINE_CLASS(LYRDlgHelpValue, LYRNotification)
LYRDlgHelpValue::LYRDlgHelpValue(const LYRUnicodeString& longHelpId) : _longHelpId(longHelpId) {}
const LYRUnicodeString& LYRDlgHelpValue::GetLongHelpId() const { return _longHelpId; }

LYR_DEFINE_CLASS(LYRDlgPathValue, LYRNotification)
LYRDlgPathValue::LYRDlgPathValue(const LYRUnicodeString& path) : _path(path) {}
const LYRUnicodeString& LYRDlgPathValue::GetPath() const { return _path; }
