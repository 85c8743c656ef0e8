#pragma once

#include <optional>

#include "LYRAfrHeaderInterfaces.h"

// Base for an extension of a header's class. It holds one number and two texts: set them by LYRIAfrCommandHeaderArgument_var on
// the header. The constructor of the header's command gets the extension. Register the command for that:
//   LYR_CREATOR(CountTo, LYRIAfrCommandHeaderArgument*)
// Extend a header class of your own (LYR_HEADER_KIND), not LYRCommandHeader. Otherwise all commands get the extension.
// Getters answer E_FAIL while the value is not set. Values are not copied with the header.
class LYRExtIAfrCommandHeaderArgument : public LYRIAfrCommandHeaderArgument {
  LYR_CLASS(LYRExtIAfrCommandHeaderArgument)
 public:
  HRESULT SetIntegerArgument(int value) override;
  HRESULT GetIntegerArgument(int& value) override;
  HRESULT SetStringArgument(const LYRString& value) override;
  HRESULT GetStringArgument(LYRString& value) override;
  HRESULT SetUnicodeStringArgument(const LYRString& value) override;
  HRESULT GetUnicodeStringArgument(LYRString& value) override;

 private:
  std::optional<int> _integer;
  std::optional<LYRString> _string;
  std::optional<LYRUnicodeString> _unicodeString;
};
