#pragma once
#include "LYRBoxedValue.h"
#include "LYRICAfrComponent.h"

// Value types of the members.
struct LYRCAfrEnum {
  enum ContainerState : uint64_t { None = 0, Active = 1, Pinned = 2 };  // a bit set, with | & ~
};
constexpr LYRCAfrEnum::ContainerState operator|(LYRCAfrEnum::ContainerState a, LYRCAfrEnum::ContainerState b) {
  return LYRCAfrEnum::ContainerState(uint64_t(a) | uint64_t(b));
}
constexpr LYRCAfrEnum::ContainerState operator&(LYRCAfrEnum::ContainerState a, LYRCAfrEnum::ContainerState b) {
  return LYRCAfrEnum::ContainerState(uint64_t(a) & uint64_t(b));
}
constexpr LYRCAfrEnum::ContainerState operator~(LYRCAfrEnum::ContainerState a) {
  return LYRCAfrEnum::ContainerState(~uint64_t(a));
}
LYR_BOXED(LYRCAfrEnum::ContainerState)

struct LYRAfrPoint {  // a place on the screen
  float x = 0, y = 0;
  bool operator==(const LYRAfrPoint& other) const = default;
};
LYR_BOXED(LYRAfrPoint)

class LYRAfrPathComponent {  // where a component comes from
 public:
  // Option "NoAutoDeletion": stays when its window is closed.
  LYRAfrPathComponent(const LYRUnicodeString& file = "", const LYRUnicodeString& templateName = "", const LYRString& name = "",
                      const LYRString& controller = "", const LYRString& option = "");
  const LYRUnicodeString& GetFile() const { return _file; }
  const LYRUnicodeString& GetTemplateName() const { return _templateName; }
  const LYRString& GetName() const { return _name; }
  const LYRString& GetController() const { return _controller; }
  const LYRString& GetOption() const { return _option; }
  LYRHandle<LYRICAfrComponent> GetCAfrComponent() const;  // the registered one of that name, else made now, with its controller
  bool operator==(const LYRAfrPathComponent& other) const = default;

 private:
  LYRUnicodeString _file, _templateName;
  LYRString _name, _controller, _option;
};
LYR_BOXED(LYRAfrPathComponent)
