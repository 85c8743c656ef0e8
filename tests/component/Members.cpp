/*
 * Checks that a class's members can be reached by name through the LYRSYP functions: written as
 * text or typed values, read back, and connected between objects. Gauge supplies the members, and
 * its LYR_MEMBERS table ties each name to an accessor, a field, an event or a handler. The tests
 * write by name and compare with what a getter or Read returns. Connections rest on the setters,
 * which pass the property name to LYRSYP::Change so that listeners of that name are called.
 */
#include <gtest/gtest.h>

#include "LYRAfrModelRoot.h"
#include "LYRAfrPathComponent.h"
#include "LYRSYPMembers.h"
#include "PrintTexts.h"

// A class with one member of every kind.
class Gauge : public LYREventSubscriber {
  LYR_CLASS(Gauge)
 public:
  // The order must match the names given to LYRSYP_ENUMFACTORY, because text may hold a number
  // too: "0" has to read back as Celsius.
  enum Scale { Celsius, Kelvin };
  LYR_EVENT(Alarm)

  int GetInt() const { return _int; }
  // The name must be the one in the member table. ModifiedEvent("Int") and connections to "Int"
  // depend on it.
  void SetInt(int value) { LYRSYP::Change(this, _int, value, "Int"); }
  Scale GetScale() const { return _scale; }
  void SetScale(Scale scale) { LYRSYP::Change(this, _scale, scale, "Scale"); }
  bool GetOn() const { return _on; }
  void SetOn(bool on) { LYRSYP::Change(this, _on, on, "On"); }
  LYREventSubscriber* GetNext() const { return _next.Get(); }
  // Assigns directly, without LYRSYP::Change, unlike the setters above.
  void SetNext(LYREventSubscriber* next) { _next = next; }
  void OnAlarm(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ++alarms; }
  void OnModified(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ++changes; }
  int alarms = 0, changes = 0;

 private:
  // The member table takes pointers to private fields such as _float, which needs this friendship.
  friend struct GaugeSYPMembers;
  int _int = 0;
  float _float = 0;
  bool _on = false;
  Scale _scale = Celsius;
  LYRString _text;
  LYRUnicodeString _title;
  LYRAfrPathComponent _path;
  LYRCAfrEnum::ContainerState _state = LYRCAfrEnum::None;
  LYRHandle<LYREventSubscriber> _next;
};
LYR_DEFINE_CLASS(Gauge, LYREventSubscriber)
LYR_DEFINE_EVENT(Gauge, Alarm)
LYRSYP_ENUMFACTORY(Gauge, Scale, "Celsius", "Kelvin")
LYR_MEMBERS(Gauge, LYRBaseUnknown) {
  Creator();
  Property("Int", &Gauge::GetInt, &Gauge::SetInt);
  // Shares the getter of "Int" but has no setter, so Set fails on it while Get returns _int.
  Property("ReadOnly", &Gauge::GetInt);
  Property("Scale", &Gauge::GetScale, &Gauge::SetScale);
  Property("On", &Gauge::GetOn, &Gauge::SetOn);
  Property("Next", &Gauge::GetNext, &Gauge::SetNext);
  Field("Float", &Gauge::_float);
  Field("Text", &Gauge::_text);
  Field("Title", &Gauge::_title);
  Field("Path", &Gauge::_path);
  Field("State", &Gauge::_state);
  Event("Alarm", &Gauge::Alarm);
  Handler("HandleAlarm", &Gauge::OnAlarm);
}

