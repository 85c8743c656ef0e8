/*
 * Reads XML template files into an index and turns a template into a tree of live objects.
 * AddResources goes through LYRSYPTemplates::Add to Read or Parse, which store the parsed document
 * and file its templates by name. Generate and Make pick a template with Find and let
 * LYRSYPGeneration walk its nodes, creating an object for an element, setting properties from
 * attributes and attaching children; named elements are collected in an LYRSYPTemplateData on the
 * way. A file has to be added before its templates can be made. The index is one shared
 * LYRSYPTemplates, which ResetResources replaces as a whole.
 */
#include "LYRSYPStyleProcessor.h"

#include <algorithm>
#include <cstdio>
#include <cstring>
#include <deque>
#include <pugixml.hpp>
#include <string>
#include <unordered_map>
#include <vector>

#include "LYRAfrModelBase.h"
#include "LYRChecks.h"
#include "LYRComponentState.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRScopedValue.h"
#include "LYRSYPCollections.h"
#include "LYRSYPMembers.h"

static constexpr char kNamespace[] = "urn:lyr:templates";
// Bound on the nesting of elements in one generation. The root is made at depth 1, so 256 levels
// are made; an element on level 257 is reported and left out, which keeps the recursion of Make
// finite.
static constexpr int kDeepest = 256;

struct LYRSYPTemplates {
  struct File {
    // What a repeated Add answers. It stays S_FALSE after a good read, so a caller can tell a
    // known file from the S_OK of the first read. A failure overwrites it and is answered again
    // without another try.
    HRESULT result = S_FALSE;  // failed: it is missing or no XML
    int turn = 0;              // when it was handed over last
  };
  struct Template {
    // Points into the map `files`, whose elements keep their address when it grows. As the turn is
    // read through this pointer, adding a file again lifts all its templates at once.
    const File* file;
    LYRString target;
    LYRUnicodeString variation;
    std::string prefix;
    // A handle into one of `documents`, valid only as long as that document lives.
    pugi::xml_node root;
    mutable bool isActive = false;  // objects are being made of it
  };
  std::unordered_map<LYRUnicodeString, File> files;
  int turn = 0;
  std::deque<pugi::xml_document> documents;
  // Deques, so that a template stays in its place when a file is read while objects are being made of it.
  std::unordered_map<LYRUnicodeString, std::deque<Template>> byName;

  // The template that counts; null: there is none. target null: that of any class.
  const Template* Find(const LYRUnicodeString& name, const LYRUnicodeString& variation, const char* target) const;
  HRESULT Read(const File& file, const LYRUnicodeString& path);
  HRESULT Parse(const File& file, const LYRUnicodeString& path, const LYRBinary& content);
  template <class Reader>
  HRESULT Add(const LYRUnicodeString& name, Reader read);
};

