#pragma once

class LYRDialog;

// Where something lands that is dropped on a button of a toolbar, at this place in it. Only icon boxes take it in.
enum class LYRDlgDropSide { Before, Into, Behind };
LYRDlgDropSide LYRDlgGetDropSide(const LYRDialog* button, int x, int y);
