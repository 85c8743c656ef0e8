#pragma once

#include "LYRCommandHeader.h"

class LYRXSO;

// Starts a command that centers the document's tree. The mode says on what: "OnCSO" the selected objects, "OnPSO" the preselected
// ones, "OnHSO" the highlighted ones in turn, one with each start. The command gets the mode as its argument, an LYRString*, and
// after "OnHSO" the object's position: "OnHSO,0" for the first one. Perhaps nothing is highlighted: the command has to check that
// there is an object at this position.
class LYRCenterGraphHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRCenterGraphHeader, LYRCommandHeader)
 public:
  // The mode is an LYRString*. Null counts as "OnHSO", but then the command gets no argument.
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
  int _position = -1;  // of the highlighted object that was centered last
};

// Announced on the editor before the command starts.
class LYRCenterGraphNotification : public LYRNotification {
  LYR_CLASS(LYRCenterGraphNotification)
 public:
  explicit LYRCenterGraphNotification(const LYRString& type) : _type(type) {}
  const LYRString& GetType() const { return _type; }  // the mode

 private:
  const LYRString _type;
};
