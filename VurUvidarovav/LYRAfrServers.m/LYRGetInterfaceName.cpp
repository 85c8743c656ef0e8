#include "LYRGetInterfaceName.h"

#include "LYRBase.h"

namespace {

struct Name {
  uint32_t start;  // first four bytes of the identifier; the others are those of its family
  const char* name;
};

constexpr uint8_t kEmbedding[] = {0, 0, 0, 0, 0xC0, 0, 0, 0, 0, 0, 0, 0x46};
constexpr Name kOfEmbedding[] = {{0x10F, "IID_IAdviseSink"},
                                 {0x125, "IID_IAdviseSink2"},
                                 {0xE, "IID_IBindCtx"},
                                 {0x1, "IID_IClassFactory"},
                                 {0x110, "IID_IDataAdviseHolder"},
                                 {0x10E, "IID_IDataObject"},
                                 {0x123, "IID_IDebug"},
                                 {0x124, "IID_IDebugStream"},
                                 {0x13, "IID_IDfReserved1"},
                                 {0x14, "IID_IDfReserved2"},
                                 {0x15, "IID_IDfReserved3"},
                                 {0x20400, "IID_IDispatch"},
                                 {0x121, "IID_IDropSource"},
                                 {0x122, "IID_IDropTarget"},
                                 {0x108, "IID_IEnumCallback"},
                                 {0x103, "IID_IEnumFORMATETC"},
                                 {0x106, "IID_IEnumGeneric"},
                                 {0x107, "IID_IEnumHolder"},
                                 {0x102, "IID_IEnumMoniker"},
                                 {0x104, "IID_IEnumOLEVERB"},
                                 {0x105, "IID_IEnumSTATDATA"},
                                 {0xD, "IID_IEnumSTATSTG"},
                                 {0x101, "IID_IEnumString"},
                                 {0x100, "IID_IEnumUnknown"},
                                 {0x20404, "IID_IEnumVARIANT"},
                                 {0x11, "IID_IInternalMoniker"},
                                 {0xA, "IID_ILockBytes"},
                                 {0x2, "IID_IMalloc"},
                                 {0x3, "IID_IMarshal"},
                                 {0x16, "IID_IMessageFilter"},
                                 {0xF, "IID_IMoniker"},
                                 {0x111, "IID_IOleAdviseHolder"},
                                 {0x11E, "IID_IOleCache"},
                                 {0x128, "IID_IOleCache2"},
                                 {0x129, "IID_IOleCacheControl"},
                                 {0x118, "IID_IOleClientSite"},
                                 {0x11B, "IID_IOleContainer"},
                                 {0x117, "IID_IOleInPlaceActiveObject"},
                                 {0x116, "IID_IOleInPlaceFrame"},
                                 {0x113, "IID_IOleInPlaceObject"},
                                 {0x119, "IID_IOleInPlaceSite"},
                                 {0x115, "IID_IOleInPlaceUIWindow"},
                                 {0x11C, "IID_IOleItemContainer"},
                                 {0x11D, "IID_IOleLink"},
                                 {0x11F, "IID_IOleManager"},
                                 {0x112, "IID_IOleObject"},
                                 {0x120, "IID_IOlePresObj"},
                                 {0x114, "IID_IOleWindow"},
                                 {0x9, "IID_IPSFactory"},
                                 {0x11A, "IID_IParseDisplayName"},
                                 {0x10C, "IID_IPersist"},
                                 {0x10B, "IID_IPersistFile"},
                                 {0x10A, "IID_IPersistStorage"},
                                 {0x109, "IID_IPersistStream"},
                                 {0x8, "IID_IProxyManager"},
                                 {0x12, "IID_IRootStorage"},
                                 {0x4, "IID_IRpcChannel"},
                                 {0x7, "IID_IRpcProxy"},
                                 {0x5, "IID_IRpcStub"},
                                 {0x126, "IID_IRunnableObject"},
                                 {0x10, "IID_IRunningObjectTable"},
                                 {0x18, "IID_IStdMarshalInfo"},
                                 {0xB, "IID_IStorage"},
                                 {0xC, "IID_IStream"},
                                 {0x6, "IID_IStubManager"},
                                 {0x0, "IID_IUnknown"},
                                 {0x10D, "IID_IViewObject"},
                                 {0x127, "IID_IViewObject2"}};

constexpr uint8_t kDocuments[] = {0x4E, 0x68, 0x10, 0x1B, 0xA2, 0xBC, 0x00, 0xAA, 0x00, 0x40, 0x47, 0x70};
constexpr Name kOfDocuments[] = {{0xB722BCCB, "IID_IOleCommandTarget"},
                                 {0xB722BCC5, "IID_IOleDocument"},
                                 {0xB722BCC6, "IID_IOleDocumentView"},
                                 {0xB722BCC9, "IID_IPrint"}};

}  // namespace

const char* LYRGetInterfaceName(const GUID* id) {
  constexpr const char* unknown = "*Unfamiliar IID*";
  if (!id) return unknown;
  if (*id == GUID()) return "IID_NULL";
  const uint8_t* bytes = id->bytes;
  const uint32_t start = uint32_t(bytes[0]) << 24 | uint32_t(bytes[1]) << 16 | uint32_t(bytes[2]) << 8 | bytes[3];
  const auto find = [&](const uint8_t(&family)[12], const auto& names) -> const char* {
    if (!std::equal(std::begin(family), std::end(family), bytes + 4)) return nullptr;
    for (const Name& row : names)
      if (row.start == start) return row.name;
    return nullptr;
  };
  const char* name = find(kEmbedding, kOfEmbedding);
  if (!name) name = find(kDocuments, kOfDocuments);
  return name ? name : unknown;
}
