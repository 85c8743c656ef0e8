#include "CClassFactory.h"

#include "Dravo.h"
#include "LYROleDocument.h"

LYR_DEFINE_CLASS(CClassFactory, LYRBaseUnknown)
LYR_ADAPTER(IUnknown, CClassFactory)
LYR_ADAPTER(IClassFactory, CClassFactory)

namespace {

LYRTrace trace("OLEFRM");

// Documents that were saved with these identifiers must find the program for ever: no row changes.
constexpr struct {
  const char* documentType;
  CLSID id;
} kTypes[] = {
    {"model", {{0x23, 0xF3, 0x4D, 0xE1, 0xB6, 0xB7, 0x40, 0x43, 0x87, 0x76, 0x3B, 0x8B, 0xF0, 0x9E, 0xF7, 0x7E}}},
    {"LYRPart", {{0xF8, 0xC3, 0x93, 0x50, 0xBF, 0x39, 0x4C, 0x5A, 0x8F, 0x09, 0xAF, 0xC0, 0x5D, 0x18, 0x8C, 0x1D}}},
    {"LYRDrawing", {{0xFF, 0xF4, 0x50, 0x8A, 0x36, 0xC9, 0x4C, 0xCB, 0xA1, 0xD0, 0xE4, 0x01, 0x92, 0x0C, 0xCC, 0xB1}}},
    {"LYRProduct", {{0x95, 0x6F, 0xCA, 0xCA, 0x60, 0x89, 0x4B, 0x1E, 0xAF, 0x4C, 0x91, 0x69, 0x76, 0x48, 0xD1, 0x99}}},
    {"VORNA", {{0xB3, 0x1B, 0x62, 0x33, 0x36, 0x02, 0x44, 0xE3, 0x85, 0xEF, 0x4C, 0x12, 0xE5, 0x8A, 0x35, 0x3F}}},
    {"LYRAnalysis", {{0xC4, 0xFB, 0x1A, 0x9D, 0xE2, 0xDE, 0x4E, 0x51, 0xAD, 0x07, 0x41, 0xAF, 0xD4, 0x0C, 0xB6, 0xAE}}},
    {"bsk", {{0xAD, 0xEB, 0x8A, 0x8E, 0xEF, 0xDB, 0x42, 0x0C, 0xAC, 0x02, 0xE5, 0xFA, 0x8B, 0x48, 0x8C, 0x25}}},
    {"vmx", {{0x96, 0xBA, 0x56, 0x30, 0x43, 0xE7, 0x4A, 0xC1, 0xB1, 0x1F, 0x2B, 0xEE, 0xB6, 0xE7, 0xF7, 0xBC}}},
};

unsigned cookies[std::size(kTypes)];  // 0: not declared
int serverLocks = 0;

}  // namespace

int CClassFactory::DeclareAllTheOLEClassFactories(Dravo* application) {
  if (!LYROleDocument::ShouldRegister() || cookies[0]) return 1;
  for (size_t i = 0; i < std::size(kTypes); ++i)
    cookies[i] = LYREmbedding::RegisterClass(kTypes[i].id, LYRNew<CClassFactory>(application, int(i)).Get());
  LYROleDocument::SetOleActivated(1);
  return 1;
}

void CClassFactory::RevokeAllTheOLEClassFactories() {
  for (unsigned& cookie : cookies)
    if (cookie) LYREmbedding::RevokeClass(std::exchange(cookie, 0));
}

const CLSID* CClassFactory::FindClassId(const LYRString& documentType) {
  for (const auto& [type, id] : kTypes)
    if (documentType == type) return &id;
  return nullptr;
}

CClassFactory::CClassFactory(Dravo* application, int type) : _application(application), _type(type) {}

HRESULT CClassFactory::CreateInstance(IUnknown* outer, const IID& iid, void** out) {
  trace.Print("CClassFactory::CreateInstance Start \r\n");
  if (outer) return CLASS_E_NOAGGREGATION;
  if (!out) return E_UNEXPECTED;
  const HRESULT rc = LYRNew<LYROleDocument>(kTypes[_type].documentType)->QueryInterface(iid, out);
  if (SUCCEEDED(rc)) trace.Print("CClassFactory::CreateInstance successful\r\n");
  return rc;
}

HRESULT CClassFactory::LockServer(int lock) {
  trace.Print("In CClassFactory::LockServer\r\n");
  if (!LYROleDocument::IsOleActivated() || !_application || (!lock && !serverLocks)) return S_OK;
  if (lock) {
    ++serverLocks;
    _application.Get()->AddRef2();
  } else {
    --serverLocks;
    _application.Get()->Release2();
  }
  return S_OK;
}
