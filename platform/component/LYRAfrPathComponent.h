#pragma once
#include "LYRCAfrEnum.h"
#include "LYRICAfrComponent.h"

class LYRAfrPathComponent {  // where a component comes from
 public:
  // GetCAfrComponent registers a new component under `name`; if that is "", it answers null. controller: name of a class with
  // LYR_CREATOR. Option "NoAutoDeletion": the component outlives its window.
  LYRAfrPathComponent(const LYRUnicodeString& file = "", const LYRUnicodeString& templateName = "", const LYRString& name = "",
                      const LYRString& controller = "", const LYRString& option = "");
  const LYRUnicodeString& GetFile() const { return _file; }
  const LYRUnicodeString& GetTemplateName() const { return _templateName; }
  const LYRString& GetName() const { return _name; }
  const LYRString& GetController() const { return _controller; }
  const LYRString& GetOption() const { return _option; }
  LYRHandle<LYRICAfrComponent> GetCAfrComponent() const;  // the one registered by the name, else a new one; may be null
  bool operator==(const LYRAfrPathComponent& other) const = default;

 private:
  LYRUnicodeString _file, _templateName;
  LYRString _name, _controller, _option;
};
LYR_BOXED(LYRAfrPathComponent)
