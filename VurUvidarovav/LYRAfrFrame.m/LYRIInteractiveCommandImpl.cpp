#include "LYRAfrHeaderInterfaces.h"

// Every command remembers what it wants when its editor is left: nothing at first, and it ends.
class LYRIInteractiveCommandImpl : public LYRIInteractiveCommand {
  LYR_CLASS(LYRIInteractiveCommandImpl)
 public:
  void SetFlags(unsigned char flags) override { _flags = flags & 1 ? _flags | (flags & 3) : 0; }  // the second needs the first
  int TestFlags(int mask) override { return mask ? (_flags & mask) != 0 : _flags == 0; }

 private:
  int _flags = 0;
};
LYR_DEFINE_EXTENSION(LYRIInteractiveCommandImpl, LYRIInteractiveCommand, "LYRCommand")
LYR_ADAPTER(LYRIInteractiveCommand, LYRIInteractiveCommandImpl)
