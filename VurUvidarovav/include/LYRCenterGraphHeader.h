#pragma once

#include "LYRCommandHeader.h"

class LYRXSO;

// Centers the tree on objects: the selected ("OnCSO"), the preselected ("OnPSO") or, one after the other with each start, the
// highlighted ones ("OnHSO", and the rule without a mode). The command gets the mode; for highlighted objects with the position
// of the one that is meant: "OnHSO,0".
class LYRCenterGraphHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRCenterGraphHeader, LYRCommandHeader)
 public:
  // The mode is an LYRString. Without one the command gets none either.
  LYRCenterGraphHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* modeOrNull);
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;

 protected:
  LYRCenterGraphHeader(const LYRCenterGraphHeader& source);

 private:
  void Prepare();
  void HighlightChanged(LYRCallbackEvent event, void* set, LYRNotification* n, void* clientData, LYRCallback id);
  void GoToNext();

  LYRString _mode, _text;  // _text: what the command gets
  LYRWeak<LYRXSO> _highlighted;
  int _position = -1;  // in the highlighted objects, of the one that was last
};

// On the editor, before the tree is centered.
class LYRCenterGraphNotification : public LYRNotification {
  LYR_CLASS(LYRCenterGraphNotification)
 public:
  explicit LYRCenterGraphNotification(const LYRString& type) : _type(type) {}
  const LYRString& GetType() const { return _type; }  // the mode

 private:
  const LYRString _type;
};