namespace {

// What cannot be made of a file is left out. Its author is told, the user sees the rest.
void Report(const LYRUnicodeString& where, const LYRUnicodeString& what) {
  std::fprintf(stderr, "%s: %s\n", where.ConvertToChar(), what.ConvertToChar());
}

// The rest of the attribute's name after the prefix of our namespace: "name" of "syp:name". "": another attribute.
const char* Own(const char* attribute, const std::string& prefix) {
  return !strncmp(attribute, prefix.c_str(), prefix.size()) ? attribute + prefix.size() : "";
}

// A file may choose its own prefix: xmlns:t="urn:lyr:templates" on the root element gives "t:".
// Without such a declaration "syp:" is taken.
std::string GetPrefix(const pugi::xml_node& root) {
  for (const pugi::xml_attribute& attribute : root.attributes()) {
    if (!strncmp(attribute.name(), "xmlns:", 6) && !strcmp(attribute.value(), kNamespace))
      return std::string(attribute.name() + 6) + ":";
  }
  return "syp:";
}

// Letter case does not count in the names of folders and files.
LYRUnicodeString FindBelow(const LYRUnicodeString& folder, const LYRUnicodeString& file) {
  LYRUnicodeString path = folder;
  for (const LYRUnicodeString& part : LYRGetMembers(file, "/\\")) {
    // A ".." ends the search without a result, so the walk goes down from the folder and not up.
    if (part == "..") return "";
    LYRUnicodeString next = LYRMakePath(path, part);
    // The directory is listed only when the name is not there as written, so an exact match wins
    // and costs no listing.
    if (LYRFileAccess(next) != 0) {
      LYRListValLYRString names;
      LYRListDirectory(path, names);
      next = "";
      for (const LYRString& name : names) {
        if (part.Compare(name) != 0) next = LYRMakePath(path, name);
      }
      if (next.IsEmpty()) return "";
    }
    path = next;
  }
  return path;
}

// Builds the list of folders in order of preference, then takes the first one in which FindBelow
// finds the file. A catalog folder "/a/msgcatalog" becomes "/a/ApplicationFrame". An empty answer
// makes Read return E_FAIL.
LYRUnicodeString FindFile(const LYRUnicodeString& file) {
  LYRListValLYRUnicodeString folders;
  for (LYRUnicodeString folder : LYRGetMembers(LYRGetEnv("LYRMsgCatalogPath"), ";")) {
    folder.ReplaceSubString("msgcatalog", "ApplicationFrame");
    folders.Append(folder);
  }
  for (const LYRUnicodeString& folder : LYRGetMembers(LYRGetEnv("LYRInstallPath"), ";")) {
    folders.Append(LYRMakePath(folder, "resources/ApplicationFrame"));
  }
  for (const LYRUnicodeString& folder : folders) {
    const LYRUnicodeString path = FindBelow(folder, file);
    if (!path.IsEmpty()) return path;
  }
  return "";
}

}  // namespace

const LYRSYPTemplates::Template* LYRSYPTemplates::Find(const LYRUnicodeString& name, const LYRUnicodeString& variation,
                                                       const char* target) const {
  const auto found = byName.find(name);
  if (found == byName.end()) return nullptr;
  const Template* newest = nullptr;
  for (const Template& known : found->second) {
    // The variation has to match even when it is empty: a template with a variation does not stand
    // in for one without, nor the reverse.
    if (known.variation != variation || (target && known.target != target)) continue;
    // If A is added, then B, then A again, A has turn 3 and B has turn 2, so A counts. Within one
    // file the turns are equal, and the strict comparison keeps the template that stands first.
    if (!newest || newest->file->turn < known.file->turn) newest = &known;
  }
  return newest;
}

HRESULT LYRSYPTemplates::Read(const File& file, const LYRUnicodeString& path) {
  LYRBinary content;
  return path.IsEmpty() || FAILED(LYRReadFile(path, content)) ? E_FAIL : Parse(file, path, content);
}

HRESULT LYRSYPTemplates::Parse(const File& file, const LYRUnicodeString& path, const LYRBinary& content) {
  // The document gets its final place before it is parsed, because templates keep nodes that point
  // into it. A deque does not move it when later files are added.
  pugi::xml_document& document = documents.emplace_back();
  const pugi::xml_parse_result read = document.load_buffer(content.GetData(), content.GetSize());
  if (!read) {
    const auto line = 1 + std::count(content.GetData(), content.GetData() + read.offset, '\n');
    Report(path, LYRUnicodeString(read.description()) + ", line " + LYRUnicodeString::BuildFromNum(int(line)));
    return E_FAIL;
  }
  const pugi::xml_node styles = document.document_element();
  const std::string prefix = GetPrefix(styles);
  for (const pugi::xml_node& node : styles.children("Template")) {
    const LYRUnicodeString name = node.attribute((prefix + "name").c_str()).value();
    const LYRUnicodeString variation = node.attribute((prefix + "variation").c_str()).value();
    // Target is written without the prefix, unlike name and variation. For an absent attribute
    // pugixml gives an empty string, so a template without Target matches no named class, but a
    // search with a null target still finds it.
    const char* target = node.attribute("Target").value();
    // The first child element becomes the root; comments before it are skipped and further
    // elements ignored. A template without any element is not registered.
    const pugi::xml_node root = node.find_child([](const pugi::xml_node& child) { return child.type() == pugi::node_element; });
    if (root) byName[name].push_back({&file, target, variation, prefix, root});
  }
  return S_OK;
}

