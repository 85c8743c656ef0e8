/*
 * Looks up records of user commands by ID and carries them to and from an archive. Marshal and
 * Unmarshal must treat the same fields in the same order, because the fields are written without
 * names. Each record also writes a reference to its successor, which is how a chain is stored.
 */
#include "LYRHeaderAttributes.h"

#include "LYRMarshalling.h"

LYR_DEFINE_CLASS(LYRHeaderAttributes, LYRBaseUnknown)

static LYRTrace trace("CUSTOFRAME");

LYRHeaderAttributes* LYRHeaderAttributes::Find(const LYRString& id) {
  LYRHeaderAttributes* record = this;
  while (record && record->_id != id) record = record->GetNext();
  return record;
}

class LYRMarshallableHeaderAttributes : public LYRMarshallableCorba {
  LYR_CLASS(LYRMarshallableHeaderAttributes)
 public:
  int Marshal(LYRArchive& out, LYRBaseUnknown* object) override {
    const auto& record = *static_cast<LYRHeaderAttributes*>(object);
    if (!out.Begin(LYRHeaderAttributes::ClassName(), object)) return 0;
    trace.Print("Marshal HeaderAttributes  %s\n", record.GetID().CastToCharPtr());
    for (const LYRString& text : {record.GetID(), record.GetLoadName(), record.GetClassNameW(), record.GetArgument()})
      out.Write(text);
    // The icon, accelerator and alias are not written, so a record that is read back has none.
    out.Write(record.GetCategory2());
    out.Write(record.GetTitle());
    if (!out.WriteReference(record.GetNext())) return 0;
    // The source stays the last field. Records that end before it can still be read, and then
    // their source remains empty.
    out.Write(record.GetSource());
    out.End();
    return 0;
  }
  LYRBaseUnknown* Unmarshal(LYRArchive& in, LYRBaseUnknown* fill) override {
    // An object that the archive already knows is returned as it is, with no fields read again.
    if (LYRBaseUnknown* known = in.BeginRead(fill)) return known;
    auto* record = fill ? static_cast<LYRHeaderAttributes*>(fill) : new LYRHeaderAttributes;
    LYRString id, loadName, className, argument;
    for (LYRString* text : {&id, &loadName, &className, &argument}) in.Read(*text);
    trace.Print("Unmarshal HeaderAttributes  %s\n", id.CastToCharPtr());
    LYRUnicodeString category, title;
    in.Read(category);
    in.Read(title);
    *record = LYRHeaderAttributes(id, loadName, className, argument, category, title);
    LYRBaseUnknown_var next;
    in.ReadReference(LYRHeaderAttributes::ClassName(), next);
    // If B already leads to A, A does not take B as its next one. Otherwise Find would never end
    // for an ID that is absent. Detach hands over the reference that SetNext adopts.
    if (!LeadsTo(static_cast<LYRHeaderAttributes*>(next.Get()), record))
      record->SetNext(static_cast<LYRHeaderAttributes*>(next.Detach()));
    LYRString source;
    if (in.Read(source)) record->SetSource(source);
    in.EndRead();
    return record;
  }

 private:
  static bool LeadsTo(LYRHeaderAttributes* chain, const LYRHeaderAttributes* record) {  // true: damaged data, a chain without end
    while (chain && chain != record) chain = chain->GetNext();
    return chain;
  }
};
LYR_DEFINE_EXTENSION(LYRMarshallableHeaderAttributes, LYRMarshallableCorba, "LYRHeaderAttributes")
LYR_ADAPTER(LYRMarshallableCorba, LYRMarshallableHeaderAttributes)
