#pragma once

#include <optional>

#include "LYRAfrHeaderInterfaces.h"

// Base of extensions by which a header hands one number and two texts to its command, which gets the extension as its argument.
// Getters answer E_FAIL while the value is not set.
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