// Calls `read` only for a name that is not yet known. A known name merely gets a new turn, which
// makes it the latest in the order that Find uses.
template <class Reader>
HRESULT LYRSYPTemplates::Add(const LYRUnicodeString& name, Reader read) {
  const auto [known, isNew] = files.try_emplace(name);
  known->second.turn = ++turn;
  if (!isNew) return known->second.result;
  const HRESULT rc = read(known->second);
  if (FAILED(rc)) known->second.result = rc;
  return rc;
}

// Makes the objects of one template.
struct LYRSYPGeneration {
  const LYRUnicodeString name;
  const std::string prefix;
  LYRHandle<LYRSYPTemplateData> data = LYRNew<LYRSYPTemplateData>();
  int depth = 0;

  // Works depth first: an object gets its attributes, then its children, each of them complete
  // before it is attached. If an element cannot be made, its whole subtree is left out, while its
  // siblings are still made.
  LYRBaseUnknown_var Make(const pugi::xml_node& node) {
    const LYRScopedValue deeper(depth, depth + 1);
    const LYRBaseUnknown_var object = depth > kDeepest ? nullptr : LYRSYP::Create(node.name());
    if (!object) {
      Report(name, LYRUnicodeString("<") + node.name() + "> cannot be made");
      return nullptr;
    }
    for (const pugi::xml_attribute& attribute : node.attributes()) SetAttribute(object, attribute);
    AddChildren(object, node);
    return object;
  }

  void SetAttribute(const LYRBaseUnknown_var& object, const pugi::xml_attribute& attribute) {
    LYRUnicodeString text = attribute.value();
    const char* own = Own(attribute.name(), prefix);
    if (!strcmp(own, "name")) {
      // emplace keeps the first element of a name. Since attributes are set before children are
      // made, an outer element wins over an inner one of the same name.
      data->_elements.emplace(text, object);
    } else if (!*own) {
      // Other attributes with the prefix are passed over silently. Variables are replaced before
      // SetText converts the text, so they can supply numbers and flags as well. A value that is
      // refused is reported, and the object is kept.
      LYRComponentState::Get().ReplaceVariable(text);
      const LYRSYPFactoryResult result = LYRSYP::SetText(object.Get(), attribute.name(), text);
      if (result.errorCode) Report(name, LYRUnicodeString("<") + object->IsA() + " " + attribute.name() + ">: " + result.message);
    }
  }

  void AddChildren(const LYRBaseUnknown_var& object, const pugi::xml_node& node) {
    const LYRSYPMetaClassBuilder* table = LYRSYPMetaClassBuilder::Find(object->GetMetaObject());
    const LYRSYPMetaClassBuilder::Content content = table->GetContent();
    LYRListValLYRBaseUnknown_var children;
    for (const pugi::xml_node& child : node.children()) {
      if (child.type() != pugi::node_element) continue;
      // A class with content None takes no children: its child elements are not even made, and
      // nothing is reported.
      const LYRBaseUnknown_var made = content == LYRSYPMetaClassBuilder::None ? nullptr : Make(child);
      if (made) children.Append(made);
    }
    if (children.Size() == 0) return;
    // A collection gets all children in one call, a presenter gets a SetChild for each in document
    // order. If the object lacks the interface, the children are dropped.
    if (content == LYRSYPMetaClassBuilder::ItemsContent) {
      if (const LYRISYPCollection_var items = object) items->AppendList(children);
    } else if (const LYRISYPPresenter_var presenter = object) {
      for (const LYRBaseUnknown_var& child : children) presenter->SetChild(child);
    }
  }
};

void LYRSYPTemplateData::SetRoot(const LYRBaseUnknown_var& root) {
  _root = root.Get();
  for (auto element = _elements.begin(); element != _elements.end(); ++element) {
    if (element->second != root) continue;
    _rootName = element->first;
    // Left in the map, a named root would be held strongly by this object, which the root may hold
    // in turn, and neither would be freed. The name lives on in _rootName. The loop has to end
    // here, as erase invalidates the iterator.
    _elements.erase(element);
    return;
  }
}

