/*
 * Keeps a frame centred in a parent that has no layout for it. The constructor sets up margins and
 * background, then leaves the geometry to a Placer, which watches card and parent and is owned by
 * the card. The card must have a parent widget by then.
 */
#include "LYRDlgCard.h"

#include <algorithm>
#include <QEvent>

#include "LYRDlgFaceQt.h"
#include "LYRDlgGridQt.h"
#include "LYRDlgStyleQt.h"

LYR_DEFINE_CLASS(LYRDlgCard, LYRDlgFrame)

namespace {

class Placer : public QObject {
 public:
  Placer(QWidget* card, int width) : QObject(card), _card(card), _width(width) {
    card->installEventFilter(this);
    card->parentWidget()->installEventFilter(this);
  }
  bool eventFilter(QObject* object, QEvent* event) override {
    const QEvent::Type type = event->type();
    // Place resizes the card, but a Resize of the card itself is ignored, so it does not call
    // itself again.
    if (object == _card ? type == QEvent::LayoutRequest || type == QEvent::Show : type == QEvent::Resize) Place();
    return false;
  }

 private:
  void Place() {
    constexpr int kAround = 24;
    const QSize room = _card->parentWidget()->size();
    // In a parent of 1000 x 800, a card of width 400 gets left 300, top 100 and at most 676 in
    // height. In one 300 wide it shrinks to 252.
    const int width = std::min(_width, room.width() - 2 * kAround), top = std::max(kAround, room.height() / 8);
    const int height = std::min(_card->sizeHint().height(), room.height() - top - kAround);
    _card->setGeometry((room.width() - width) / 2, top, width, height);
  }

  QWidget* const _card;
  const int _width;
};

}  // namespace

LYRDlgCard::LYRDlgCard(LYRDialog* parent, const LYRString& name, int width) : LYRDlgFrame(parent, name) {
  constexpr int kMargin = 16;
  LYRDlgGrid::Of(LYRDlgFaceOf<LYRDlgFace>(this))->setContentsMargins(kMargin, kMargin, kMargin, kMargin);
  QWidget* card = LYRDlgWidget(this);
  LYRDlgFillBackground(card);
  new Placer(card, width);
}
