#pragma once

#include "LYRHeaderFamilies.h"
#include "LYRSysStsBaseCmd.h"

// A button that shows figures of the process, for developers.
class LYRAfrStatusHeader : public LYRFrameHeader {
  LYR_HEADER_KIND(LYRAfrStatusHeader, LYRFrameHeader)
 public:
  enum Mode { Time, Memory };  // memory with a gauge as icon
  LYRAfrStatusHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument, LYRFrmState state,
                     int mode)
      : LYRFrameHeader(id, library, className, argument, state), _mode(mode) {}
  int GetMode() const { return _mode; }

 protected:
  ~LYRAfrStatusHeader() override;
  void DoShow() override;
  void DoHide() override;

 private:
  const int _mode;
};

// Samples the figures, and writes them on the headers that show. It lives as long as one of them shows.
class LYRAfrStatusCommand : public LYRSysStsBaseCmd {
  LYR_CLASS(LYRAfrStatusCommand)
 public:
  static LYRAfrStatusCommand* GetStatusCommand();  // made when there is none; null while a command of another class samples
  void Add(LYRAfrStatusHeader* header);
  static void Remove(LYRAfrStatusHeader* header);
  void Show(LYRAfrStatusHeader* header) const;
  void RefreshStatus() override;
  virtual void SetGaugeStyle(int style);  // set of pictures for the gauge, 1 or 2

 private:
  void ShowAll(int mode) const;
  std::vector<LYRAfrStatusHeader*> _headers;
};
