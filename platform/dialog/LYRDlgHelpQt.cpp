#include <QTextDocument>

#include "LYRDlgFaceQt.h"
#include "LYRQtText.h"

// Tooltips take what looks like it for HTML.
static QString Tooltip(const LYRDialogData& asked) {
  if (asked.shortHelp.IsEmpty()) return {};
  QString text = LYRToQt(asked.shortHelp);
  if (!asked.powerInputHelp.IsEmpty()) text += '\n' + LYRToQt(asked.powerInputHelp);
  return "<p style='white-space:pre'>" + text.toHtmlEscaped() + "</p>";
}

void LYRDlgFace::ShowHelp() {
  const auto show = [&asked = Asked()](auto* target) {
    target->setStatusTip(LYRToQt(asked.help));
    target->setToolTip(Tooltip(asked));
    target->setWhatsThis(asked.longHelp.IsEmpty() ? QString() : Qt::convertFromPlainText(LYRToQt(asked.longHelp)));
  };
  if (_action) {
    show(_action.data());
  } else if (_widget) {
    show(_widget.data());
  }
}
