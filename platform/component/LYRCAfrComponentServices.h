#pragma once
#include "LYRAfrPropertyBundle.h"
#include "LYRCAfrInclude.h"
#include "LYRICAfrComponent.h"

class LYRPixelImage : public LYRBaseUnknown {  // an image as the value of a property, for views to show
  LYR_CLASS(LYRPixelImage)
 public:
  struct Pixels;
  explicit LYRPixelImage(std::shared_ptr<const Pixels> pixels);
  int GetWidth() const;
  int GetHeight() const;
  const Pixels& GetPixels() const { return *_pixels; }

 private:
  std::shared_ptr<const Pixels> _pixels;
};

// Components by name. Those of LYRCAfrInstantiateComponent are owned here, those of RegisterComponent are held weakly. When a
// name is given to another component, the former one loses its view and its controller.
struct LYRCAfrComponentServices {
  // "AfrContextBar.AfrContextBarMenu" is the element AfrContextBarMenu of the component AfrContextBar. Null: none, or a plain
  // element such as a row.
  static LYRHandle<LYRICAfrComponent> LYRCAfrGetComponent(const LYRUnicodeString& name);
  // Makes the component of a template, and registers it as `name`. It shows after SetViewParent or DisplayView. file: in
  // resources/ApplicationFrame. Null: it cannot be made.
  static LYRHandle<LYRICAfrComponent> LYRCAfrInstantiateComponent(const LYRUnicodeString& file,
                                                                  const LYRUnicodeString& templateName,
                                                                  const LYRUnicodeString& name);
  static HRESULT LYRCAfrDeleteComponent(const LYRUnicodeString& name);  // S_FALSE: no such component
  static HRESULT RegisterComponent(LYRBaseUnknown* component, const LYRUnicodeString& name);
  // E_FAIL: no such component yet
  static HRESULT LYRCAfrRegisterController(const LYRUnicodeString& name, LYRICAfrComponentController* controller);
  static void CleanComponents();  // at the main window's end: deletes the components that are owned here
  // Call it in the constructor of a command that a chosen element starts, or in a controller that is told the element's EventId.
  // It answers the name of the component that holds the element. For an entry of an opened menu, which is a copy, it answers "".
  static LYRString LYRCAfrCurrentComponentIdForHeaders();
  // Sends an event to the controller of the component, or of its nearest ancestor that has one, and answers what the
  // controller does. E_FAIL also when there is none.
  static HRESULT SendAction(LYRBaseUnknown* component, const char* eventId, const LYRBaseUnknown_var& value = {});

  // Adds what the template makes to `into`: its root element, or the elements of a group in the order of the file.
  static HRESULT IncludeElementsByDeclarative(LYRICAfrComponent* into, const LYRUnicodeString& templateName,
                                              const LYRUnicodeString& file);
  // Appends to `into` what an include or a group stands for. E_FAIL: the child is neither; the caller appends it himself.
  static HRESULT AppendIfIncludeOrGroup(const LYRBaseUnknown_var& child, LYRISYPCollection* into);
  // Gives the include this file and template, and answers its content.
  static LYRBaseUnknown_var CreateSYPView(LYRCAfrInclude* include, const LYRUnicodeString& file,
                                          const LYRUnicodeString& templateName);

  // file: the name of a picture that stands beside the .rsc files, or of an icon. Null: there is neither.
  static LYRHandle<LYRPixelImage> GetPixelImage(const LYRUnicodeString& file);
  static LYRHandle<LYRPixelImage> GetPixelImage(const LYRBinary& bytes);  // null when the bytes are no image
  static LYRUnicodeString ConvertIconToBase64(const LYRString& icon);     // as PNG; "" when there is no such icon
};
typedef LYRCAfrComponentServices LYRAfrComponentServices;

struct LYRCAfrVariablesServices {  // after Set("$Web", "0"), templates read Visibility="$Web" as Visibility="0"
  static int Exists(const LYRString& name);
  static void Set(const LYRString& name, const LYRUnicodeString& text);
};

extern LYRListValLYRString MLKWbNames;  // workbenches alive; the program reports what is left at its end
