/*
 * Renders a viewpoint without a window: it fits a copy of the viewpoint to the picture, draws the
 * scene into an image and encodes that as PNG. An encoding failure answers an empty result.
 */
#include "LYRVizPicture.h"

#include <QBuffer>
#include <QImage>
#include <QPainter>

#include "LYR3DViewpoint.h"
#include "LYRViewerInside.h"

LYRBinary LYRDrawPicture(const LYR3DViewpoint& viewpoint, int width, int height) {
  constexpr int kLargest = 8192;
  if (width < 1 || height < 1 || width > kLargest || height > kLargest) return {};
  LYR3DViewpoint whole(viewpoint);
  LYRVizTree tree(viewpoint);
  whole.ReframeOn(tree.GetPoints(), float(width), float(height));
  // The tree is moved away here, so its points had to be read before.
  LYRVizScene scene(std::move(tree));
  scene.Draw(LYRViewerInside::GetNumbers(whole), width, height, {});

  QImage image(width, height, QImage::Format_ARGB32_Premultiplied);
  // A new QImage has undefined pixels.
  image.fill(Qt::transparent);
  QPainter painter(&image);
  painter.setRenderHint(QPainter::Antialiasing);
  LYRVizArea::PaintScene(painter, scene, nullptr, false);
  painter.end();

  QBuffer png;
  if (!png.open(QIODevice::WriteOnly) || !image.save(&png, "PNG")) return {};
  return LYRBinary(png.data().constData(), size_t(png.size()));
}