LYRBaseUnknown* LYRSYPTemplateData::FindFromName(const LYRUnicodeString& name) const {
  // _rootName is empty when the root has no name. Without the second test an empty name would then
  // answer the root.
  if (name == _rootName && !name.IsEmpty()) return _root.Get();
  const auto found = _elements.find(name);
  return found == _elements.end() ? nullptr : found->second.Get();
}

LYRSYPStyleProcessor* GetCAfrStyleProcessor() { return LYRComponentState::Get().styleProcessor.Get(); }

LYRSYPStyleProcessor::LYRSYPStyleProcessor() : _templates(std::make_shared<LYRSYPTemplates>()) {}
LYRUnicodeString LYRSYPStyleProcessor::GetNamespace() { return kNamespace; }
// Puts a new, empty index in place and leaves the old one untouched, since a Make under way may
// still be using it.
void LYRSYPStyleProcessor::ResetResources() { _templates = std::make_shared<LYRSYPTemplates>(); }

HRESULT LYRSYPStyleProcessor::AddResources(const LYRUnicodeString& file, int fullPath) {
  // The key is the name as given, not the path that was found, and fullPath is no part of it: a
  // known name is not looked up again with the other setting.
  return _templates->Add(file, [&](const auto& known) { return _templates->Read(known, fullPath ? file : FindFile(file)); });
}

HRESULT LYRSYPStyleProcessor::AddResources(const LYRUnicodeString& file, const LYRBinary& content) {
  // Shares its names with the overload above. For a known name the content is not looked at.
  return _templates->Add(file, [&](const auto& known) { return _templates->Parse(known, file, content); });
}

int LYRSYPStyleProcessor::IsTemplateSupported(const LYRString& targetClass, const LYRUnicodeString& templateName,
                                              const LYRUnicodeString& variation) {
  return _templates->Find(templateName, variation, targetClass.CastToCharPtr()) != nullptr;
}

LYRBaseUnknown_var LYRSYPStyleProcessor::Make(const LYRUnicodeString& name, const LYRUnicodeString& variation, const char* target,
                                              LYRHandle<LYRSYPTemplateData>& data) {
  // Keeps `found` and its document alive if ResetResources is called while the objects are being
  // made.
  const std::shared_ptr<LYRSYPTemplates> templates = _templates;
  const LYRSYPTemplates::Template* found = templates->Find(name, variation, target);
  if (!found || found->isActive) return nullptr;  // a template that includes itself would never end
  // Goes back to false on every return. It is declared after `templates` and so is destroyed
  // first, while the template still exists.
  const LYRScopedValue active(found->isActive, true);
  LYRSYPGeneration generation{name, found->prefix};
  const LYRBaseUnknown_var root = generation.Make(found->root);
  if (!root) return nullptr;
  // Assigned only after success, so on failure the caller's handle stays as it was.
  data = generation.data;
  data->SetRoot(root);
  if (auto* element = LYRSysDynamicCast<LYRAfrModelBase>(root.Get())) element->GetModelData()->SetTemplateData(data.Get());
  return root;
}

LYRBaseUnknown_var LYRSYPStyleProcessor::Make(const LYRUnicodeString& templateName, LYRHandle<LYRSYPTemplateData>& data) {
  return Make(templateName, "", nullptr, data);
}

LYRBaseUnknown_var LYRSYPStyleProcessor::Generate(LYRBaseUnknown* model, const LYRUnicodeString& templateName) {
  if (!LYR_CHECK(model)) return nullptr;
  const LYRISYPTemplate_var wish = model;
  // A name from the caller overrides the model's wish as a whole: the variation is then empty, and
  // the model's own is not asked for. In both cases the target is the class of the model.
  const bool named = !templateName.IsEmpty();
  if (!named && !wish) return nullptr;
  LYRHandle<LYRSYPTemplateData> data;
  const LYRBaseUnknown_var root =
      Make(named ? templateName : wish->GetTemplateName(), named ? "" : wish->GetVariationName(), model->IsA(), data);
  if (!root) return nullptr;
  if (wish) {
    // Used even when the caller chose the name. A model with neither interface is given nothing;
    // the root is just returned.
    wish->SetTemplatedView(root, data.Get());
  } else if (const LYRISYPPresenter_var presenter = model) {
    presenter->SetChild(root);
  }
  return root;
}