namespace {

// Fetches the boxed value, then uses the property's declared type to turn it into text, so one
// helper serves members of every kind.
LYRUnicodeString Read(LYRBaseUnknown* object, const char* property) {
  LYRBaseUnknown_var value;
  LYRUnicodeString text;
  EXPECT_EQ(LYRSYP::GetValue(object, property, value), S_OK);
  LYRSYPToText(LYRSYP::GetType(object, property), value, text);
  return text;
}

TEST(Members, TextBecomesTheValueOrIsRefused) {
  // Each row writes good, expects reads back, then tries bad; nullptr means there is no text to
  // refuse. The float nearest to 0.1 prints as 0.100000001 with nine digits, and a path gains its
  // closing semicolon. For Scale, "2" lies past the last value, 1, and "kelvin" differs in case.
  const struct {
    const char *property, *type, *good, *reads, *bad;
  } cases[] = {{"Int", "int", "-12", "-12", "12x"},
               {"Float", "float", "0.1", "0.100000001", "0,1"},
               {"On", "bool", "true", "true", "yes"},
               {"Scale", "enum--Gauge::Scale", "Kelvin", "Kelvin", "2"},
               {"Scale", "enum--Gauge::Scale", "0", "Celsius", "kelvin"},
               {"Text", "LYRString", "a b", "a b", nullptr},
               {"Title", "LYRUnicodeString", "Größe", "Größe", nullptr},
               {"Path", "LYRAfrPathComponent", "a.xml;T;;C", "a.xml;T;;C;", "1;2;3;4;5;6"},
               {"State", "bitfield--LYRCAfrEnum::ContainerState", "3", "3", "Active"}};
  // One gauge serves all rows, so the second Scale row starts at Kelvin and "0" really has to
  // change it.
  const auto gauge = LYRNew<Gauge>();
  for (const auto& [property, type, good, reads, bad] : cases) {
    EXPECT_STREQ(LYRSYP::GetType(gauge.Get(), property), type);
    EXPECT_EQ(LYRSYP::SetText(gauge.Get(), property, good).errorCode, 0) << property;
    EXPECT_EQ(Read(gauge.Get(), property), reads);
    if (!bad) continue;
    const LYRSYPFactoryResult refused = LYRSYP::SetText(gauge.Get(), property, bad);
    EXPECT_NE(refused.errorCode, 0) << property;
    EXPECT_FALSE(refused.message.IsEmpty());
    // A refused text must leave the old value: after "12x", Int still reads -12 and not 12.
    EXPECT_EQ(Read(gauge.Get(), property), reads);
  }
  const LYRSYPFactoryResult refused = LYRSYPGauge__ScaleFactory("K");
  EXPECT_EQ(refused.errorCode, 8);
  EXPECT_EQ(refused.message,
            "The enum value 'K' is invalid for enum 'Gauge::Scale'.\nPossible values :\n * 'Celsius'\n * 'Kelvin'\n"
            "Either this value doesn't exist anymore, or you forgot to add it to LYRSYP_ENUMFACTORY(..).");
}

TEST(Members, SettersSeeOnlyTheirType) {
  const auto gauge = LYRNew<Gauge>();
  LYRBaseUnknown* object = gauge.Get();
  EXPECT_EQ(LYRSYP::Set(object, "Int", 5), S_OK);
  // Nothing is converted: a float or a text is no int. An event is not a property either, and a
  // data block does not fit where a LYREventSubscriber is wanted.
  for (const HRESULT rc : {LYRSYP::Set(object, "Int", 5.f), LYRSYP::Set(object, "Int", "5"), LYRSYP::Set(object, "ReadOnly", 6),
                           LYRSYP::Set(object, "Missing", 6), LYRSYP::Set(object, "Alarm", 6), LYRSYP::Set(nullptr, "Int", 6),
                           LYRSYP::Set(object, "Next", LYRNew<LYRSYPDataBlock>())}) {
    EXPECT_EQ(rc, E_FAIL);
  }
  int value = 0;
  EXPECT_EQ(LYRSYP::Get(object, "ReadOnly", value), S_OK);
  // Also shows that none of the refused sixes reached _int.
  EXPECT_EQ(value, 5);
  LYRString text = "kept";
  EXPECT_EQ(LYRSYP::Get(object, "Int", text), E_FAIL);
  // A failed Get leaves the caller's variable as it was.
  EXPECT_EQ(text, "kept");
  EXPECT_EQ(LYRSYP::Set(object, "Next", LYRNew<Gauge>()), S_OK);
  EXPECT_TRUE(gauge->GetNext());

  const LYRISYPIntrospectable_var face = object;  // an interface of every object with members
  EXPECT_EQ(face->SetProperty("Int", LYRBox(7)), S_OK);
  EXPECT_EQ(gauge->GetInt(), 7);
  const auto table = LYRBaseUnknown_var::Adopt(LYRCreateExternalObject("GaugeSYPMetaClassBuilder", "", nullptr));
  EXPECT_STREQ(table->IsA(), "LYRSYPMetaClassBuilder");
}

TEST(Members, ConnectedBothWays) {
  const auto a = LYRNew<Gauge>();
  auto b = LYRNew<Gauge>();
  LYRBaseUnknown::AddCallback(a.Get(), a.Get(), LYRSYP::ModifiedEvent("Int"), &Gauge::OnModified);
  LYRBaseUnknown::AddCallback(b.Get(), b.Get(), LYRSYP::ModifiedEvent("Int"), &Gauge::OnModified);
  a->SetInt(1);
  // With 0 as last argument the target keeps its value: a stays 1 although b holds 0. With 1,
  // below, b takes over a's value at once.
  LYRSYP::Connect(b.Get(), "Int", a.Get(), "Int", 0);
  EXPECT_EQ(a->GetInt(), 1);
  LYRSYP::Connect(a.Get(), "Int", b.Get(), "Int", 1);
  EXPECT_EQ(b->GetInt(), 1);
  a->SetInt(2);
  b->SetInt(3);
  EXPECT_EQ(a->GetInt(), 3);
  // Counts 1, 2 and 3 on a itself. On b they come from the connection, from a's 2 and from its own
  // 3. More would mean that a change echoes between the two.
  EXPECT_EQ(a->changes, 3);
  EXPECT_EQ(b->changes, 3);
  b = nullptr;
  a->SetInt(4);

  const auto c = LYRNew<Gauge>();
  LYRSYP::Connect(a.Get(), "Int", c.Get(), "Int");
  // Disconnect names the target first, the reverse of Connect. c received 4 when it was connected
  // and must not follow to 5.
  LYRSYP::Disconnect(c.Get(), "Int", a.Get(), "Int");
  a->SetInt(5);
  EXPECT_EQ(c->GetInt(), 4);
}

TEST(Members, EventsReachHandlersUntilDisconnected) {
  const auto source = LYRNew<Gauge>(), target = LYRNew<Gauge>();
  const auto block = LYRNew<LYRSYPDataBlock>();
  LYRSYP::Connect(source.Get(), "Alarm", target.Get(), "HandleAlarm");
  LYRSYP::Connect(block.Get(), "Released", target.Get(), "HandleAlarm");
  // The event is given once by its accessor and once by its name; both must reach the same
  // handler.
  source->Announce(Gauge::Alarm());
  block->Announce(LYRSYP::GetEvent(block.Get(), "Released"));
  EXPECT_EQ(target->alarms, 2);
  LYRSYP::Disconnect(target.Get(), "HandleAlarm", source.Get(), "Alarm");
  source->Announce(Gauge::Alarm());
  EXPECT_EQ(target->alarms, 2);
}

TEST(Members, NobodyListensNothingIsMade) {
  std::vector<LYRHandle<LYRAfrListItem>> items(10000);
  for (auto& item : items) {
    item = LYRNew<LYRAfrListItem>();
    item->SetName("a");
    item->SetVisibility(0);
    item->SetTooltip("b");
    item->SetDisplay("c");
    item->SetSelectedFlag(1);
    item->SetRepresentationType("d");
    // Setters must not create a callback manager while nobody subscribes. ASSERT stops at the
    // first item that has one, instead of reporting thousands.
    ASSERT_EQ(item->GetCallbackManager(false), nullptr);
  }
}

}  // namespace
