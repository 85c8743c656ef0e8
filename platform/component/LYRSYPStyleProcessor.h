#pragma once
#include <map>
#include <memory>

#include "LYRBase.h"

struct LYRSYPTemplates;  // what was read from the files

class LYRSYPTemplateData : public LYRBaseUnknown {  // the named elements that one call of Make or Generate has made
 public:
  LYRBaseUnknown* FindFromName(const LYRUnicodeString& name) const;  // the element with that syp:name, or null; no reference

  // For LYRSYPStyleProcessor. The root is held weakly, since it may hold this object.
  void SetRoot(const LYRBaseUnknown_var& root);

 private:
  friend struct LYRSYPGeneration;
  std::map<LYRUnicodeString, LYRBaseUnknown_var> _elements;
  LYRWeak<LYRBaseUnknown> _root;
  LYRUnicodeString _rootName;
};

// Makes objects from template files. Their elements are classes, the attributes properties:
//   <Styles xmlns:syp="urn:lyr:templates"><Template syp:name="Panel"><LYRCAfrWindow Title="Boxes"/></Template></Styles>
// Generate takes a template only if its attribute Target names the model's own class, not a base class. syp:variation tells apart
// templates of one name.
class LYRSYPStyleProcessor : public LYRBaseUnknown {
 public:
  LYRSYPStyleProcessor();
  // Reads the templates of a file. fullPath 1: `file` is its path; 0: it is looked for in the folders "ApplicationFrame", first
  // beside the catalogs, then in the installation. A file is read only once, until ResetResources. When several files have the
  // same template, the file that was added last counts. Adding a file again makes it the last one. E_FAIL: the file is missing,
  // or is not XML.
  HRESULT AddResources(const LYRUnicodeString& file, int fullPath);
  HRESULT AddResources(const LYRUnicodeString& file, const LYRBinary& content);  // for a caller that has read the file
  void ResetResources();                                                         // forgets files and templates
  int IsTemplateSupported(const LYRString& targetClass, const LYRUnicodeString& templateName,
                          const LYRUnicodeString& variation = "");
  // Makes the objects of a template and gives their root to the model, by SetTemplatedView or SetChild (LYRSYPCollections.h).
  // Answers the root, empty on failure. Without a templateName, the model's LYRISYPTemplate says which template it wants.
  LYRBaseUnknown_var Generate(LYRBaseUnknown* model, const LYRUnicodeString& templateName = "");
  // Makes the objects of the template of that name, whatever its target. Answers the root, empty on failure; data has
  // the named elements.
  LYRBaseUnknown_var Make(const LYRUnicodeString& templateName, LYRHandle<LYRSYPTemplateData>& data);
  static LYRUnicodeString GetNamespace();  // XML namespace of template files, for code that writes them

 private:
  LYRBaseUnknown_var Make(const LYRUnicodeString& name, const LYRUnicodeString& variation, const char* target,
                          LYRHandle<LYRSYPTemplateData>& data);

  std::shared_ptr<LYRSYPTemplates> _templates;  // kept by a generation under way, too
};
LYRSYPStyleProcessor* GetCAfrStyleProcessor();  // the one that all share but the profiles, which have their own
