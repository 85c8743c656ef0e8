#include "LYRAfrHeaderInterfaces.h"

// Keeps the flags of a command. Without flags, as at first, the command ends when the user changes to another editor.
class LYRIInteractiveCommandImpl : public LYRIInteractiveCommand {
  LYR_CLASS(LYRIInteractiveCommandImpl)
 public:
  void SetFlags(unsigned char flags) override { _flags = flags & 1 ? _flags | (flags & 3) : 0; }  // 2 counts only with 1
  int TestFlags(int mask) override { return mask ? (_flags & mask) != 0 : _flags == 0; }

 private:
  int _flags = 0;
};
LYR_DEFINE_EXTENSION(LYRIInteractiveCommandImpl, LYRIInteractiveCommand, "LYRCommand")
LYR_ADAPTER(LYRIInteractiveCommand, LYRIInteractiveCommandImpl)
