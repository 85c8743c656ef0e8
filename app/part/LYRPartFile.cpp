/*
 * Turns a tree of boxes and its views into JSON text and back. Writing goes down the tree
 * recursively. Reading fills values over their defaults, lets LYRPart make each box and links it
 * directly, outside of undo and without notifications. One flag, ok, runs through the reading of
 * the boxes: once false it stays false, nothing more is taken over, and FromBytes answers null.
 */
#include "LYRPartFile.h"

#include <algorithm>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

#include "LYRFiles.h"
#include "LYRICamera.h"

// FromBytes refuses a higher number and takes a lower or missing one.
static constexpr int kFormat = 1;

LYRPartBoxValues LYRPartFile::GetRootDefaults() {
  LYRPartBoxValues values;
  values.workshop = "BoxWorkshop";
  values.command = "Select";
  return values;
}

// The default command starts by itself, whenever its assembly is entered and no other command runs. So a file, which may come
// from anybody, can only name one that does nothing by itself.
static bool MayBeDefaultCommand(const LYRString& command) {
  return command.IsEmpty() || command == "Select" || command == "SelectHeader";
}

static QJsonArray ToJson(const double (&numbers)[3]) { return {numbers[0], numbers[1], numbers[2]}; }

static QJsonObject ToJson(const LYRPartBoxValues& values, const QJsonArray& boxes) {
  // The colour is padded with zeros because the reader wants exactly seven characters: 0xFF is
  // written as "#0000ff".
  QJsonObject json{{"name", QString::fromUtf8(values.name.ConvertToChar())},
                   {"position", ToJson(values.position)},
                   {"size", ToJson(values.size)},
                   {"colour", QString("#%1").arg(values.colour & 0xFFFFFF, 6, 16, QChar('0'))},
                   {"boxes", boxes}};
  // A plain box gets neither key. The absence of a workshop is what makes it a plain box again
  // when it is read.
  if (!values.workshop.IsEmpty()) {
    json["workshop"] = values.workshop.CastToCharPtr();
    json["command"] = values.command.CastToCharPtr();
  }
  return json;
}

static QJsonObject ToJson(const LYRPartBox& box, const std::array<double, 3>& shift = {}) {
  QJsonArray boxes;
  // The boxes below get no shift: their positions are relative to this box, so they move along
  // with it.
  for (const LYRHandle<LYRPartBox>& below : box.GetBoxes()) boxes.append(ToJson(*below.Get()));
  LYRPartBoxValues values = box.GetValues();
  for (int i = 0; i < 3; ++i) values.position[i] += shift[i];
  return ToJson(values, boxes);
}

// The place in this list is the number in LYRPartView::projection: 1 is written as "parallel" and
// read back as 1. The order must therefore stay, and a projection must be a place in the list.
static constexpr const char* kProjections[] = {"perspective", "parallel", "any"};  // by LYRCameraType

static QJsonObject ToJson(const LYRPartView& view) {
  return {{"name", QString::fromUtf8(view.name.ConvertToChar())},
          {"projection", kProjections[view.projection]},
          {"eye", ToJson(view.eye)},
          {"target", ToJson(view.target)},
          {"up", ToJson(view.up)},
          {"angle", view.angle},
          {"zoom", view.zoom}};
}

static bool IsUsable(const LYRPartView& view) {
  const auto triple = [](const double(&numbers)[3]) { return LYRMathPoint(numbers[0], numbers[1], numbers[2]); };
  return LYRIsUsableView(triple(view.eye), triple(view.target), triple(view.up), view.angle, view.zoom);
}

LYRBinary LYRPartFile::ToBytes(const LYRPartBoxValues& root, const LYRList<LYRHandle<LYRPartBox>>& boxes,
                               const LYRPart::Views& views, int crossings) {
  QJsonArray below;
  for (const LYRHandle<LYRPartBox>& box : boxes) {
    // Each box must still have its father here. The shift replaces that father by the new root:
    // with the father's origin at 5 and the root at 2 it is 3, so a position of 1 is written as 4,
    // and 2 + 4 is again 5 + 1. For boxes directly below the root whose values are passed, it is
    // zero.
    std::array<double, 3> shift = box->GetFather()->GetOrigin();
    for (int i = 0; i < 3; ++i) shift[i] -= root.position[i];
    below.append(ToJson(*box.Get(), shift));
  }
  QJsonObject file{{"format", kFormat}, {"root", ToJson(root, below)}};
  QJsonArray named;
  for (const LYRPartView& view : views)
    if (IsUsable(view)) named.append(ToJson(view));
  if (!named.isEmpty()) file["views"] = named;
  // Zero is left out, as a missing key is read as zero.
  if (crossings) file["crossings"] = crossings;
  const QByteArray text = QJsonDocument(file).toJson();
  return LYRBinary(text.constData(), size_t(text.size()));
}

// Reads values over their defaults; the first one of another kind fails the whole.
struct LYRPartFile::Reader {
  LYRPart& part;
  bool ok = true;

