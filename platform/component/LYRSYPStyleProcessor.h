#pragma once
#include <map>
#include <memory>

#include "LYRBase.h"

struct LYRSYPTemplates;  // what was read from the files

class LYRSYPTemplateData : public LYRBaseUnknown {  // what Generate made for one template
 public:
  LYRBaseUnknown* FindFromName(const LYRUnicodeString& name) const;  // the element with that syp:name, or null; no reference

  void SetRoot(const LYRBaseUnknown_var& root);  // from now on held weakly: it may hold this object

 private:
  friend struct LYRSYPGeneration;
  std::map<LYRUnicodeString, LYRBaseUnknown_var> _elements;
  LYRWeak<LYRBaseUnknown> _root;
  LYRUnicodeString _rootName;
};

// Makes objects from template files.
class LYRSYPStyleProcessor : public LYRBaseUnknown {
 public:
  LYRSYPStyleProcessor();
  // fullPath 0: looked for in the folders "ApplicationFrame" beside the catalogs and in those of the installation. A file
  // already known costs one lookup; it is read again only after ResetResources. Where files have equal templates, those of the
  // file that was handed over last count.
  HRESULT AddResources(const LYRUnicodeString& file, int fullPath);
  HRESULT AddResources(const LYRUnicodeString& file, const LYRBinary& content);  // of a file that others have read
  void ResetResources();                                                         // forgets files and templates
  int IsTemplateSupported(const LYRString& targetClass, const LYRUnicodeString& templateName,
                          const LYRUnicodeString& variation = "");
  // The root object; empty on failure. Without a name, the model's LYRISYPTemplate tells name and variation. At the end the
  // model receives the root.
  LYRBaseUnknown_var Generate(LYRBaseUnknown* model, const LYRUnicodeString& templateName = "");
  // What the template of that name makes, whatever its target, and its named elements.
  LYRBaseUnknown_var Make(const LYRUnicodeString& templateName, LYRHandle<LYRSYPTemplateData>& data);
  static LYRUnicodeString GetNamespace();  // for who writes such files

 private:
  LYRBaseUnknown_var Make(const LYRUnicodeString& name, const LYRUnicodeString& variation, const char* target,
                          LYRHandle<LYRSYPTemplateData>& data);

  std::shared_ptr<LYRSYPTemplates> _templates;  // kept by a generation under way, too
};
LYRSYPStyleProcessor* GetCAfrStyleProcessor();  // the one that everybody shares; the profiles have their own
