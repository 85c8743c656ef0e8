/*
 * Hands the help texts of a dialog to Qt as status tip, tooltip and What's This text, on its
 * QAction if it has one, otherwise on its widget.
 */
#include <QTextDocument>

#include "LYRDlgFaceQt.h"
#include "LYRQtText.h"

QString LYRDlgTooltip(const QString& text) {
  // Qt reads this as HTML, so the text is escaped ("a<b" stays as typed), and "pre" keeps the line
  // breaks that Tooltip() puts in.
  return text.isEmpty() ? text : "<p style='white-space:pre'>" + text.toHtmlEscaped() + "</p>";
}

static QString Tooltip(const LYRDialogData& asked) {
  if (asked.shortHelp.IsEmpty()) return {};
  QString text = LYRToQt(asked.shortHelp);
  if (!asked.powerInputHelp.IsEmpty()) text += '\n' + LYRToQt(asked.powerInputHelp);
  return LYRDlgTooltip(text);
}

void LYRDlgFace::ShowHelp() {
  const LYRDialogData& asked = Asked();
  const auto show = [&asked](auto* target) {
    target->setStatusTip(LYRToQt(asked.help));
    target->setToolTip(Tooltip(asked));
    const LYRUnicodeString& explanation = asked.longHelp.IsEmpty() ? asked.help : asked.longHelp;
    target->setWhatsThis(explanation.IsEmpty() ? QString()
                                               : Qt::convertFromPlainText(LYRToQt(explanation), Qt::WhiteSpaceNormal));
  };
  if (_action) {
    show(_action.data());
  } else if (_widget) {
    show(_widget.data());
    _widget->setAccessibleDescription(LYRToQt(asked.shortHelp));  // else the tooltip is read out, with its marks
  }
}