  // The value of that key when it is there and of that kind.
  bool Has(const QJsonObject& json, const char* key, QJsonValue::Type kind, QJsonValue& value) {
    // A missing key is no failure and leaves the default. A key with null is there, but of another
    // kind, so it fails.
    value = json.value(QLatin1String(key));
    if (value.isUndefined()) return false;
    ok = ok && value.type() == kind;
    return ok;
  }
  template <class T>
  void Text(const QJsonObject& json, const char* key, T& text) {
    QJsonValue value;
    if (Has(json, key, QJsonValue::String, value)) text = T(value.toString().toUtf8().constData());
  }
  void Numbers(const QJsonObject& json, const char* key, double (&numbers)[3]) {
    QJsonValue value;
    if (!Has(json, key, QJsonValue::Array, value)) return;
    const QJsonArray array = value.toArray();
    // The size is tested before the elements are looked at. The numbers are taken all three or not
    // at all.
    ok = array.size() == 3 && array[0].isDouble() && array[1].isDouble() && array[2].isDouble();
    for (int i = 0; ok && i < 3; ++i) numbers[i] = array[i].toDouble();
  }
  void Colour(const QJsonObject& json, uint32_t& colour) {
    QJsonValue value;
    if (!Has(json, "colour", QJsonValue::String, value)) return;
    const QString text = value.toString();
    ok = text.size() == 7 && text[0] == '#';
    // toUInt sets ok as well, so "#80zz00" fails though its length is right.
    if (ok) colour = text.mid(1).toUInt(&ok, 16);
  }

  void Number(const QJsonObject& json, const char* key, double& number) {
    QJsonValue value;
    if (Has(json, key, QJsonValue::Double, value)) number = value.toDouble();
  }

  LYRPartView View(const QJsonObject& json) {
    LYRPartView view;
    LYRString projection = kProjections[0];
    Text(json, "name", view.name);
    Text(json, "projection", projection);
    Numbers(json, "eye", view.eye);
    Numbers(json, "target", view.target);
    Numbers(json, "up", view.up);
    Number(json, "angle", view.angle);
    Number(json, "zoom", view.zoom);
    const auto known = std::ranges::find_if(kProjections, [&](const char* word) { return projection == word; });
    // An unknown word gives 3, one past the last name. Such a view never gets out, because ok
    // becomes false in the next line.
    view.projection = int(known - kProjections);
    ok = ok && known != std::end(kProjections) && IsUsable(view);
    return view;
  }
  // A view that cannot be used is left out: the boxes can be read all the same.
  void Views(const QJsonObject& file, LYRPart::Views& views) const {
    for (const QJsonValue each : file.value("views").toArray()) {
      // Each view gets a reader of its own, so that its failure does not touch the ok of the
      // boxes.
      Reader reader{part};
      const LYRPartView view = reader.View(each.toObject());
      // Something that is no object is read like an empty one and would give a view made of
      // defaults, hence the test.
      if (each.isObject() && reader.ok) views.push_back(view);
    }
  }

  LYRHandle<LYRPartBox> Box(const QJsonObject& json, const LYRPartBoxValues& defaults) {
    LYRPartBoxValues values = defaults;
    Text(json, "name", values.name);
    Numbers(json, "position", values.position);
    Numbers(json, "size", values.size);
    Colour(json, values.colour);
    Text(json, "workshop", values.workshop);
    Text(json, "command", values.command);
    ok = ok && (values.workshop.IsEmpty() || LYRIsPlainName(values.workshop));  // files are looked for under this name
    if (!MayBeDefaultCommand(values.command)) values.command = GetRootDefaults().command;
    // Must come before Make, which chooses the class by the workshop. For boxes below the root the
    // default is empty too, and they stay plain.
    if (values.workshop.IsEmpty()) values.workshop = defaults.workshop;  // the root is always an assembly
    const LYRHandle<LYRPartBox> box = part.Make(values);
    QJsonValue boxes;
    if (!Has(json, "boxes", QJsonValue::Array, boxes)) return box;
    for (const QJsonValue below : boxes.toArray()) {
      // After a failure, here or deeper down, the loop stops. What has been built so far is
      // dropped by FromBytes.
      ok = ok && below.isObject();
      if (!ok) break;
      // The depth of this recursion is bounded, since the JSON parser refuses text nested too
      // deeply.
      const LYRHandle<LYRPartBox> child = Box(below.toObject(), LYRPartBoxValues());
      // Linked by hand, in both directions as Insert does it. Nothing is announced, because this
      // tree does not belong to the part yet.
      child->_father = box.Get();
      box->_boxes.Append(child);
    }
    return box;
  }
};

LYRHandle<LYRPartBox> LYRPartFile::FromBytes(LYRPart& part, const LYRBinary& bytes, LYRPart::Views* viewsOrNull,
                                             int* crossingsOrNull) {
  const QJsonDocument file = QJsonDocument::fromJson(QByteArray(bytes.GetData(), qsizetype(bytes.GetSize())));
  Reader reader{part};
  // These stand in for missing keys: the text "{}" gives a root with its defaults and no boxes.
  QJsonValue format = kFormat, root = QJsonObject();
  // Text that is not JSON gives an empty document and ends here. A format of another kind only
  // clears ok and fails at the end.
  if (!file.isObject() || (reader.Has(file.object(), "format", QJsonValue::Double, format) && format.toDouble() > kFormat))
    return {};
  reader.Has(file.object(), "root", QJsonValue::Object, root);
  const LYRHandle<LYRPartBox> read = reader.Box(root.toObject(), GetRootDefaults());
  // The list may get views even when the boxes fail, so it counts only together with a root that
  // is not null.
  if (viewsOrNull) reader.Views(file.object(), *viewsOrNull);
  if (crossingsOrNull) *crossingsOrNull = file["crossings"].toInt();
  return reader.ok ? read : nullptr;
}
