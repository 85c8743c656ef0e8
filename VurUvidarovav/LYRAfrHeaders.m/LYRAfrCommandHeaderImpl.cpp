// What add-ons may change of a header without knowing its class.
#include "LYRAfrHeaderInterfaces.h"
#include "LYRCommandHeader.h"

class LYRAfrCommandHeaderImpl : public LYRIAfrCommandHeader {
  LYR_CLASS(LYRAfrCommandHeaderImpl)
 public:
  void SetVisibility(int visible) override { Header()->SetVisibility(visible); }
  // Asked of the class, not of Header(), so the answer does not depend on which header is
  // extended.
  const LYRString& GetCurrentArgument() override { return LYRCommandHeader::GetCurrentArgument(); }
  void SetAvailability(unsigned mode, int state) override { Header()->SetAvailability(mode, LYRFrmState(state)); }

 private:
  // The cast relies on the extension being declared for LYRCommandHeader below: GetImpl() is then
  // an object of that class or of one derived from it.
  LYRCommandHeader* Header() const { return static_cast<LYRCommandHeader*>(GetImpl()); }
};
LYR_DEFINE_EXTENSION(LYRAfrCommandHeaderImpl, LYRIAfrCommandHeader, "LYRCommandHeader")
LYR_ADAPTER(LYRIAfrCommandHeader, LYRAfrCommandHeaderImpl)
