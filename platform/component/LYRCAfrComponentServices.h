#pragma once
#include "LYRAfrPropertyBundle.h"
#include "LYRCAfrInclude.h"
#include "LYRICAfrComponent.h"

class LYRPixelImage : public LYRBaseUnknown {  // views show it wherever a property holds one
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

// Components by name. What was made here by name is owned here, the rest is held weakly; the latest registration of a name
// counts.
struct LYRCAfrComponentServices {
  // "AfrContextBar.AfrContextBarMenu": on among the elements.
  static LYRHandle<LYRICAfrComponent> LYRCAfrGetComponent(const LYRUnicodeString& name);
  static LYRHandle<LYRICAfrComponent> LYRCAfrInstantiateComponent(const LYRUnicodeString& file,
                                                                  const LYRUnicodeString& templateName,
                                                                  const LYRUnicodeString& name);
  static HRESULT LYRCAfrDeleteComponent(const LYRUnicodeString& name);  // S_FALSE: no such component
  static HRESULT RegisterComponent(LYRBaseUnknown* component, const LYRUnicodeString& name);
  static HRESULT LYRCAfrRegisterController(const LYRUnicodeString& name, LYRICAfrComponentController* controller);
  static void CleanComponents();                           // at the main window's end: deletes what it made
  static LYRString LYRCAfrCurrentComponentIdForHeaders();  // the component whose element is starting a header; else ""
  // To its controller.
  static HRESULT SendAction(LYRBaseUnknown* component, const char* eventId, const LYRBaseUnknown_var& value = {});

  // The template's root, or the members of a root group, go to AddChildElement, in the order of the file.
  static HRESULT IncludeElementsByDeclarative(LYRICAfrComponent* into, const LYRUnicodeString& templateName,
                                              const LYRUnicodeString& file);
  // What it stands for goes through into->Append; E_FAIL: neither.
  static HRESULT AppendIfIncludeOrGroup(const LYRBaseUnknown_var& child, LYRISYPCollection* into);
  // The include's content.
  static LYRBaseUnknown_var CreateSYPView(LYRCAfrInclude* include, const LYRUnicodeString& file,
                                          const LYRUnicodeString& templateName);

  static LYRHandle<LYRPixelImage> GetPixelImage(const LYRUnicodeString& file);  // "large/I_TopBarProfile.png"
  static LYRHandle<LYRPixelImage> GetPixelImage(const LYRBinary& bytes);        // empty when the bytes are no image
  static LYRUnicodeString ConvertIconToBase64(const LYRString& icon);           // as PNG; "" when there is no such icon
};
typedef LYRCAfrComponentServices LYRAfrComponentServices;

struct LYRCAfrVariablesServices {  // variables of the templates
  static int Exists(const LYRString& name);
  static void Set(const LYRString& name, const LYRUnicodeString& text);
};

extern LYRListValLYRString MLKWbNames;  // workbenches alive; the main window reports what is left at its end
