#pragma once

// Makes Qt's own style, where the desktop has chosen no other, draw plain toolbars.
void LYRDlgChooseStyle();
